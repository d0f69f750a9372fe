namespace Tumbleway.Engine;

/// <summary>The space that a camera takes in, in its own frame: x right, y up, z ahead.</summary>
/// <param name="Spread">Half the width and height of the view: at a depth of one metre or, if flat, at every depth.</param>
internal readonly record struct Lens(Vector2 Spread, float Near, float Far, bool IsFlat)
{
    public Matrix4x4 Projection
    {
        get
        {
            var projection = new Matrix4x4 { M11 = 1 / Spread.X, M22 = 1 / Spread.Y };
            var range = Far - Near;
            if (IsFlat)
            {
                projection.M33 = 2 / range;
                projection.M43 = -(Far + Near) / range;
                projection.M44 = 1;
            }
            else
            {
                projection.M33 = (Far + Near) / range;
                projection.M43 = -2 * Far * Near / range;
                projection.M34 = 1;
            }

            return projection;
        }
    }

    public Vector2 SpreadAt(float depth) => IsFlat ? Spread : Spread * depth;

    public bool Holds(Vector3 centre, float radius)
    {
        if (centre.Z + radius < Near || centre.Z - radius > Far)
        {
            return false;
        }

        var slant = IsFlat ? Vector2.One : Vector2.SquareRoot(Vector2.One + Spread * Spread);
        var limit = SpreadAt(centre.Z) + slant * radius;
        return MathF.Abs(centre.X) <= limit.X && MathF.Abs(centre.Y) <= limit.Y;
    }
}
