namespace Tumbleway.Game;

/// <summary>Hides or destroys its object some seconds after it was shown.</summary>
public sealed class AutoHide : Component
{
    public float hideTime = 2;
    public bool isDestroy;

    private float _time;

    /// <summary>Destroys the object after these seconds instead.</summary>
    public void setVal(float time) => (isDestroy, _time) = (true, time);

    protected override void Activated() => _time = hideTime;

    protected override void Step()
    {
        _time -= Clock.Delta;
        Owner.Active = _time > 0;
        if (isDestroy && !Owner.Active)
        {
            Owner.Destroy();
        }
    }
}
