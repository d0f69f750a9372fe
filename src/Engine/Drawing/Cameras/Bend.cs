namespace Tumbleway.Engine;

/// <summary>
/// How the picture of the world curves away ahead of a camera: a point moves by <see cref="Pull"/> times the square of
/// its distance beyond <see cref="Start"/>. Only the picture bends; collision and game rules stay straight.
/// </summary>
internal readonly record struct Bend(Vector3 Ahead, Vector3 Pull)
{
    /// <summary>Metres ahead of the camera that stay straight: the hero and the next few strides.</summary>
    public const float Start = 10;

    private const float CurvatureUnit = 0.001f;

    /// <summary>The lasting curvature plus a passing one, which reaches "_Offset" at "_Distance".</summary>
    /// <remarks>Under a sky with "_Sweep", the lasting one swings from side to side and back in so many metres of road.</remarks>
    public static Bend FromGlobals(Vector3 eye, Vector3 forward)
    {
        var globals = Material.Globals;
        var curvature = new Vector2(globals.GetNumber("_CurvatureX"), globals.GetNumber("_CurvatureY")) * CurvatureUnit;
        if (Atmosphere.Sky.GetNumber("_Sweep") is > 0 and var sweep)
        {
            curvature.X *= MathF.Cos(eye.Z / sweep * MathF.Tau);
        }

        var distance = globals.GetNumber("_Distance");
        if (distance > 0)
        {
            curvature += globals.GetVector("_Offset").AsVector2() / (distance * distance);
        }

        // Not normalised: the bend fades out for a camera that looks straight down.
        var ahead = forward with { Y = 0 };
        return new(ahead, Vector3.Cross(Vector3.UnitY, ahead) * curvature.X + Vector3.UnitY * curvature.Y);
    }

    public Vector3 OffsetAt(Vector3 fromEye)
    {
        var beyond = Beyond(fromEye);
        return Pull * beyond * beyond;
    }

    /// <summary>How much further than its centre any point of a ball can move.</summary>
    public float Stretch(Vector3 fromEye, float radius) => Pull.Length() * radius * (2 * Beyond(fromEye) + radius);

    /// <summary>How far a bent box can reach beyond what its bent corners span, seen at any angle of a lens.</summary>
    public float Sag(Vector3 halfSize)
    {
        var half = Vector3.Dot(halfSize, Vector3.Abs(Ahead));
        return 2 * Pull.Length() * half * half;
    }

    private float Beyond(Vector3 fromEye) => MathF.Max(0, Vector3.Dot(fromEye, Ahead) - Start);
}
