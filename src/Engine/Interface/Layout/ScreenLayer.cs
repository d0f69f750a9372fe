namespace Tumbleway.Engine;

/// <summary>
/// Beside the <see cref="Fold"/> of a whole screen: in a wide window its two halves fill the sides, as much larger as a card gets there.
/// </summary>
public sealed class ScreenLayer : WideLayer
{
    public override void Fit()
    {
        var scale = HasSides ? MathF.Min(CardLayer.MostGrown, Device.SightWidth / 2 / Canvas.Width) : 1;
        Owner.LocalScale = new(scale);
        Owner.Require<Fold>().Lay(HasSides ? Canvas.WideArea.Size / scale : null);
    }
}
