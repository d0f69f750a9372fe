namespace Tumbleway.Game;

/// <summary>Shows an effect once a clip is nearly over.</summary>
public sealed class OnAnimationEnd : Component
{
    public string animClip = "";
    public Template? particle;
    public SceneObject? particleTr;

    /// <summary>The share of the clip.</summary>
    public float createTime = 0.6f;

    private ClipPlayer? anim;
    private bool isCreate;

    protected override void Activated() => (anim, isCreate) = (Owner.Get<ClipPlayer>(), false);

    protected override void Step()
    {
        if (!isCreate && particle is not null && anim?[animClip] is { } clip && clip.Progress > createTime)
        {
            isCreate = true;
            var place = particleTr ?? Owner;
            particle.Copy(place.Position, place.Rotation).Destroy(delay: 2);
        }
    }
}
