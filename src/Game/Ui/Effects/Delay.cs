namespace Tumbleway.Game;

/// <summary>Shows its children after a delay, with their particles and animation from the start, over and over.</summary>
public sealed class Delay : Component
{
    public float delayTime = 1;

    /// <summary>Seconds for which the children stay.</summary>
    public float loopDelay = 5;

    protected override void Activated() => this.RestartRoutine(Cycle());

    protected override void Deactivated() => this.StopAllRoutines();

    private static IEnumerator<Wait> WhileParticlesPlay(float seconds)
    {
        for (var time = 0f; time < seconds; time += Master.particleMode == ParticleMode.Play ? Clock.Delta : 0)
        {
            yield return Wait.Step;
        }
    }

    private IEnumerator<Wait> Cycle()
    {
        while (true)
        {
            ShowChildren(false);
            Master.particleMode = ParticleMode.Play;
            yield return Wait.For(WhileParticlesPlay(delayTime));

            ShowChildren(true);
            Owner.GetAllInChildren<ParticleEmitter>().ForEach(emitter => emitter.Restart());
            Owner.GetAllInChildren<StateMachinePlayer>().ForEach(player => player.Restart());
            yield return Wait.For(WhileParticlesPlay(MathF.Max(loopDelay, Clock.StepLength)));
        }
    }

    private void ShowChildren(bool isShown)
    {
        foreach (var child in Owner.Children)
        {
            child.Active = isShown;
        }
    }
}
