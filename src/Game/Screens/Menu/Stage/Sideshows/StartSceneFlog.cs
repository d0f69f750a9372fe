namespace Tumbleway.Game;

/// <summary>A frog for the menus' scenery: it jumps out of the water when the scene is shown, and then sits there.</summary>
public sealed class StartSceneFlog : Component
{
    private const string Jump = "JumpFromWater";

    public ClipPlayer ani = null!;

    /// <summary>What the clips move.</summary>
    public SceneObject child = null!;

    public Vector3 UnderWater = new(1.831609f, -1.529627f, -1.661295f);

    public bool isJump { get; private set; }

    protected override void Activated() => this.StartRoutine(JumpOut());

    protected override void Deactivated() => (child.LocalPosition, isJump) = (UnderWater, false);

    private IEnumerator<Wait> JumpOut()
    {
        ani.Restart(Jump);
        yield return Wait.Seconds(ani[Jump]?.Length ?? 0);
        (child.LocalPosition, isJump) = (Vector3.Zero, true);
        ani.Restart("AwaitLocal");
    }
}
