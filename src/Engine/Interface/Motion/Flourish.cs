namespace Tumbleway.Engine;

/// <summary>
/// A change that is only drawn: the object's own place, turn and scale stay as they are,
/// so flourishes never fight each other, a tween or the game's code. The turn is in degrees, anticlockwise.
/// </summary>
/// <param name="Sleep">The share of its width, from the right, that is pale as it can't be pressed yet.</param>
public readonly record struct Flourish(
    Vector2 Offset = default, float Scale = 1, float Turn = 0, float Alpha = 1, bool Grey = false, float Sleep = 0)
{
    public static Flourish None => new(Scale: 1);

    public Matrix3x2 Matrix =>
        Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(float.DegreesToRadians(Turn)) * Matrix3x2.CreateTranslation(Offset);
}
