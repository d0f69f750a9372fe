namespace Tumbleway.Game;

/// <summary>
/// What one sees of a boss's troubles: it flinches and flashes under a blow, gets hot from stage to stage, and loses parts of itself.
/// It sits on the object that holds the figure, so that it goes along with any clip.
/// </summary>
public sealed class BossBody : Component
{
    private const string Flash = "_MaskColor";
    private const string Heat = "_Color";
    private const string Alpha = "_Alpha";
    private const float HeatSeconds = 0.6f;
    private const float FlashStrength = 0.85f;
    private const float GlowStrength = 1.5f;

    private static readonly Vector3 Glow = new(1, 0.36f, 0.12f);

    /// <summary>Share by which a blow flattens it, and degrees by which it leans away.</summary>
    public float squash = 0.09f;
    public float lean = 7;

    /// <summary>The flinch by the seconds since the blow, from 1 to rest.</summary>
    public Curve flinch = Curve.Parse("0 0, 0.04 1, 0.14 -0.35, 0.24 0.12, 0.34 0");

    public float flashSeconds = 0.14f;

    /// <summary>
    /// How much of the heat colours all of it. White takes it well, blue and green would only get dark; the rim glows in any case.
    /// </summary>
    public float soaks = 1;

    /// <summary>How hot it is from the first.</summary>
    public Colour comes = Colour.White;

    private readonly List<Material> paints = [];
    private Vector3 size;
    private Quaternion turn;
    private float sinceBlow = float.MaxValue;
    private float strength;
    private float side = 1;
    private Vector4 heat = Vector4.One;
    private Vector4 heatGoal = Vector4.One;

    /// <param name="strength">1 is a plain slash.</param>
    public void Flinch(float strength)
    {
        // The next blow takes over where this one is, or quick slashes would freeze it in its first moment.
        if (sinceBlow > 0.1f || strength > this.strength)
        {
            (sinceBlow, this.strength, side) = (0, strength, -side);
        }
    }

    public void HeatTo(Colour colour) => heatGoal = colour.ToVector();

    /// <summary>Throws a part of the model away; it bounces off the road, and is gone.</summary>
    public void Lose(SceneObject part, Vector3 way) => LostPart.Throw(part, way);

    /// <param name="share">0 is solid, 1 gone.</param>
    public void Fade(float share)
    {
        foreach (var paint in paints)
        {
            paint.SetNumber(Alpha, 1 - share);
        }
    }

    protected override void Created()
    {
        (size, turn) = (Owner.LocalScale, Owner.LocalRotation);
        foreach (var part in Owner.GetAllInChildren<MeshRenderer>(includeInactive: true))
        {
            // All parts share one copy, and so a few draw calls.
            var paint = paints.Find(known => known.Name == part.Material.Name);
            if (paint is null)
            {
                paints.Add(paint = part.Material.Copy());
            }
            part.Material = paint;
        }
    }

    /// <summary>One from a pool begins anew.</summary>
    protected override void Activated()
    {
        sinceBlow = float.MaxValue;
        heat = heatGoal = comes.ToVector();
        (Owner.LocalScale, Owner.LocalRotation) = (size, turn);
        PaintHeat();
    }

    protected override void Step()
    {
        if (sinceBlow < 1)
        {
            sinceBlow += Clock.Delta;
            var now = flinch.Evaluate(sinceBlow) * strength;
            Owner.LocalScale = size * new Vector3(1 + now * squash * 0.7f, 1 - now * squash, 1 + now * squash * 0.7f);
            Owner.LocalRotation = turn * Rotations.FromEuler(-now * lean, 0, -side * now * lean);
        }
        else if (heat == heatGoal)
        {
            return;
        }
        if (heat != heatGoal)
        {
            heat = Vector4.Lerp(heat, heatGoal, MathF.Min(1, Clock.Delta / HeatSeconds * 3));
            heat = (heat - heatGoal).Length() < 0.01f ? heatGoal : heat;
        }
        PaintHeat();
    }

    private void PaintHeat()
    {
        var flash = Maths.Clamp01(1 - sinceBlow / flashSeconds);
        Paint(Heat, Vector4.Lerp(Vector4.One, heat, soaks));
        Paint(Flash, new Vector4(Vector3.Lerp(Glow, Vector3.One, flash), MathF.Max(flash * FlashStrength, (1 - heat.Z) * GlowStrength)));
    }

    private void Paint(string property, Vector4 value)
    {
        foreach (var paint in paints)
        {
            paint.SetVector(property, value);
        }
    }
}
