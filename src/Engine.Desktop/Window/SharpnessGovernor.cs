namespace Tumbleway.Engine.Desktop;

/// <summary>
/// Where the processor draws, gives the world as many pixel rows as it can draw sixty times a second. They come and go a few at a time,
/// so that nobody sees it.
/// </summary>
public sealed class SharpnessGovernor
{
    private const int MostRows = 560;
    private const int Stride = 40;

    /// <summary>
    /// Between the two a frame says nothing. A stride costs less than what lies between them, or rows would come and go for ever.
    /// </summary>
    private const double EasyFrame = 0.0105;
    private const double HardFrame = 0.0135;

    private const int WeightOfHardFrame = 15;
    private const int Patience = 90;

    private int ease;

    /// <param name="seconds">What the frame's steps and its picture took, without the wait for the display.</param>
    public void NoteFrame(double seconds)
    {
        ease += seconds > HardFrame ? -WeightOfHardFrame : seconds < EasyFrame ? 1 : -Math.Sign(ease);
        if (Math.Abs(ease) >= Patience)
        {
            Quality.SpareRows = Math.Clamp(Quality.SpareRows + Math.Sign(ease) * Stride, 0, MostRows);
            ease = 0;
        }
    }
}
