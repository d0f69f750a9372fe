namespace Tumbleway.Game;

/// <summary>Copies of a template that wait in their pool before the first run.</summary>
[Inline]
public sealed class SpareCopies
{
    public Template template = null!;
    public int count;
}
