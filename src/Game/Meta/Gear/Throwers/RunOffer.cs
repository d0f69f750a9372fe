namespace Tumbleway.Game;

/// <summary>Shows something that is offered only at the start of a run, while there is time to press it.</summary>
public sealed class RunOffer : Component
{
    private const float SecondsShown = 6;

    public SceneObject Offered = null!;

    protected override void Activated() => this.StartRoutine(ShowForAWhile());

    protected override void Deactivated() => Offered.Active = false;

    private IEnumerator<Wait> ShowForAWhile()
    {
        Offered.Active = true;
        yield return Wait.Seconds(SecondsShown);
        Offered.Active = false;
    }
}
