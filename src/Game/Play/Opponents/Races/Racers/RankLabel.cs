namespace Tumbleway.Game;

/// <summary>A racer's place, over its head.</summary>
public sealed class RankLabel : Component
{
    private const float Height = 3;
    private const float AboveAnUmbrella = 4.9f;

    public WorldText Text = null!;

    /// <summary>Over whose head it is.</summary>
    [NotAuthored] public CharacterControl? Runner;

    public void Show(int place) => Text.Text = $"{place}";

    protected override void LateStep()
    {
        Owner.LocalPosition = Vector3.UnitY * (Runner is { characterData.isBuffProtect: true } ? AboveAnUmbrella : Height);
        Owner.Rotation = Camera.Main?.Owner.Rotation ?? Owner.Rotation;
    }
}
