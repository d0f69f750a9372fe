namespace Tumbleway.Game;

/// <summary>Keeps the hero's place on the road, and acts on what that place asks for: pipes, holes and the turning sky.</summary>
internal sealed class HeroOnRoad(PlayerControl hero)
{
    private const string SkyRotation = "_Rotation";
    private const float SkyReferenceSpeed = 30;
    private const float HoleProbeHeight = 100;

    /// <summary>
    /// The metres above the feet to which the eye needs a free line of sight, and how wide. A roof underfoot stays out of it.
    /// </summary>
    private const float ChestHeight = 1.2f;
    private const float SightRadius = 1.05f;

    private readonly EnemyTrackInfo place = new();

    public EnemyTrackInfo? Place => place.curGround is null ? null : place;
    public bool IsInPipe { get; private set; }

    public void Forget() => (place.curGround, IsInPipe) = (null, false);

    public void TellShaders()
    {
        Material.Globals.SetNumber("_WorldPosZ", hero.Owner.Position.Z);
        var chest = hero.Owner.Position + Vector3.UnitY * ChestHeight;
        Material.Globals.SetVector("_Seen", new(chest, Master.IsGameRun ? SightRadius : 0));
    }

    public void Follow()
    {
        if (GroundManager.instance is not { curGround: { trackNode.Length: >= 3 } piece } road)
        {
            return;
        }
        if (hero.IsSplineRun())
        {
            place.Set(piece, hero.splineRun.trackInfo.wayPointIndex, hero.splineRun.trackInfo.deltaDistance);
        }
        else
        {
            var sample = hero.running.curTrackInfo;
            place.Set(piece, sample.id, Running.GetGroundDistance(piece.trackNode, sample.id) * sample.percent);
        }
        EnterChunks(piece);

        var turn = road.skyboxRotateSpeed * Clock.Delta * GameControl.gameTimeScale * hero.GetCurrentSpeed() / SkyReferenceSpeed;
        Atmosphere.Sky.SetNumber(SkyRotation, Atmosphere.Sky.GetNumber(SkyRotation) + turn);
    }

    /// <summary>Keeps the camera from following the hero down a hole.</summary>
    public void CheckUnderGround()
    {
        var runner = hero.Owner;
        var depth = hero.running.groundTrackInfo.GetCurrentPosition().Y - runner.Position.Y;
        var isInHole = depth > 0
            && Probe.Ray(runner.Position + runner.Up * HoleProbeHeight, -runner.Up, out var hit, 2 * HoleProbeHeight,
                LayerMask.All.Without(Layer.Player))
            && hit.Owner.Tag == Tags.Dead;
        CameraFollow.Instance?.CheckPlayerUnderGround(isInHole, isInHole ? depth : 0);
    }

    private void EnterChunks(Ground piece)
    {
        if (piece.curRoadID < 1 || piece.curRoadID > piece.trackChunks.Length)
        {
            return;
        }
        foreach (var chunk in piece.trackChunks[piece.curRoadID - 1])
        {
            if (chunk.isUsed || chunk.id > place.trackPoint.curIndex)
            {
                continue;
            }
            if (chunk.isPipeRun && !IsInPipe)
            {
                MusicManager.PlayOneShotUI("pipeRun");
            }
            (chunk.isUsed, IsInPipe) = (true, chunk.isPipeRun);
            hero.HeroAnimation?.SetInteger(AnimatorControl.RunType, IsInPipe ? 0 : hero.equipId + 1);
            if (hero.curFlyingObject is null && !hero.character.isFlyReward)
            {
                hero.SetMoveSpeed(IsInPipe ? piece.pipeMoveSpeed : piece.moveSpeed);
            }
        }
    }
}
