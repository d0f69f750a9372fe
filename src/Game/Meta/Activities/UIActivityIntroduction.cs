/*
 * Shows one activity with its terms, and starts it through the callback it was given. Show passes
 * the type and the callback to init, which stores both and lets Refresh set up the texts, boss
 * rows and buttons from them. A press on start checks the level for shooting or takes a turn for
 * fishing, and only then hides the panel and invokes the callback. The free fishing turns are
 * counted per day under one key, which both the display and the payment read.
 */
namespace Tumbleway.Game;

public enum TypeActivity { Fish, Shoot, Run }

/// <summary>Tells about an activity before it starts: the bosses' prizes, or the free turns left today.</summary>
public sealed class UIActivityIntroduction : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIActivityIntroduction";

    private const string FreeCountKey = "UIActivity_introduction_freeCount";
    private const int FreeTurnsADay = 5;
    /// <summary>
    /// The key of a price in PayConfigManager, not an amount; the diamonds come from its
    /// priceInDiamond.
    /// </summary>
    private const int FishPrice = 100;
    /// <summary>
    /// The count of the level item must be above this: 2 is refused, 3 gets in.
    /// </summary>
    private const int LevelsForShooting = 2;
    private const int InFront = 500;

    public Label m_textName = null!;

    /// <summary>In the order of <see cref="TypeActivity"/>.</summary>
    public List<SceneObject> m_listObjectActivity = [];
    public Label m_textFishCount = null!;
    public ButtonPayConfig m_buttonFish = null!;

    /// <summary>Free fishing for members of the club, when the other free turns are used up.</summary>
    public SceneObject m_objectFishVIP = null!;

    /// <summary>A row for each boss.</summary>
    public List<SceneObject> m_listRewardItem = [];

    private TypeActivity m_type;
    private CallBack_Void? m_callback;

    /// <summary>
    /// Stops at zero: 2 turns used today leave 3, and a count of 6 still gives 0.
    /// </summary>
    private static int FreeTurnsLeft => Math.Max(0, FreeTurnsADay - GameHelper.getCountToday(FreeCountKey));

    /// <param name="callback">Starts the activity. Without it there is nothing to press.</param>
    public static void Show(TypeActivity type, CallBack_Void? callback) =>
        GameHelper.ShowPanelPoor<UIActivityIntroduction>(c_name).init(type, callback);

    public void init(TypeActivity type, CallBack_Void? callback)
    {
        (m_type, m_callback) = (type, callback);
        Refresh();
    }

    public void Refresh()
    {
        m_textName.Text = m_type switch
        {
            TypeActivity.Fish => "ActivityFish",
            TypeActivity.Shoot => "ActivityShoot",
            _ => "ActivityRun",
        };
        foreach (var (index, picture) in m_listObjectActivity.Index())
        {
            picture.Active = index == (int)m_type;
        }
        RefreshBossRewards();
        m_textFishCount.Owner.Active = m_type == TypeActivity.Fish && FreeTurnsLeft > 0;
        m_textFishCount.Text = GameHelper.Format("ActivityFree", FreeTurnsLeft, FreeTurnsADay);
        // Null stands for "nothing to pay", which the lines below rely on. Fishing with 1 free
        // turn left has no price and shows the run toll; with 0 left the price appears, and with
        // it the button for members. The other activities have no price here.
        var price = m_type == TypeActivity.Fish && FreeTurnsLeft == 0 ? PayConfigManager.getPayConfig(FishPrice) : null;
        m_buttonFish.init(price, static () => true, "ActivityStart");
        m_buttonFish.Owner.Require<Button>().ShowToll(price is null ? Toll.Run : Toll.Price);
        m_buttonFish.Owner.Active = m_callback is not null;
        m_objectFishVIP.Active = m_callback is not null && price is not null;
    }

    public void OnClickStartGame()
    {
        if (m_type == TypeActivity.Shoot && ItemManager.instance.GetItem((int)ItemIDCustom.GameLevel).Count <= LevelsForShooting)
        {
            GameHelper.ShowRefusal("ActivityLocked");
            return;
        }
        // The turn is taken before the start, so a payment that fails leaves the panel open and
        // the activity unstarted.
        if (m_type == TypeActivity.Fish && !TakeFishingTurn())
        {
            return;
        }
        Start();
    }

    public void OnClickStartGameVIPFish()
    {
        if (VIPManager.isVip())
        {
            // Goes past TakeFishingTurn, so a member's start neither costs diamonds nor adds to
            // today's count.
            Start();
        }
        else
        {
            UIVIP.Show(depth: InFront);
        }
    }

    /// <summary>What would help in the activity: something that the player lacks, or else could improve, or else the hero.</summary>
    public IPayData? callback_showItem()
    {
        IManager family = m_type switch
        {
            TypeActivity.Fish => BackpackManager.instance,
            TypeActivity.Shoot => EquipmentManage.instance,
            _ => CompanionManager.instance,
        };
        // The pattern matches only a list with at least one entry, so an empty one falls through
        // to the next question. The hero at the end is the same whatever the activity.
        return GameHelper.getListAvailableUnlock(family) is [_, ..] missing ? Chance.Pick(missing)
            : GameHelper.getListAvailableUpgrade(family) is [_, ..] growing ? Chance.Pick(growing)
            : GameHelper.getDataCurrent(RoleManager.instance);
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    /// <summary>
    /// The callback does nothing, but it has to be there for the start button to show.
    /// </summary>
    void IPreviewed.Preview() => init(TypeActivity.Shoot, static () => { });

    /// <summary>A free one if there is one left, otherwise for diamonds.</summary>
    private static bool TakeFishingTurn()
    {
        if (FreeTurnsLeft > 0)
        {
            GameHelper.saveCountToday(FreeCountKey, GameHelper.getCountToday(FreeCountKey) + 1);
            return true;
        }
        var price = PayConfigManager.getPayConfig(FishPrice)?.priceInDiamond ?? 0;
        if (ItemManager.instance.UseItem(ItemID.Diamond, price))
        {
            return true;
        }
        ShortfallDialog.Show(ItemID.Diamond, price);
        return false;
    }

    private void Start()
    {
        OnClose();
        m_callback?.Invoke();
    }

    private void RefreshBossRewards()
    {
        for (var boss = 0; boss < m_listRewardItem.Count; boss++)
        {
            var row = m_listRewardItem[boss];
            var prizes = BossSystem.getRewardItem(boss);
            row.Active = m_type == TypeActivity.Shoot && boss < BossSystem.instance.getRewardCount;
            // Cells are added and never removed. A row of 2 cells with 4 prizes gets two copies of
            // its first cell; if it later has 3 prizes, the fourth cell is hidden below. A row
            // therefore needs one cell from the start to copy.
            while (row.Children.Count < prizes.Count)
            {
                row.Children[0].Copy(row);
            }
            foreach (var (index, cell) in row.Children.Index())
            {
                cell.Active = index < prizes.Count;
                if (cell.Active)
                {
                    GameHelper.SetSpriteCustom(cell.Child("Icon")!.Require<Image>(), prizes[index].spriteName);
                    cell.Child("Text")!.Require<Label>().Text = $"{prizes[index].Count}";
                }
            }
        }
    }
}
