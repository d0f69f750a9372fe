namespace Tumbleway.Game;

/// <summary>A racer's place, over its head: green for the hero, red for the others.</summary>
public sealed class RankLabel : Component
{
    private const float Height = 3.4f;
    private const float AboveAnUmbrella = 4.9f;

    /// <summary>Over a racer so many metres behind the hero it would hang right before the camera.</summary>
    private const float Behind = 0.5f;

    /// <summary>Over one who runs so close before the hero it would lie on the hero's own.</summary>
    private const float Before = 14;
    private const float Beside = 1.4f;

    public WorldText Text = null!;
    public string heroStyle = "ownPlace";
    public string rivalStyle = "rivalPlace";

    /// <summary>Over whose head it is.</summary>
    [NotAuthored] public CharacterControl? Runner;

    public void Show(int place)
    {
        Text.Style = Runner is PlayerControl ? heroStyle : rivalStyle;
        Text.Text = Runner is not null && RedEnvelopeRace.IsOn
            ? $"+{RewardItem.MoneyOf(Runner)}"
            : GameHelper.GetValueByKey("RaceNth").Split('|').ElementAtOrDefault(place - 1) ?? $"{place}";
    }

    protected override void LateStep()
    {
        Owner.LocalPosition = Vector3.UnitY * (Runner is { characterData.isBuffProtect: true } ? AboveAnUmbrella : Height);
        Text.Owner.Active = Runner is null || PlayerControl.Instance is not { } hero
            || hero == Runner || HasRoom(hero.Owner, Runner.Owner.Position);
        Owner.Rotation = Camera.Main?.Owner.Rotation ?? Owner.Rotation;
    }

    private static bool HasRoom(SceneObject hero, Vector3 racer)
    {
        var lead = hero.LeadOf(racer);
        return lead > Before || (lead > -Behind && MathF.Abs(Vector3.Dot(hero.Right, racer - hero.Position)) > Beside);
    }
}
