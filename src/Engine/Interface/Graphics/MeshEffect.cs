namespace Tumbleway.Engine;

/// <summary>
/// Changes what the graphics of its object paint, each time they do. The quads are in the object's own space, and not yet faded.
/// </summary>
public abstract class MeshEffect : Component
{
    /// <summary>
    /// Words come as a quad for each letter that is seen, with a <see cref="GlyphLayer"/> as its artwork: first all outlines, if the
    /// style has any, then all faces.
    /// </summary>
    public virtual bool WantsLetters => false;

    public abstract void Change(List<Quad> quads, Graphic graphic);

    protected override void Activated() =>
        Owner.Components.OfType<Graphic>().ToList().ForEach(graphic => (graphic.Effects ??= []).Add(this));

    protected override void Deactivated() => Owner.Components.OfType<Graphic>().ToList().ForEach(graphic => graphic.Effects?.Remove(this));
}
