namespace Tumbleway.Game;

/// <summary>A stall that lobs one melon at the hero who comes near.</summary>
public sealed class CutMelonControl : Component
{
    public Template? CuterPrefab;
    public Template? linerPrefab;
    public CuterProperty cuterProperty = new();

    /// <summary>Where the melon leaves the stall.</summary>
    public SceneObject? Muzzle;

    public bool IsCanThrow { get; private set; }
    public CuterItem? curWeapon { get; private set; }
    public ScreenLineRender? liner { get; private set; }

    /// <summary>The finger goes down.</summary>
    public void startDrawLine()
    {
        liner ??= linerPrefab?.Copy().Get<ScreenLineRender>();
        liner?.startTrail();
    }

    /// <summary>The finger lifts.</summary>
    public void stopDrawLine() => liner?.stopTrail();

    public void onMelonDied() => destroyObjs();

    public void onHitPlayer() => destroyObjs();

    public void throwWeapon()
    {
        IsCanThrow = false;
        curWeapon = CuterPrefab?.Copy(Muzzle ?? Owner).Get<CuterItem>();
        curWeapon?.init(this, cuterProperty);
    }

    public void destroyObjs()
    {
        Clock.Scale = 1;
        IsCanThrow = false;
        liner.OrNull()?.destroyThis();
        curWeapon.OrNull()?.destroyThis();
        (liner, curWeapon) = (null, null);
        TutorialManager.instance?.inputGesture = Gesture.Dark;
    }

    protected override void Activated() => IsCanThrow = true;

    protected override void Started() =>
        GameEventDispatcher.dispatcherEvent(this, new SpecialGameEvent(SpecialGameType.CUT_MELON, 0));

    protected override void Step()
    {
        if (IsCanThrow && Master.IsGameRun && PlayerControl.Instance is { } hero && hero.character is { isFly: false, isFlyReward: false }
            && hero.Owner.LeadOf(Owner.Position) > cuterProperty.slowStartDistance
            && hero.Owner.IsNear(Owner.Position, cuterProperty.throwDistance))
        {
            throwWeapon();
        }
    }

    /// <summary>The stall is left behind, or the run ends.</summary>
    protected override void Deactivated()
    {
        IsCanThrow = false;
        if (curWeapon.OrNull() is not null)
        {
            destroyObjs();
        }
    }
}
