namespace Tumbleway.Game;

/// <summary>One text in all languages: a row of the table "languageConfig".</summary>
public sealed class LangVersionItem
{
    public string langKey = "";

    /// <summary>Simplified Chinese, and the source text that code and templates may carry in place of the key.</summary>
    public string CHS = "";

    /// <summary>What the player reads in place of a source text that is set carelessly.</summary>
    public string CHSShown = "";

    public string EN = "";
    public string CHT = "";
    public string RUSSI = "";
    public string SPAN = "";
    public string PROTU = "";
    public string GERMN = "";
    public string FRENCH = "";
    public string TURKI = "";
    public string POLIS = "";
    public string INDON = "";
    public string JAPAN = "";

    /// <summary>The wording in a language; English where that cell is empty.</summary>
    public string In(Language language) => Cell(language) is { Length: > 0 } wording ? wording : EN;

    public string Cell(Language language) => language switch
    {
        Language.Chinese or Language.ChineseSimplified => CHSShown.Length > 0 ? CHSShown : CHS,
        Language.ChineseTraditional => CHT,
        Language.Japanese => JAPAN,
        Language.Russian => RUSSI,
        Language.Portuguese => PROTU,
        Language.Indonesian => INDON,
        Language.French => FRENCH,
        Language.Turkish => TURKI,
        Language.Polish => POLIS,
        Language.Spanish => SPAN,
        _ => EN,
    };
}
