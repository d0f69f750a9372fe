namespace Tumbleway.Game;

/// <summary>A rival's place, over its head.</summary>
public sealed class RankLabel : Component
{
    private const float Height = 3.4f;
    private const float AboveAnUmbrella = 4.9f;

    /// <summary>Over a racer so many metres behind the hero it would hang right before the camera.</summary>
    private const float Behind = 0.5f;

    /// <summary>Over one who runs so close before the hero it would cover what lies ahead.</summary>
    private const float Before = 14;
    private const float Beside = 1.4f;

    public WorldText Text = null!;

    /// <summary>Over whose head it is.</summary>
    [NotAuthored] public CharacterControl? Runner;

    public void HangOver(CharacterControl runner, int place)
    {
        Owner.SetParent(runner.Owner, keepWorldPose: false);
        Runner = runner;
        Show(place);
    }

    public void Show(int place)
    {
        Text.Text = Runner is not null && RedEnvelopeRace.IsOn
            ? $"+{RewardItem.MoneyOf(Runner)}"
            : GameHelper.GetValueByKey("RaceNth").Split('|').ElementAtOrDefault(place - 1) ?? $"{place}";
    }

    protected override void LateStep()
    {
        Owner.LocalPosition = Vector3.UnitY * (Runner is { characterData.isBuffProtect: true } ? AboveAnUmbrella : Height);
        Text.Owner.Active = Runner is null || PlayerControl.Instance is not { } hero || Master.GameState == GameState.LevelComplete
            || GameHelper.isPkEnd || HasRoom(hero.Owner, Runner.Owner.Position);
        Owner.Rotation = Camera.Main?.Owner.Rotation ?? Owner.Rotation;
    }

    private static bool HasRoom(SceneObject hero, Vector3 racer)
    {
        var lead = hero.LeadOf(racer);
        return lead > Before || (lead > -Behind && MathF.Abs(Vector3.Dot(hero.Right, racer - hero.Position)) > Beside);
    }
}
