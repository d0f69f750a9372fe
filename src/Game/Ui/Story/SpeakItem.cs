namespace Tumbleway.Game;

/// <summary>One spoken line: a row of the table "speaksItemsAttrs".</summary>
public sealed class SpeakItem
{
    public const int Nobody = -1;
    public const int CurrentHero = 100;

    [RowId]
    public int ID;

    [Names<Sprite>] public string headIcon = "";

    /// <summary>
    /// Who stands by the line: nobody, one of the panel's own figures by its place, the current hero, or an item's model.
    /// </summary>
    public int headItemID = Nobody;

    [Names<LangVersionItem>] public string messeage = "";

    /// <summary>What the line is about, for who can't read yet.</summary>
    [Names<Sprite>] public string picture = "";

    /// <summary>Which of the panel's entrances brings the line in.</summary>
    public int appearWay;

    /// <summary>Above 0, the seconds after which the dialogue goes on by itself.</summary>
    public float time;

    [Names<LangVersionItem>] public string name = "";

    /// <summary>The voice's place in the sound key "speak"; -1 for none.</summary>
    public int soundID = -1;
}
