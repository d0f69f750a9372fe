namespace Tumbleway.Game;

/// <summary>Stretches a hero who rises or falls and squashes one who lands, as if the body was of rubber.</summary>
internal sealed class BodySpring
{
    private const float Stiffness = 420;
    private const float Damping = 20;
    private const float StretchAtFullSpeed = 0.16f;
    private const float FullSpeed = 19;
    private const float LandingPush = -4.2f;
    private const float MostSquash = 0.24f;

    private float stretch;
    private float speed;

    /// <summary>The scale of the body; its volume stays about the same.</summary>
    public Vector3 Scale
    {
        get
        {
            var width = 1 / MathF.Sqrt(1 + stretch);
            return new Vector3(width, 1 + stretch, width);
        }
    }

    public void Land() => speed = LandingPush;

    public void Reset() => (stretch, speed) = (0, 0);

    /// <param name="climb">Metres a second upwards; 0 on the ground.</param>
    public void Step(float climb, float seconds)
    {
        var goal = StretchAtFullSpeed * MathF.Min(1, MathF.Abs(climb) / FullSpeed);
        speed += (Stiffness * (goal - stretch) - Damping * speed) * seconds;
        stretch = Math.Clamp(stretch + speed * seconds, -MostSquash, MostSquash);
    }
}
