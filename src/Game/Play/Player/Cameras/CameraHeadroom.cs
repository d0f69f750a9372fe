namespace Tumbleway.Game;

/// <summary>Keeps the chase camera below the roof of a tunnel in which the hero bounces, until the camera is out of it, too.</summary>
internal sealed class CameraHeadroom
{
    /// <summary>Metres over the road: in a tunnel, and from which height on nothing limits the camera.</summary>
    private const float InTunnel = 8.2f;
    private const float Open = 14;
    private const float Speed = 14;

    /// <summary>Metres by which the hero must be out before the camera is.</summary>
    private const float Margin = 3;

    /// <summary>Who is higher flies over the tunnel.</summary>
    private const float HighestBounce = 11;

    private float metresOut = float.MaxValue;
    private float headroom = Open;

    /// <summary>Whoever flies up out of a tunnel is followed softly.</summary>
    private float pulledDown;

    public Vector3 Limit(CameraFollow camera, PlayerControl hero, Vector3 place)
    {
        var (isRoofed, road) = (hero.playerTrackInfo is { IsUnderRoof: true }, 0f);
        var isLow = (isRoofed || headroom < Open)
            && CameraHeight.GetGroundTrackY(hero, out road) && hero.Owner.Position.Y < road + HighestBounce;
        metresOut = isRoofed && isLow ? 0 : metresOut + hero.GetCurrentSpeed() * Clock.Delta;
        headroom = Maths.MoveTowards(headroom, metresOut < camera.currentDistance + Margin ? InTunnel : Open, Speed * Clock.Delta);
        pulledDown = isLow && headroom < Open
            ? MathF.Max(0, place.Y - road - headroom)
            : Maths.MoveTowards(pulledDown, 0, Speed * Clock.Delta);
        return place - Vector3.UnitY * pulledDown;
    }
}
