namespace Tumbleway.Game;

/// <summary>The tables of the story's lines and dialogues, and which dialogues the player has seen.</summary>
public sealed class SpeakSystem
{
    public const string c_speak_attrs_name = "speaksItemsAttrs";
    public const string c_speak_model_level_name = "speakModelLevels";

    private Dictionary<int, SpeakItem> m_dicSpeakItems = [];
    private Dictionary<int, SpeakModelLevel> m_dicSpeakModel = [];

    public static SpeakSystem instance => field ??= new SpeakSystem();

    public IEnumerable<SpeakModelLevel> Dialogues => m_dicSpeakModel.Values;

    public static string SeenKey(int id) => "speak_system_level" + id;

    public void Initialize()
    {
        loadSpeaksItemsAttrs();
        loadSpeaksModelLevel();
    }

    public void loadSpeaksItemsAttrs() =>
        m_dicSpeakItems = FileUtil.LoadRows<SpeakItem>(c_speak_attrs_name, OnCfgUpdateResult).ToDictionary(line => line.ID);

    public void loadSpeaksModelLevel() =>
        m_dicSpeakModel =
            FileUtil.LoadRows<SpeakModelLevel>(c_speak_model_level_name, OnCfgUpdateResult).ToDictionary(dialogue => dialogue.ID);

    public void OnCfgUpdateResult(string cfgName) => Initialize();

    public SpeakModelLevel? getSpeakModelLevel(int id) => m_dicSpeakModel.GetValueOrDefault(id);

    public SpeakItem? getSpeakItem(int id) => m_dicSpeakItems.GetValueOrDefault(id);

    /// <summary>Lines that the table lacks are reported and left out.</summary>
    public IEnumerable<SpeakItem> LinesOf(SpeakModelLevel dialogue)
    {
        foreach (var id in dialogue.speaksList)
        {
            if (getSpeakItem(id) is { } line)
            {
                yield return line;
            }
            else
            {
                Log.Error($"Dialogue {dialogue.ID} names the line {id}, which {c_speak_attrs_name} lacks.");
            }
        }
    }

    /// <summary>Whether there is nothing to show: no such dialogue, or one that plays once and was seen.</summary>
    public bool isVisit(int id, string? key = null) =>
        getSpeakModelLevel(id) is not { } dialogue || (dialogue.onlyOne && PlayerUtils.GetBool(key ?? SeenKey(id)));

    public void visit(int id, string? key = null) => PlayerUtils.Save(key ?? SeenKey(id), true);
}
