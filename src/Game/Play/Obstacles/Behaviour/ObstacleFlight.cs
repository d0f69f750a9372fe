namespace Tumbleway.Game;

/// <summary>
/// The ways in which an obstacle is knocked off the road. Each ends with the obstacle removed, and takes all of its <see cref="Train"/> along.
/// </summary>
public sealed class ObstacleFlight(ObstacleComponent obstacle)
{
    private const float FlightSeconds = 2;
    private const float ThrowSpeed = 200;
    private const float ThrowRise = 60;
    private const float TapReach = 100;
    private const float InSight = 60;

    /// <summary>Thrown from nearer by, something as large as a tram would fill the picture.</summary>
    private const float RoomForTram = 16;

    /// <summary>The pickups into which an obstacle turns wait this near in its plan.</summary>
    private const float ReleaseReach = 3;

    // Pickups lie so high over the road as over a roof, and fall so fast when that has gone.
    private const float PickupHeight = 1;
    private const float RoofReach = 1.5f;
    private const float PickupGravity = 40;

    /// <summary>The height about which an obstacle turns, in metres.</summary>
    private const float UsualMiddle = 1.2f;

    private readonly TumbleArc tumble = new();
    private Vector3 flyDir;
    private IKnockArc? arc;
    private float triggerEndTime;
    private float upSpeed;

    public bool isHitFly { get; private set; }

    /// <summary>Whether one can run on it, as on a tram.</summary>
    public bool HasRoof => Roofs is not [];

    /// <summary>The metres that one can run on it.</summary>
    public float RoofLength => Roofs.Max(static roof => roof is BoxShape box ? box.Size.Z : roof.Bounds.Size.Z);

    private TriggerResultData Data => obstacle.triggerData;

    private List<Shape> Roofs => obstacle.Owner.GetAllInChildren<Shape>().FindAll(static part => part.Owner.Layer == Layer.Ground);

    public void Reset() => (isHitFly, triggerEndTime) = (false, 0);

    /// <summary>A straight throw, by a skill or an invincible runner.</summary>
    public void Throw(Vector3 forward, Vector3 up) => WithTrain(part => part.ThrowAlone(forward, up));

    public void Aim(Vector3 forward, Vector3 up) => flyDir = forward * ThrowSpeed + up * ThrowRise;

    /// <summary>The mecha's blow, which spins the obstacle about the given point of the world.</summary>
    public void Punch(Vector3 centre)
    {
        if (PlayerControl.Instance is { } hero)
        {
            var offset = centre - obstacle.Owner.Position;
            foreach (var part in Train.Of(obstacle))
            {
                part.Flight.Punch(new MechaArc(part.Owner, part.Owner.Position + offset, hero.Owner.Forward, hero.Blow, hero));
            }
        }
    }

    public void Punch(MechaArc blow)
    {
        DropLoad();
        (isHitFly, arc) = (true, blow);
        obstacle.SetObstacleColider(false);
    }

    /// <summary>What a runner has run into tumbles off the road.</summary>
    public void Tumble(CharacterControl runner) => WithTrain(part => part.TumbleAlone(runner));

    /// <summary>Makes room for the hero: what one would see vanish tumbles off the road instead, if it has room for that.</summary>
    public void SweepAside(PlayerControl hero) => WithTrain(part => part.SweepAsideAlone(hero));

    /// <summary>For what nobody sees go.</summary>
    public void Vanish() => WithTrain(static part => part.VanishAlone());

    /// <summary>Starts the flight of an obstacle that gives way when touched.</summary>
    public void Kick()
    {
        (obstacle.isTriggered, triggerEndTime, upSpeed) = (true, 0, Data.upSpeed);
        PlayTriggerClip();
    }

    /// <summary>One step of a throw or a blow.</summary>
    public void Fly()
    {
        if (Master.GameState != GameState.Pause)
        {
            FlyOnStage();
        }
    }

    /// <summary>The same where no run is going on that could be paused.</summary>
    public void FlyOnStage()
    {
        if (!isHitFly)
        {
            return;
        }
        if (arc is null)
        {
            obstacle.Owner.Position += flyDir * Clock.Delta;
            CountDown();
        }
        else if (!arc.Advance(Clock.Delta))
        {
            obstacle.Remove();
        }
    }

    public void OnTapAttack()
    {
        if (!obstacle.isTriggered && obstacle.Animation.isCanbeTap && Input.WasPointerPressed && IsUnderPointer())
        {
            obstacle.isTriggered = true;
            obstacle.Effects.OnContact();
            LevelTarget.Count(LevelType.GetObstacle, obstacle.obstacleID);
        }
        if (obstacle.isTriggered)
        {
            if (triggerEndTime == 0)
            {
                PlayTriggerClip();
            }
            var part = obstacle.ObstacleTrans;
            var rise = Data.upSpeed - (triggerEndTime + Clock.Delta) * Data.gravity;
            part.Position += (part.Up * rise - obstacle.Owner.Forward * Data.flySpeed) * Clock.Delta;
            CountDown();
        }
    }

    public void OnTriggerAttack()
    {
        var hero = PlayerControl.Instance!.Owner;
        upSpeed -= Clock.Delta * Data.gravity;
        obstacle.ObstacleTrans.Position += (hero.Forward * Data.flySpeed + hero.Up * upSpeed) * Clock.Delta;
        CountDown();
    }

    public void OnPickUpAttack()
    {
        obstacle.isTriggered = false;
        var place = obstacle.Owner.Position;
        var planned = obstacle.Owner.GetInParents<ObstacleGroup>()?.pickupGroups ?? [];
        foreach (var group in Data.pickupTrigger.Select(holder => holder.Get<PickupSpawnGroup>())
            .Concat(planned.Where(group => Vector3.Distance(group.Owner.Position, place) < ReleaseReach)))
        {
            if (group is { isTriggerCreate: true })
            {
                group.ShowPickup(0);
            }
        }
        obstacle.Remove();
    }

    private void WithTrain(Action<ObstacleFlight> leave) => Train.Of(obstacle).ForEach(part => leave(part.Flight));

    private void ThrowAlone(Vector3 forward, Vector3 up)
    {
        DropLoad();
        (isHitFly, arc) = (true, null);
        Aim(forward, up);
    }

    private void SweepAsideAlone(PlayerControl hero)
    {
        var distance = Vector3.Distance(obstacle.Owner.Position, hero.Owner.Position);
        if (distance < InSight && (distance > RoomForTram || !HasRoof))
        {
            TumbleAlone(hero);
        }
        else
        {
            VanishAlone();
        }
    }

    private void TumbleAlone(CharacterControl runner)
    {
        DropLoad();
        tumble.Begin(obstacle.Owner, obstacle.ObstacleTrans.Position + Vector3.UnitY * UsualMiddle, runner);
        (isHitFly, arc) = (true, tumble);
        obstacle.SetObstacleColider(false);
    }

    private void VanishAlone()
    {
        DropLoad();
        obstacle.Remove();
    }

    /// <summary>What lies on the roof of a tram that goes comes down to the road, or it would hang in the air.</summary>
    private void DropLoad()
    {
        if (Roofs is not [_, ..] roofs)
        {
            return;
        }
        var room = roofs.Aggregate(Bounds.Empty, static (all, roof) => all.Including(roof.Bounds)).Grown(RoofReach);
        foreach (var pickup in World.All<PickupSpawn>())
        {
            var height = obstacle.Owner.PointToLocal(pickup.Owner.Position).Y - PickupHeight;
            if (height > 0 && room.Contains(pickup.Owner.Position))
            {
                pickup.SetFallAttribute(0, PickupGravity, height);
            }
        }
    }

    private void PlayTriggerClip()
    {
        if (Data.triggerAnimClip.name is { Length: > 0 } clip && obstacle.Animation.anim is { } anim)
        {
            obstacle.StopAllRoutines();
            anim.Play(clip);
        }
    }

    private void CountDown()
    {
        triggerEndTime += Clock.Delta;
        if (triggerEndTime > FlightSeconds)
        {
            obstacle.isTriggered = false;
            obstacle.Remove();
        }
    }

    // The picture is bent and the shapes are not, so the ray is shifted by as much as the obstacle seems to be.
    private bool IsUnderPointer()
    {
        if (Camera.Main is not { } camera)
        {
            return false;
        }

        var place = obstacle.Owner.Position;
        var shift = camera.ScreenToWorld(camera.WorldToScreen(place)) - place;
        var ray = camera.RayThrough(Input.PointerPosition);
        return Probe.Ray(ray.Origin - shift, ray.Direction, out var hit, TapReach, LayerMask.Of(Layer.Obstacle))
            && hit.Owner == obstacle.Owner;
    }
}
