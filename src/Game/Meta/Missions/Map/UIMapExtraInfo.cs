namespace Tumbleway.Game;

/// <summary>What a level has besides its stars: handed over to the player who has come there, shown to one who looks from afar.</summary>
public sealed class UIMapExtraInfo : Panel<UIMapExtraInfo>, IPreviewed
{
    public const string c_name = "UIMapExtraInfo";

    private const float LargeCells = 1.8f;

    /// <summary>In which the hero fades who wears the first item.</summary>
    private const float FadingSeconds = 0.25f;

    private static readonly Vector2 BelowModel = new(0, -378);
    private static readonly Vector2 InPlaceOfModel = new(0, 60);

    /// <summary>Where the things are, and how large, while somebody tells about them.</summary>
    private static readonly (Vector2 At, float Scale) BesideSpeaker = (new(-124, 200), 0.72f);

    /// <summary>A wide window has room for them beside the speaker's thoughts, too.</summary>
    private static readonly (Vector2 At, float Scale) BesideThoughts = (new(-720, 20), 1);

    /// <summary>The first item, as it is. What has no model of its own lies among the others.</summary>
    public UIModelHelper m_model = null!;

    /// <summary>Where the first item's picture comes out of its model, and flies off.</summary>
    public LayoutRect Heart = null!;

    public Label Name = null!;

    /// <summary>The others.</summary>
    public List<RewardItemUI> m_listRewards = [];

    /// <summary>Shown when the items are handed over, and when they are not.</summary>
    public List<SceneObject> m_objectGet = [];

    public List<SceneObject> m_objectGetNot = [];

    /// <summary>Carries all that is shown.</summary>
    public LayoutRect Things = null!;

    /// <summary>Tells the level at which they are.</summary>
    public Label Where = null!;

    private ModelLevelMessage m_message = null!;
    private bool m_isGet;
    private CallBack_Void? m_callback;

    private static ModelLevelInterface Game => ModelLevelUIController.ModelLevelImpl;

    private bool HasModel => ModelFamily.RecordOf(m_message.listExtraItems[0]) is not null;

    public static void Show(ModelLevelMessage level, bool isGet, CallBack_Void? callback) =>
        GameHelper.ShowPanelPoor<UIMapExtraInfo>(c_name).init(level, isGet, callback);

    public void init(ModelLevelMessage level, bool isGet, CallBack_Void? callback)
    {
        (m_message, m_isGet, m_callback) = (level, isGet, callback);
        var first = level.listExtraItems[0];
        var besideModel = HasModel ? 1 : 0;
        m_model.init(besideModel > 0 ? ItemManager.instance.GetItem(first.itemId) : null);
        Name.Text = first.NameIn(0);
        Where.Text = GameHelper.Format("ExtraWhere", level.levelID);
        m_listRewards.Show(level.listExtraItems.Skip(besideModel), [.. level.listExtraItemBackground.Skip(besideModel)]);
        m_listRewards[0].Owner.Parent!.Layout().At = besideModel > 0 ? BelowModel : InPlaceOfModel;
        m_listRewards[0].Owner.Parent!.LocalScale = new(besideModel > 0 ? 1 : LargeCells);
        m_objectGet.ForEach(part => part.Active = isGet);
        m_objectGetNot.ForEach(part => part.Active = !isGet);
        Place(Vector2.Zero, 1);
        if (isGet)
        {
            MusicManager.PlayOneShotUI("newBest");
        }
        else if (level.extraSpeakID > 0)
        {
            var (at, scale) = Things.Width / 2 - BesideThoughts.At.X < Canvas.WideArea.Width / 2 ? BesideThoughts : BesideSpeaker;
            Place(at, scale);
            m_objectGetNot.ForEach(static part => part.Active = false); // the speaker would half cover them
            Game.startSpeak(level.extraSpeakID, wasTold =>
            {
                if (!wasTold)
                {
                    Place(Vector2.Zero, 1);
                    m_objectGetNot.ForEach(part => part.Active = !m_isGet);
                }
                else if (!m_isGet)
                {
                    close();
                }
            });
        }
    }

    public void OnClickGet()
    {
        if (m_isGet)
        {
            m_message.isGetExtra = true;
            m_listRewards.SendHome();
            if (HasModel)
            {
                UIManager.instance.Prizes.Send(m_message.listExtraItems[0].itemId, 1, Heart, after: FadingSeconds);
            }
        }
        close();
    }

    /// <summary>What is handed over has to be taken.</summary>
    public void OnClose() => OnClickGet();

    void IPreviewed.Preview()
    {
        var level = new ModelLevelMessage { levelID = 17, extraItems = "1500_1,2_100" };
        RunExample.Give(level.listExtraItems);
        init(level, isGet: true, null);
    }

    private void Place(Vector2 at, float scale) => (Things.At, Things.Owner.LocalScale) = (at, new Vector3(scale));

    /// <summary>The dialogue goes first: the callback may begin one of its own.</summary>
    private void close()
    {
        GameHelper.HidePanelPoor(c_name);
        Game.HideSpeak();
        m_callback?.Invoke();
    }
}
