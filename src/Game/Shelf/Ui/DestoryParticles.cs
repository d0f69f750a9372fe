namespace Tumbleway.Game;

/// <summary>Destroys an effect when it has been shown for its time.</summary>
public sealed class DestoryParticles : Component
{
    public float DestroyTime = 1;

    private float curT;

    protected override void Step()
    {
        curT += Clock.Delta;
        if (curT > DestroyTime)
        {
            Owner.Destroy();
        }
    }
}
