namespace Tumbleway.Game;

/// <summary>
/// In a wide window all is small, but there is room beside the columns of buttons: so their names grow there. Where the button itself is
/// larger, they are large anyway.
/// </summary>
public sealed class LargeInWideWindow : Component
{
    private const float Scale = 1.4f;
    private const float LargeButton = 1.2f;

    private static bool IsWide => Device.SightWidth > Canvas.Width * 1.5f;

    private bool IsSmall => Owner.Parent!.Layout() is var button && button.CanvasBounds.Width < button.Width * LargeButton;

    protected override void Step() => Owner.LocalScale = new(IsWide && IsSmall ? Scale : 1);
}
