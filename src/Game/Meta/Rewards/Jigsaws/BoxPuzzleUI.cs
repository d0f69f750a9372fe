namespace Tumbleway.Game;

/// <summary>Opens the boxes that a run has brought. Nothing opens it.</summary>
public sealed class BoxPuzzleUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "BoxPuzzlePanel";

    /// <summary>Rows of five. Missing cells are copied from the first.</summary>
    public List<RewardItemUI> m_listNode = [];
    public Hop Box = null!;

    /// <summary>One opening each time that the panel shows; the next press closes it.</summary>
    private bool m_isLock;

    public static void Show() => GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + 1);

    public void OnClickBox()
    {
        if (m_isLock)
        {
            OnClose();
            return;
        }
        if (GameDataManager.getVali(G_DataType.Box) is > 0 and var boxes && BoxPuzzleManger.instance.ForBoxes(boxes) is { } row)
        {
            using var together = Settings.Together();
            GameDataManager.setVal(G_DataType.Box, 0);
            m_isLock = true;
            Box.Play();
            Fill(row.Roll());
        }
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => GameDataManager.setVal(G_DataType.Box, 3);

    protected override void Activated()
    {
        m_isLock = false;
        Fill([]);
    }

    private void Fill(List<Item> won) => m_listNode.Show(won);
}
