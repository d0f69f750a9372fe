namespace Tumbleway.Game;

/// <summary>A racer's place, over its head: green for the hero, red for the others.</summary>
public sealed class RankLabel : Component
{
    private const float Height = 3;
    private const float AboveAnUmbrella = 4.9f;

    /// <summary>Over a racer so many metres behind the hero it would hang right before the camera.</summary>
    private const float Behind = 2.5f;

    public WorldText Text = null!;
    public string heroStyle = "ownPlace";
    public string rivalStyle = "rivalPlace";

    /// <summary>Over whose head it is.</summary>
    [NotAuthored] public CharacterControl? Runner;

    public void Show(int place)
    {
        Text.Style = Runner is PlayerControl ? heroStyle : rivalStyle;
        Text.Text = Runner is not null && RedEnvelopeRace.IsOn ? $"+{RewardItem.MoneyOf(Runner)}" : GameHelper.GetValueByKey("RaceNth").Split('|').ElementAtOrDefault(place - 1) ?? $"{place}";
    }

    protected override void LateStep()
    {
        Owner.LocalPosition = Vector3.UnitY * (Runner is { characterData.isBuffProtect: true } ? AboveAnUmbrella : Height);
        Text.Owner.Active = PlayerControl.Instance is not { } hero || Runner is null || hero.Owner.LeadOf(Runner.Owner.Position) > -Behind;
        Owner.Rotation = Camera.Main?.Owner.Rotation ?? Owner.Rotation;
    }
}
