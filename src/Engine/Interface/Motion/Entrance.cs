namespace Tumbleway.Engine;

/// <summary>A motion by which something arrives. Nobody has to wait for it: a tap on the interface finishes it.</summary>
public abstract class Entrance(float seconds) : ElementMotion(seconds)
{
    protected internal override void Step()
    {
        base.Step();
        if (PointerRouter.WasTapped && Every == 0)
        {
            Stop();
        }
    }
}
