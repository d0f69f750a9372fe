namespace Tumbleway.Game;

/// <summary>
/// In enemy levels nothing steers: a held pointer slashes whatever it crosses on the screen, and space slashes the nearest target, as all keys do
/// that steer elsewhere.
/// What is slashed is found where it is drawn, as the bent picture shows things far from where they are.
/// </summary>
public sealed class HeroSlash(PlayerControl hero)
{
    private const float Range = 150;

    /// <summary>A slash at somebody as near as this isn't meant for the toys farther off, nor is what is left of it afterwards.</summary>
    private const float Near = 35;
    private const float SecondsOfSlash = 0.5f;

    /// <summary>A finger covers more than a point, and a slash goes on between two steps. Both in units of the screen.</summary>
    private const float FingerRadius = 14;
    private const float LongestStep = 24;
    private const float LeastMove = 1;

    /// <summary>A pointer that is let go nearer than this to where it came down has tapped.</summary>
    private const float MostOfTap = 20;

    /// <summary>Whoever taps aims at a toy that runs, or at the ring round it.</summary>
    private const float TapRadius = 40;
    private const float TapStroke = 90;

    private const float KeyStrokeRise = 43;

    /// <summary>Where a stroke is seen that hits nobody, as the hero sees it, and how far it goes to each side on the screen.</summary>
    private static readonly Vector3 Air = new(0, 1.5f, 7);
    private const float AirStroke = 130;

    private const int BareHands = 100;

    /// <summary>Above the middle of a figure, as a share of the way to its top.</summary>
    private const float HeadHeight = 0.5f;

    private readonly List<Shape> targets = [];
    private readonly KeyBlows keyBlows = new();
    private float nearAt = float.NegativeInfinity;
    private Vector2? mouse;
    private Vector2 cameDownAt;
    private Vector2 direction;
    private SceneObject? preSlideEnemy;

    /// <summary>What the pointer came down on, as long as it hasn't slashed anything.</summary>
    private Shape? tapped;
    private bool isKeyStrokeLeft;

    private static SlashTrail? Trail => SlashTrail.instance.OrNull();

    public float damage { get; private set; }

    /// <summary>Of the blow that lands just now: see <see cref="KeyBlows"/>.</summary>
    public float Force { get; private set; } = KeyBlows.Swipe;

    /// <summary>What a plain swipe deals at least.</summary>
    public float PlainForce => hero.weaponAttackForce + BareHands;

    public SlashHint Hint { get; } = new();

    public void Read()
    {
        if (RunnerInput.IsKeyPressed)
        {
            isKeyStrokeLeft = RunnerInput.PressedDirection switch { SwipeDir.Left => true, SwipeDir.Right => false, _ => !isKeyStrokeLeft };
            if ((WeakSpot() ?? NearestTarget()) is { } target)
            {
                SlashByKey(target);
            }
            else
            {
                SlashAir();
            }
        }
        if (!Input.IsPointerDown && !Input.WasPointerReleased)
        {
            Forget();
        }
        else if (Input.WasPointerPressed || mouse is null)
        {
            (mouse, cameDownAt, preSlideEnemy, direction) = (Input.PointerPosition, Input.PointerPosition, null, Vector2.Zero);
            tapped = Input.WasPointerPressed ? GetSlideEnemy(cameDownAt, Targets, TapRadius) : null;
            Trail?.Begin(Input.PointerPosition);
        }
        else
        {
            FingerSlideLogic(Input.PointerPosition);
            Trail?.Extend(Input.PointerPosition);
            if (Input.WasPointerReleased && Vector2.Distance(cameDownAt, Input.PointerPosition) < MostOfTap)
            {
                Tap();
            }
        }
        var seen = Targets.Find(static shape => IsOnScreen(shape) && !TouchMeNot.IsOnTarget(shape));
        Hint.Step(seen is not null ? PlaceOf(seen) : null, NearestTarget() is not null);
    }

    public void Forget() => (mouse, preSlideEnemy) = (null, null);

    /// <summary>A tap is a short slash over what it was meant for.</summary>
    private void Tap()
    {
        if (tapped is { IsLive: true } target)
        {
            var stroke = new Vector2(TapStroke, TapStroke / 2);
            Trail?.Draw(cameDownAt - stroke, cameDownAt + stroke);
            SlashByHand(target, stroke);
        }
        else if (preSlideEnemy is null && BossManager.IsBossInPlay && !PointerRouter.IsOverInterface)
        {
            Hint.NoteTap();
        }
    }

    /// <summary>The target that is drawn under a point of the screen; the one in front if there are several.</summary>
    private static Shape? GetSlideEnemy(Vector2 point, List<Shape> targets, float radius = FingerRadius)
    {
        if (CameraFollow.Instance?.cam is not { } camera)
        {
            return null;
        }
        foreach (var shape in targets)
        {
            var (centre, reach) = OnScreen(shape, camera);
            if (shape.IsLive && centre.Z > 0 && MathF.Abs(point.X - centre.X) <= reach.X + radius
                && MathF.Abs(point.Y - centre.Y) <= reach.Y + radius)
            {
                return shape;
            }
        }
        return null;
    }

    /// <summary>It shows only for a moment, in which nothing else matters.</summary>
    private Shape? WeakSpot() =>
        BossManager.IsBossInPlay ? Targets.Find(static shape => shape.IsLive && shape.Owner.GetInParents<WeakPoint>() is not null) : null;

    /// <summary>For players without a pointer, and for bots. A swipe hits farther: all that one sees well.</summary>
    public Shape? NearestTarget() => Targets.Find(static shape => IsInReach(shape) && IsOnScreen(shape));

    /// <summary>Where on the screen the nearest target is drawn.</summary>
    public Vector2? NearestPlace() => NearestTarget() is { } target ? PlaceOf(target) : null;

    private Predicate<Shape> IsToyBehind => field ??= shape => !IsNear(shape) && shape.Owner.GetInParents<EnemyBase>() is not null;

    private bool IsNear(Shape shape) => hero.Owner.IsNear(shape.Owner.Position, Near);

    private static bool IsInReach(Shape shape) => shape.Owner.GetInParents<EnemyBase>() is null or { IsMarked: true };

    private static bool IsOnScreen(Shape shape) =>
        CameraFollow.Instance?.cam is { } camera && OnScreen(shape, camera).Centre is { Z: > 0, X: > 0 and < Canvas.Width };

    private static Vector2 PlaceOf(Shape shape) => OnScreen(shape, CameraFollow.Instance!.cam).Centre.XY;

    /// <summary>Nearest first.</summary>
    private List<Shape> Targets
    {
        get
        {
            Probe.InSphere(hero.Owner.Position, Range, targets, Layer.Slide);
            if (targets is [var nearest, ..] && IsNear(nearest))
            {
                nearAt = Clock.Time;
            }
            if (Clock.Time - nearAt < SecondsOfSlash)
            {
                targets.RemoveAll(IsToyBehind);
            }
            return targets;
        }
    }

    private static (Vector3 Centre, Vector2 Reach) OnScreen(Shape shape, Camera camera)
    {
        var bounds = shape.Bounds;
        var centre = camera.WorldToScreen(bounds.Centre);
        var edge = camera.WorldToScreen(bounds.Centre + camera.Owner.Right * bounds.HalfSize.X);
        var top = camera.WorldToScreen(bounds.Centre + Vector3.UnitY * bounds.HalfSize.Y);
        return (centre, new Vector2(MathF.Abs(edge.X - centre.X), MathF.Abs(top.Y - centre.Y)));
    }

    /// <summary>Goes along the pointer's way in short steps, so that the fastest slash jumps over nobody.</summary>
    private void FingerSlideLogic(Vector2 point)
    {
        var from = mouse!.Value;
        var way = point - from;
        if (way.Length() <= LeastMove)
        {
            return;
        }
        mouse = point;
        var steps = (int)MathF.Ceiling(way.Length() / LongestStep);
        var near = Targets;
        for (var i = 1; i <= steps; i++)
        {
            var place = from + way * i / steps;
            if (GetSlideEnemy(place, near) is { } enemy)
            {
                SlideEnemyLogic(enemy, way);
            }
            else
            {
                preSlideEnemy = null;
            }
        }
    }

    /// <summary>A target is hit as the slash enters it, and once more whenever the slash turns back on it.</summary>
    private void SlideEnemyLogic(Shape enemy, Vector2 way)
    {
        if (enemy.Owner == preSlideEnemy && Vector2.Dot(way, direction) >= 0)
        {
            return;
        }
        (direction, preSlideEnemy) = (way, enemy.Owner);
        SlashByHand(enemy, way);
    }

    private void SlashByHand(Shape target, Vector2 way)
    {
        if (keyBlows.IsCalmSwipe() && target.Owner.GetInParents<BossControl>() is not null)
        {
            Sweep(target, new Vector2(MathF.CopySign(KeyBlows.CalmReach.X, way.X), KeyStrokeRise), KeyBlows.CalmReach.Y, KeyBlows.Full);
        }
        else
        {
            Slash(target, way);
        }
    }

    private void SlashByKey(Shape target)
    {
        var force = keyBlows.Swing(hero.character.healthy.HealthyValue);
        var reach = KeyBlows.ReachOf(force);
        var stroke = new Vector2(isKeyStrokeLeft ? -reach.X : reach.X, KeyStrokeRise);
        var centre = PlaceOf(target);
        Trail?.Draw(centre - stroke, centre + stroke);
        Sweep(target, stroke, reach.Y, force);
    }

    /// <summary>Too early, but one sees that the key was heard.</summary>
    private void SlashAir()
    {
        keyBlows.Miss();
        if (CameraFollow.Instance?.cam is { } camera)
        {
            var centre = camera.WorldToScreen(hero.Owner.PointToWorld(Air)).XY;
            var stroke = new Vector2(isKeyStrokeLeft ? -AirStroke : AirStroke, KeyStrokeRise);
            Trail?.Draw(centre - stroke, centre + stroke);
        }
    }

    /// <summary>Hits a target, and whoever else is near the stroke.</summary>
    private void Sweep(Shape target, Vector2 stroke, float height, float force)
    {
        var centre = PlaceOf(target);
        Force = force;
        bool IsMeant(Shape shape) => shape == target || (IsCrossed(shape, centre, stroke, height) && !TouchMeNot.IsOnTarget(shape));
        foreach (var crossed in Targets.Where(IsMeant).ToList())
        {
            if (crossed.IsLive)
            {
                Slash(crossed, stroke, KeyBlows.WorthOf(force, crossed.Owner));
            }
        }
        Force = KeyBlows.Swipe;
    }

    /// <summary>Whether a stroke to both sides of a point goes over it.</summary>
    /// <param name="height">How far over and under itself it still hits.</param>
    private static bool IsCrossed(Shape shape, Vector2 middle, Vector2 stroke, float height)
    {
        var (centre, reach) = OnScreen(shape, CameraFollow.Instance!.cam);
        var share = Math.Clamp((centre.X - middle.X) / stroke.X, -1, 1);
        var gap = middle + stroke * share - centre.XY;
        return shape.IsLive && centre.Z > 0 && MathF.Abs(gap.X) <= reach.X + FingerRadius && MathF.Abs(gap.Y) <= reach.Y + height;
    }

    private void Slash(Shape target, Vector2 way, float force = KeyBlows.Swipe)
    {
        tapped = null;
        Hint.NoteHit();
        var place = target.Bounds.Centre;
        OnEnemyHurt(target, place, isLeft: way.X < 0, force);
        ShowEnemyHurtEffect(place, way);
    }

    private void OnEnemyHurt(Shape shape, Vector3 place, bool isLeft, float force)
    {
        var target = shape.Owner;
        var isCritical = hero.petCritRate > Chance.Range(1, 100);
        var multiple = isCritical ? hero.shipsContrl.isDoubleCritDamage ? 4 : 2 : 1;
        damage = force * PlainForce * Chance.Range(1.02f, 1.08f) * multiple;
        damage *= SkillManager.Instance is { isDoubleAttack: true } ? 2 : 1;
        damage = BossDamage.Against(target, damage);

        if (target.GetInParents<EnemyBase>() is { IsAlive: true } enemy)
        {
            // One sees that it flies, or how its bar shrinks.
            if (force <= KeyBlows.Swipe || !enemy.BreaksOpen())
            {
                enemy.OnHurt(damage, isLeft);
            }
            return;
        }
        // What a boss throws travels with the hero, who isn't meant.
        for (var part = target; part is not null && part != hero.Owner; part = part.Parent)
        {
            part.Send("OnHurt", (int)damage);
            part.Send("ShowHurtEffect", place);
        }
        if (isCritical)
        {
            ShowNumber(shape);
        }
    }

    /// <summary>How heavy a blow was, one sees by how a boss takes it. Only a lucky one is worth a figure, over the head.</summary>
    private void ShowNumber(Shape target)
    {
        if (GameRunUI.instance.OrNull()?.Numbers is { } numbers && CameraFollow.Instance?.cam is { } camera)
        {
            var bounds = target.Bounds;
            numbers.ShowNumberFlyingCrit((int)damage, camera.WorldToScreen(bounds.Centre + Vector3.UnitY * (HeadHeight * bounds.HalfSize.Y)));
        }
    }

    /// <summary>A flash along the slash, as the camera sees it.</summary>
    private static void ShowEnemyHurtEffect(Vector3 place, Vector2 way)
    {
        if (AssetManager.instance?.GetEnemyHurtEffect() is { } flash && CameraFollow.Instance?.cam.Owner is { } eye)
        {
            PassingEffect.Show(flash, parent: null, place);
            flash.Rotation = eye.Rotation * Rotations.FromEuler(0, 0, MathF.Atan2(way.Y, way.X) * Maths.RadiansToDegrees);
            CharacterControl.PlayEffect(flash);
        }
    }
}
