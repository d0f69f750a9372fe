namespace Tumbleway.Game;

/// <summary>Light that can be walked on: it covers a hole, and pulses, while the hero has a time of grace.</summary>
public sealed class HoleCover : Component
{
    private const string Tint = "_TintColor";
    private const float ScrollSpeed = 0.4f;

    /// <summary>Pulses a second.</summary>
    public float speed = 1;

    /// <summary>The opacity at the height of a pulse.</summary>
    public float percent = 0.3f;

    public float timeElapsed { get; private set; }
    public float offY { get; private set; }
    public Shape col { get; private set; } = null!;
    public MeshRenderer m_renderer { get; private set; } = null!;

    protected override void Created() => (col, m_renderer) = (Owner.Require<Shape>(), Owner.Require<MeshRenderer>());

    protected override void Started() => m_renderer.OwnMaterial.SetColour(Tint, new(0.5f, 0.5f, 0.5f, 1));

    protected override void Step()
    {
        col.IsOn = m_renderer.IsOn = GameHelper.isCoverShow;
        if (!GameHelper.isCoverShow)
        {
            return;
        }
        offY = Maths.Repeat(offY + ScrollSpeed * Clock.Delta, 1);
        timeElapsed = Maths.Repeat(timeElapsed + speed * Clock.Delta, 1);
        m_renderer.OwnMaterial.TextureOffset = new(0, offY);
        m_renderer.OwnMaterial.SetColour(Tint, new(0.5f, 0.5f, 0.5f, percent * MathF.Sin(MathF.PI * timeElapsed)));
    }
}
