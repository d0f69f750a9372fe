namespace Tumbleway.Game;

/// <summary>The easing and the smooth rotation blending of splines.</summary>
public static class GoldMathUtils
{
    private const float QuarterTurn = MathF.PI / 2;
    private const float NearlyParallel = 1e-5f;
    private const float SmallestSine = 1e-4f;

    /// <summary>Speeds up along a sine until k1, runs evenly until k2, then slows down; (0, 1) changes nothing.</summary>
    public static float Ease(float t, float k1, float k2)
    {
        var (easeIn, easeOut) = (k1 / QuarterTurn, (1 - k2) / QuarterTurn);
        var total = easeIn + k2 - k1 + easeOut;
        if (t < k1)
        {
            return easeIn * (1 - MathF.Cos(t / k1 * QuarterTurn)) / total;
        }

        return t <= k2
            ? (easeIn + t - k1) / total
            : (easeIn + k2 - k1 + easeOut * MathF.Sin((t - k2) / (1 - k2) * QuarterTurn)) / total;
    }

    public static Quaternion GetQuatSquad(float t, Quaternion q1, Quaternion q2, Quaternion a, Quaternion b) =>
        Slerp(Slerp(q1, q2, t), Slerp(a, b, t), 2 * t * (1 - t));

    /// <summary>The control rotation of q1 between its neighbours.</summary>
    public static Quaternion GetSquadIntermediate(Quaternion q0, Quaternion q1, Quaternion q2)
    {
        var inverse = Quaternion.Conjugate(q1);
        return q1 * Exponential(-(Logarithm(inverse * q0) + Logarithm(inverse * q2)) / 4);
    }

    // Unlike the library's, it never takes the shorter way round, which would make a squad jump.
    private static Quaternion Slerp(Quaternion p, Quaternion q, float t)
    {
        var cosine = Quaternion.Dot(p, q);
        if (1 + cosine <= NearlyParallel)
        {
            return p * MathF.Sin((1 - t) * QuarterTurn) + new Quaternion(-p.Y, p.X, -p.W, p.Z) * MathF.Sin(t * QuarterTurn);
        }

        if (1 - cosine <= NearlyParallel)
        {
            return p * (1 - t) + q * t;
        }

        var angle = MathF.Acos(cosine);
        return (p * MathF.Sin((1 - t) * angle) + q * MathF.Sin(t * angle)) * (1 / MathF.Sin(angle));
    }

    private static Vector3 Logarithm(Quaternion q)
    {
        var angle = MathF.Acos(Math.Clamp(q.W, -1, 1));
        var sine = MathF.Sin(angle);
        return new Vector3(q.X, q.Y, q.Z) * (MathF.Abs(sine) > SmallestSine ? angle / sine : 1);
    }

    private static Quaternion Exponential(Vector3 v)
    {
        var (sine, cosine) = MathF.SinCos(v.Length());
        return new Quaternion(v * (MathF.Abs(sine) > SmallestSine ? sine / v.Length() : 1), cosine);
    }
}
