using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>Takes a picture out of focus by halving it several times and doubling it again, which needs no shader.</summary>
internal sealed class ScreenBlur(GL gl) : IDisposable
{
    /// <summary>Each step's size is the canvas divided by 2 to this power, so the blur is the same in any window.</summary>
    private static readonly int[] Halvings = [1, 2, 3, 4, 3, 2];

    private readonly DrawingBoard[] steps = [.. Halvings.Select(_ => new DrawingBoard(gl))];

    /// <summary>Returns the texture of the blurred picture, bottom row first.</summary>
    public uint Of(DrawingBoard picture)
    {
        var source = picture;
        for (var i = 0; i < steps.Length; i++)
        {
            var step = steps[i];
            step.Fit((int)Device.SightWidth >> Halvings[i], (int)Canvas.Height >> Halvings[i], 0, withDepth: false);
            source.CopyTo(step.Framebuffer, new PixelArea(0, 0, step.Width, step.Height));
            source = step;
        }
        picture.Bind();
        return source.TextureId;
    }

    public void Dispose() => Array.ForEach(steps, step => step.Dispose());
}
