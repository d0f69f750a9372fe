/*
 * Runs the effects of props for one runner, on timers that Step counts down, so Step must run once
 * per game step. Take stores a picked-up prop in the runner's PlayerDate, and useBuffProp hands it
 * to CharacterManager and empties the slot. Hits go through HitUnlessProtected to onHited, which
 * saves the speed and switches the runner's charCtrl off until hitedOver restores both. Saucers
 * are counted apart from hits, but both save their speed in tempCurSpeed.
 */
namespace Tumbleway.Game;

/// <summary>The things that racers throw at each other: the one a runner holds, and the one it was hit by.</summary>
public sealed class RunnerBuffProps(CharacterControl runner)
{
    private const float buffDuration = 1;
    private const float ShortestThinking = 2;
    private const float LongestThinking = 5;
    private const float MarkSeconds = 1.5f;
    private const float GraceSeconds = 2;
    private const float LeastSpeedAfterHit = 10;
    private const float RestoredSpeed = 30;

    private static readonly Vector3 MarkPlace = new(0, 1.361167f, -1.232178f);

    private SceneObject? hitMarkObj;
    private float tempCurSpeed;
    private float hitTimeLeft;
    private float buffTimeLeft;
    private float graceLeft;
    private int saucers;

    /// <summary>A box was picked up a moment ago, so the road's other boxes ignore the runner.</summary>
    public bool isBuffProp => buffTimeLeft > 0;

    /// <summary>By something that was thrown.</summary>
    public bool IsHeldUp => hitTimeLeft > 0 || saucers > 0;

    /// <summary>Who has just got up isn't knocked down again at once.</summary>
    public bool CanBeHit => graceLeft <= 0 && hitTimeLeft <= 0 && Data.canHitBuyOtherCharacter();

    private PlayerDate Data => runner.characterData;

    /// <summary>What the runner gets back after an effect: never the speed under a saucer.</summary>
    private float UsualSpeed => saucers > 0 ? tempCurSpeed : runner.currentSpeed;

    public void SetBuffProp() => buffTimeLeft = buffDuration;

    /// <summary>Takes the runner out of the race for the prop's duration.</summary>
    public void onHited(BuffPropInfo info)
    {
        (tempCurSpeed, hitTimeLeft) = (UsualSpeed, info.buffKeepDuration);
        runner.Animate(AnimatorEventType.Prop_Hited, (int)info.type);
        runner.charCtrl.IsOn = false;
    }

    /// <summary>
    /// Clears the timer too, so an early call ends the hit for good and Step doesn't run this a
    /// second time.
    /// </summary>
    public void hitedOver()
    {
        (hitTimeLeft, graceLeft) = (0, GraceSeconds);
        RestoreSpeed(mayRaise: !runner.isStopRun);
        runner.Animate(AnimatorEventType.Prop_Buff_Over);
        runner.charCtrl.IsOn = true;
    }

    public void onTriggeredByBigPop(BuffPropInfo info) => HitUnlessProtected(info);

    public void onTriggeredByBanana(BuffPropInfo info) => HitUnlessProtected(info);

    public void onHitedBySeekerBomb(BuffPropInfo info)
    {
        hitMarkObj.OrNull()?.Destroy();
        HitUnlessProtected(info);
    }

    public void onMarkedBySeekerBomb()
    {
        hitMarkObj.OrNull()?.Destroy();
        hitMarkObj = CharacterManager.Instance?.buffPropHitMarkPrefab?.Copy(runner.Owner);
        hitMarkObj?.LocalPosition = MarkPlace;
        // The field keeps its reference after the mark expires, which is why both seeker-bomb
        // methods go through OrNull before they destroy it.
        hitMarkObj?.Destroy(MarkSeconds);
    }

    public void onHitedByUFO()
    {
        if (Data.canHitBuyOtherCharacter())
        {
            // Must come before saucers goes up, because UsualSpeed reads the runner's real speed
            // only while the count is zero. At 40 the first saucer saves 40 and sets 20; a second
            // one gets the saved 40 back and sets 20 again, not 10.
            tempCurSpeed = UsualSpeed;
            runner.currentSpeed = tempCurSpeed / 2;
            saucers++;
        }
    }

    public void onUFOBuffOver()
    {
        saucers--;
        RestoreSpeed(mayRaise: true);
    }

    public void useBuffProp()
    {
        if (Data.buffInfo is not { } held)
        {
            return;
        }
        if (held.type is BuffPropType.香蕉皮 or BuffPropType.大水泡 or BuffPropType.飞碟)
        {
            runner.Animate(AnimatorEventType.Throw_Obj);
        }
        CharacterManager.Instance?.Fire(held);
        Data.buffInfo = null;
    }

    public void useBombBuffProp()
    {
        if (CharacterManager.Instance is { } racers)
        {
            var bomb = new BuffPropInfo { type = BuffPropType.跟踪导弹, buffKeepDuration = racers.DurationOf(BuffPropType.跟踪导弹) };
            // Overwrites whatever was held and writes the runner into buffCatser, so it has to
            // come before Fire.
            Data.onGotBuffProp(bomb);
            racers.Fire(bomb);
        }
    }

    /// <summary>The player gets a button for the prop; the computer thinks a while and uses it.</summary>
    internal void Take(BuffPropInfo prop)
    {
        Data.onGotBuffProp(prop);
        if (runner.IsPlayer())
        {
            if (prop.type != BuffPropType.红包)
            {
                GameRunUI.instance?.SetBufferBtnVisiable(true);
            }
        }
        else if (prop.type == BuffPropType.红包)
        {
            useBuffProp();
        }
        else if (prop.type != BuffPropType.None)
        {
            runner.StartRoutine(Think(Chance.Range(ShortestThinking, LongestThinking)));
        }
    }

    internal void Step()
    {
        buffTimeLeft = MathF.Max(0, buffTimeLeft - Clock.Delta);
        // Grace runs down before the hit timer is checked, so the full two seconds that hitedOver
        // sets aren't shortened in the same step.
        graceLeft = MathF.Max(0, graceLeft - Clock.Delta);
        if (hitTimeLeft > 0 && (hitTimeLeft -= Clock.Delta) <= 0)
        {
            hitedOver();
        }
    }

    private IEnumerator<Wait> Think(float seconds)
    {
        for (; seconds > 0; seconds -= SkillManager.PlayedSeconds)
        {
            yield return Wait.Step;
        }
        // The prop is looked up only now, so a runner that lost it in the meantime does nothing,
        // and one that took another uses the newer one.
        if (!RacerPace.IsOnHomeStretch)
        {
            useBuffProp();
        }
    }

    private void HitUnlessProtected(BuffPropInfo info)
    {
        if (CanBeHit)
        {
            onHited(info);
        }
    }

    /// <summary>
    /// Only the player is lifted: with mayRaise, a saved 6 becomes 30 and a saved 12 stays 12,
    /// while a rival gets back exactly what was saved.
    /// </summary>
    private void RestoreSpeed(bool mayRaise) =>
        runner.currentSpeed = mayRaise && runner.IsPlayer() && tempCurSpeed < LeastSpeedAfterHit ? RestoredSpeed : tempCurSpeed;
}
