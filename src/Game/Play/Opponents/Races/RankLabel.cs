namespace Tumbleway.Game;

/// <summary>A racer's place, over its head.</summary>
public sealed class RankLabel : Component
{
    public WorldText Text = null!;

    public void Show(int place) => Text.Text = $"{place}";

    protected override void LateStep() => Owner.Rotation = Camera.Main?.Owner.Rotation ?? Owner.Rotation;
}
