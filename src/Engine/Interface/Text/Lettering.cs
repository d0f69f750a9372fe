using System.Text;

namespace Tumbleway.Engine;

/// <summary>Sets texts and remembers the recent ones, so that the same words in many rows share one picture.</summary>
public static class Lettering
{
    private const int MostRemembered = 2000;

    private static readonly Dictionary<TextOrder, TextBlock> Recent = [];

    /// <summary>A code such as "en", "ja" or "zh-Hant". Some characters and marks differ in form between languages.</summary>
    public static string Language { get; set; } = "en";

    public static TextBlock Set(TextOrder order)
    {
        if (Recent.Count >= MostRemembered)
        {
            Recent.Clear();
        }
        return Recent.TryGetValue(order, out var block) ? block : Recent[order] = new TextBlock(order);
    }

    /// <summary>The characters of a text that some style cannot show.</summary>
    public static IEnumerable<Rune> Missing(string text) => text.EnumerateRunes().Distinct().Where(character =>
        !Rune.IsControl(character) && Theme.Current.Styles.Any(style => style.Fonts.Find(character, Language) is null));

    /// <summary>The share of the spare room that lies to the left.</summary>
    internal static float Share(this TextAlign align) => align switch
    {
        TextAlign.Left => 0,
        TextAlign.Right => 1,
        _ => 0.5f,
    };
}
