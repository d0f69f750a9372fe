namespace Tumbleway.Game;

/// <summary>
/// A melon on its way to the hero, who can do nothing meanwhile. Time slows down while it closes in, and whoever swipes across it, or
/// presses space, cuts coins out of it. Doing nothing costs nothing.
/// </summary>
public sealed class CuterItem : Component
{
    private const float TouchDistance = 2;
    private const float LongestCutting = 10;
    private const float SlowestTime = 0.03f;
    private const float CuttingTime = 0.5f;
    private const float CoinSpread = 3;

    /// <summary>A finger covers more than a point, and may follow the arrow just below the melon. In units of the screen.</summary>
    private const float FingerRadius = 60;

    public static CuterItem? Current;

    public Template? CutEffect;

    private readonly List<PickupSpawn> coinList = [];
    private CutMelonControl? target;
    private CuterProperty? cuterProperty;
    private float firstDistance;
    private float fixTime;
    private bool wasOnMelon;
    private Vector2 fingerBefore;
    private bool isShowToturial;

    public int curCutCount { get; private set; }
    public bool isPress { get; private set; }
    public bool isCanMove { get; private set; }

    /// <summary>Time runs slowly enough to cut.</summary>
    public bool isCanCut { get; private set; }

    /// <summary>Where it is seen on the screen, and how large. The picture bends ahead.</summary>
    public (Vector2 Middle, float Radius) Seen
    {
        get
        {
            if (CameraFollow.Instance?.cam is not { } camera)
            {
                return default;
            }
            var middle = camera.WorldToScreen(Owner.Position).XY;
            var edge = camera.WorldToScreen(Owner.Position + camera.Owner.Right * Owner.Require<SphereShape>().Radius * Owner.WorldScale.X).XY;
            return (middle, Vector2.Distance(middle, edge));
        }
    }

    public void init(CutMelonControl melon, CuterProperty property)
    {
        if (PlayerControl.Instance is not { } hero)
        {
            return;
        }
        (Current, target, cuterProperty, isCanMove) = (this, melon, property, true);
        firstDistance = Vector3.Distance(Owner.Position, Chest(hero));
        SetControl(hero, false);
        hero.Ways.Hold(melon.destroyObjs);
    }

    public void onCut()
    {
        if (++curCutCount > cuterProperty!.cutCount)
        {
            target!.destroyObjs();
            return;
        }
        PassingEffect.Show(CutEffect, parent: null, Owner.Position);
        MusicManager.instance?.PlayAudioNew("melonCut", false, 0, false, false);
        var turn = Chance.Range(0, 360);
        for (var i = 0; i < cuterProperty.dropCoinPerCut; i++)
        {
            var (across, up) = MathF.SinCos(float.DegreesToRadians(turn + 360f * i / cuterProperty.dropCoinPerCut));
            var place = Owner.Position + (Owner.Right * across + Vector3.UnitY * up) * CoinSpread;
            if (PickupSpawn.LayCoin(place, Owner.Rotation) is { } coin)
            {
                GroundManager.instance?.curGround?.Owner.GetInChildren<Obstacles>()?.obstacleGroup?.addPickupSpawnToList(coin.Owner, false);
                coinList.Add(coin);
            }
        }
    }

    public void collectAllCoin()
    {
        coinList.ForEach(static coin => coin.startMagnet = true);
        coinList.Clear();
    }

    public void destroyThis()
    {
        if (PlayerControl.Instance is { } hero)
        {
            SetControl(hero, true);
            hero.Ways.Release();
        }
        if (isShowToturial)
        {
            TutorialManager.instance?.hideCurTutorialTip();
        }
        collectAllCoin();
        (Clock.Scale, isCanCut, isCanMove, Current) = (1, false, false, null);
        Owner.Destroy();
    }

    protected override void Step()
    {
        if (!isCanMove || cuterProperty is null || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        if (!Master.IsGameRun)
        {
            // Panels keep their own pace; the next step of the run slows time down again.
            Clock.Scale = 1;
            return;
        }
        Fly(hero);
        if (isCanCut && Owner.Exists)
        {
            Cut();
        }
    }

    private static Vector3 Chest(PlayerControl hero) => hero.Owner.Position + Vector3.UnitY * 1.5f;

    // Whoever is still getting into a mech waits for that, too.
    private static void SetControl(PlayerControl hero, bool isOn) =>
        (hero.characterState.canControl, hero.character.isCanControl) = (isOn, isOn && !hero.Mecha.IsEntering);

    private void Fly(PlayerControl hero)
    {
        var way = Chest(hero) - Owner.Position;
        var distance = way.Length();
        Owner.Rotation = Rotations.Look(way) * Rotations.FromEuler(-cuterProperty!.throwHeight, 0, 0);
        if (distance < cuterProperty.slowEndDistance)
        {
            Clock.Scale = 1;
        }
        else if (distance < cuterProperty.slowStartDistance)
        {
            Clock.Scale = MathF.Max(1 - 1.2f * (firstDistance - distance) / firstDistance, SlowestTime);
            Explain();
        }
        isCanCut = Clock.Scale <= CuttingTime;
        if (distance < TouchDistance)
        {
            target!.destroyObjs();
            return;
        }
        Owner.Position += Owner.Forward * MathF.Min(hero.currentSpeed * Clock.Delta, distance);
    }

    private void Explain()
    {
        if (!isShowToturial)
        {
            isShowToturial = true;
            TutorialManager.instance?.ShowHint(Gesture.Dark);
            TutorialManager.instance?.ShowTutorialTip(GameHelper.GetStrByKey("LessonMelon"), 1);
        }
    }

    private void Cut()
    {
        fixTime += 1f / Clock.StepsPerSecond;
        if (fixTime >= LongestCutting)
        {
            target!.destroyObjs();
            return;
        }
        if (Input.IsPointerDown != isPress)
        {
            isPress = Input.IsPointerDown;
            if (isPress)
            {
                fingerBefore = Input.PointerPosition;
                target!.startDrawLine();
            }
            else
            {
                target!.stopDrawLine();
            }
        }
        var isOnMelon = isPress && IsCrossed(fingerBefore, Input.PointerPosition);
        fingerBefore = Input.PointerPosition;
        if ((isOnMelon && !wasOnMelon) || Input.WasPressed(Key.Space))
        {
            onCut();
        }
        wasOnMelon = isOnMelon;
    }

    /// <summary>A melon is touched where it is seen. A quick finger is over it between two steps.</summary>
    private bool IsCrossed(Vector2 from, Vector2 to)
    {
        var (middle, radius) = Seen;
        var stroke = to - from;
        var share = stroke == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(middle - from, stroke) / stroke.LengthSquared(), 0, 1);
        return Vector2.Distance(from + stroke * share, middle) < radius + FingerRadius;
    }
}
