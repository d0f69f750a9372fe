namespace Tumbleway.Game;

/// <summary>
/// The ride in a borrowed mech, which the player was promised before the run. It begins by itself once the hero is on foot, and whatever the
/// road takes from it comes later: the car is back as soon as the way is free.
/// </summary>
internal sealed class PromisedRide(PlayerControl hero)
{
    /// <summary>For so long the player sees the road before the car comes.</summary>
    private const float Breath = 0.5f;

    /// <summary>Fewer seconds than that aren't worth another entrance.</summary>
    private const float Crumb = 2;

    /// <summary>The middle tells of the hero's word meanwhile.</summary>
    private const float NewsSeconds = 4;

    private float fullTime;
    private float owed;
    private float freeTime;

    /// <summary>Slashing, duels, races and chases have no use for a car that comes unasked.</summary>
    private static bool IsExpected =>
        MechManage.IsRideLent && Master.IsGameRun && GameControl.instance is not { isLevelMode: true } && !DataController.isPkMode;

    /// <summary>A skateboard, or whatever else the hero rides, has its time first.</summary>
    private bool IsOnFoot =>
        hero.character is { isFall: false, IsJump: false, isCanControl: true, IsSlider: false, isRide: false, isDriverTiger: false };

    /// <returns>How long the ride that begins now lasts.</returns>
    public float Begin(float duration)
    {
        (fullTime, freeTime) = (Math.Max(fullTime, duration), 0);
        return MechManage.IsRideLent && owed > 0 ? owed : duration;
    }

    /// <summary>A step without the mech.</summary>
    public void Wait()
    {
        if (IsExpected)
        {
            freeTime = IsOnFoot && hero.Mecha.Refusal is null ? freeTime + Clock.Delta : 0;
            if (freeTime >= Breath)
            {
                freeTime = 0;
                Announce();
                GameRunUI.instance.OrNull()?.CallMech();
            }
        }
    }

    /// <summary>Whoever borrowed it some time ago may have forgotten it.</summary>
    private void Announce()
    {
        if (fullTime == 0 && MechManage.instance.Ride is { Iitem: var mech })
        {
            UIManager.instance.OrNull()?.Tips.ShowInCorner(GameHelper.Format("ReadyTrialBegins", mech.LocalName()), NewsSeconds);
        }
    }

    /// <summary>Whether a ride that ends with so many seconds left was the whole one.</summary>
    public bool IsSpent(float timeLeft)
    {
        owed = MechManage.IsRideLent && timeLeft > Crumb ? timeLeft : 0;
        return owed == 0;
    }

    /// <summary>The run is over. Who had less than half of the ride still has it in the next one.</summary>
    public void Forget()
    {
        if (MechManage.IsRideLent && owed > 0 && owed < fullTime / 2)
        {
            MechManage.EndTrial();
        }
        fullTime = owed = freeTime = 0;
    }
}
