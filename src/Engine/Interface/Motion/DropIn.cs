namespace Tumbleway.Engine;

/// <summary>A signboard drops onto its hooks and swings out.</summary>
public sealed class DropIn() : Entrance(seconds: 0.4f)
{
    private const float Height = 30;
    private const float SwingDegrees = 4;
    private const float Swings = 1.5f;
    private const float FallingShare = 0.4f;

    protected override Flourish At(float progress)
    {
        var fallen = MathF.Min(1, progress / FallingShare);
        var swing = SwingDegrees * MathF.Sin(progress * Swings * MathF.Tau) * (1 - progress);
        return new(new Vector2(0, Height * (1 - Ease.OutCubic.At(fallen))), Turn: swing, Alpha: fallen);
    }
}
