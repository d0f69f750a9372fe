/*
 * Lists the catch that FishManager holds, one row for each kind, and separately shows an
 * introduction that runs a callback when closed. The reward panel hands each row its list of fish.
 * A click on a row only flips its goal; Step then moves m_scale towards that goal and Unfold turns
 * the scale into height, text size and arrow angle.
 */
namespace Tumbleway.Game;

/// <summary>The catch of a fishing run: a row for each kind, which opens to show each fish.</summary>
public sealed class UIFishReward : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIFishReward";

    public List<UIFishRewardButton> m_listButton = [];

    public static void Show() => GameHelper.ShowPanelPoor<UIFishReward>(c_name).init();

    public void init()
    {
        // The catch is kept in an ordered dictionary, so the rows follow the order in which each
        // kind was first caught. Rows left over get null and hide.
        var caught = FishManager.instance.getFishDataData().Values.ToList();
        foreach (var (index, row) in m_listButton.Index())
        {
            row.init(caught.ElementAtOrDefault(index));
        }
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview()
    {
        // Adds to the shared catch. Starting from an empty one, this gives three rows, with 3, 1
        // and 2 fish.
        Array.ForEach([1, 1, 1, 2, 5, 5], FishManager.instance.addFishData);
        init();
    }
}

/// <summary>The caught fish of one kind.</summary>
public sealed class UIFishRewardButton : Component
{
    private const float ClosedHeight = 90;
    private const float Foot = 10;
    private const float Seconds = 0.2f;

    public Image m_spriteItem = null!;
    public Label m_labelName = null!;
    public Label m_labelCount = null!;
    public SceneObject m_objectArrow = null!;

    /// <summary>A line for each fish. The row grows to show them.</summary>
    public Label m_listItem = null!;

    private List<FishData> m_fish = [];
    private bool m_isDrop;

    /// <summary>How far the row is open, up to 1.</summary>
    private float m_scale;

    public void init(List<FishData>? fish)
    {
        m_fish = fish ?? [];
        Owner.Active = m_fish.Count > 0;
        if (m_fish is [var first, ..])
        {
            // All fish in a list have the same item id, so the first one supplies the picture and
            // name for the row.
            GameHelper.SetSpriteCustom(m_spriteItem, first.FfishConfig?.Iitem.spriteName ?? "");
            m_labelName.Text = first.FfishConfig?.Iitem.name ?? "";
            m_labelCount.Text = GameHelper.Format("FishNumber", m_fish.Count);
            m_listItem.Text = string.Join('\n', m_fish.Select(caught => GameHelper.Format("FishSize", caught.weight, caught.length)));
        }
        (m_isDrop, m_scale) = (false, 0);
        // Step calls Unfold only while the scale differs from the goal. A row that was open before
        // would otherwise keep its old height and arrow.
        Unfold();
    }

    /// <summary>
    /// A click halfway turns the movement round from where it stands, without a jump.
    /// </summary>
    public void OnClickDrop() => m_isDrop = !m_isDrop;

    protected override void Step()
    {
        var goal = m_isDrop ? 1 : 0;
        if (m_scale != goal)
        {
            // A full opening takes 0.2 seconds: with steps of 0.02 seconds the scale moves by 0.1
            // each time, so ten steps are needed.
            m_scale = Maths.MoveTowards(m_scale, goal, Clock.StepLength / Seconds);
            Unfold();
        }
    }

    private void Unfold()
    {
        m_listItem.Owner.Active = m_scale > 0;
        m_listItem.Owner.LocalScale = new Vector3(1, m_scale, 1);
        // With text 60 high, the row is 90 when closed, 90 + 0.5 * 70 = 125 halfway and 160 when
        // open.
        Owner.Layout().Height = ClosedHeight + m_scale * (m_listItem.PreferredSize.Y + Foot);
        m_objectArrow.LocalEuler = new Vector3(0, 0, -90 * m_scale);
    }
}

/// <summary>Tells before the first fishing run how it goes.</summary>
public sealed class UIFishGameIntrodution : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIFishGameIntrodution";

    private CallBack_Void? m_callback;

    public static void Show(CallBack_Void callback) => GameHelper.ShowPanelPoor<UIFishGameIntrodution>(c_name).m_callback = callback;

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        (var callback, m_callback) = (m_callback, null);
        // The field is emptied before the call, so closing twice runs the callback once, and a
        // callback that opens this panel again keeps its new one.
        callback?.Invoke();
    }

    void IPreviewed.Preview()
    {
    }
}
