namespace Tumbleway.Game;

/// <summary>
/// In a wide window all is small, but there is room beside the columns of buttons: so their names grow there. In a tray they are large
/// anyway.
/// </summary>
public sealed class LargeInWideWindow : Component
{
    private const float Scale = 1.4f;
    private const float TrayScale = 1.3f;

    private static bool IsWide => Device.SightWidth > Canvas.Width * 1.5f;

    protected override void Step() => Owner.LocalScale = new(IsWide && Owner.Parent!.LocalScale.X < TrayScale ? Scale : 1);
}
