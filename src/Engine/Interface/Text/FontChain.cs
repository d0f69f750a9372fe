using System.Text;

namespace Tumbleway.Engine;

/// <summary>Fonts in order of preference: each character comes from the first that has it.</summary>
public sealed class FontChain(Font[] fonts)
{
    private static readonly Rune StandIn = new('?');

    public Glyph? Find(Rune character, string language)
    {
        foreach (var font in fonts)
        {
            if (font.Find(character, language) is { } glyph)
            {
                return glyph;
            }
        }
        return null;
    }

    /// <summary>The glyph of a character, or a question mark when no font has it.</summary>
    public Glyph Get(Rune character, string language) =>
        Find(character, language) ?? Find(StandIn, language) ?? new Glyph(null, 0, 0, 0);
}
