namespace Tumbleway.Game;

/// <summary>Who shall fight the duel? The player leafs through the heroes, looks at their gear, and starts.</summary>
public sealed class UITurnBased : Panel<UITurnBased>, IPreviewed
{
    public const string c_name = "UITurnBased";

    public HeroPortrait m_model = null!;
    public Label Name = null!;
    public Hop NameHop = null!;

    /// <summary>What floats round each hero, and the heads by which they are chosen: both in the order of the heroes.</summary>
    public List<SceneObject> m_listImage = [];
    public List<SceneObject> Heads = [];

    public SceneObject Lock = null!;
    public Button m_buttonBuy = null!;
    public SceneObject StartButton = null!;
    public SceneObject Club = null!;

    // What the hero wears and throws, or could.
    public Image Wings = null!;
    public Image Thrower = null!;

    private Action? m_callback;

    /// <summary>The map is shown again after a look at the gear; otherwise the hub is.</summary>
    private bool isFromMap;

    private int m_index = 1;

    public RoleAttr m_roleAttr => RoleManager.instance.getRoleAttrsByIndex(m_index)!;

    /// <param name="callback">Begins the duel.</param>
    public static void Show(Action? callback) =>
        GameHelper.ShowPanelPoor<UITurnBased>(c_name, UIManager.instance.GetTopPanelZ() + 1).init(callback);

    public void init(Action? callback)
    {
        (m_callback, isFromMap) = (callback, LevelMapUI.Current is { IsLive: true });
        initByIndex(RoleManager.instance.getRoleAttr(RoleManager.instance.ICurrentID)!.showIndex);
    }

    public void initByIndex(int index)
    {
        m_index = index;
        m_model.Show(m_roleAttr.itemID);
        Refresh();
    }

    public void Refresh()
    {
        var (role, isOwned) = (m_roleAttr, m_roleAttr.isGet());
        Name.Text = role.Iitem.NameIn(GameHelper.getRebornCount(role));
        foreach (var (hero, (charm, head)) in m_listImage.Zip(Heads).Index())
        {
            charm.Active = head.Child("Chosen")!.Active = hero == m_index - 1;
            head.Require<Group>().Grey = !RoleManager.instance.getRoleAttrsByIndex(hero + 1)!.isGet();
        }
        Club.Active = VIPManager.IsWithinReach;
        (Lock.Active, m_buttonBuy.Owner.Active, StartButton.Active) = (!isOwned, !isOwned, isOwned);
        m_buttonBuy.ShowPrice(PayConfigManager.getPayConfig(role.getPayConfigIDUnlock()));
        foreach (var (picture, gear) in new[] { (Wings, role.wingConfig), (Thrower, role.equipmentConfig) })
        {
            if (gear is not null)
            {
                GameHelper.SetSpriteCustom(picture, gear);
            }
        }
    }

    public void OnClickPre() => Turn(isNext: false);

    public void OnClickNext() => Turn(isNext: true);

    /// <param name="index">The hero's place, from 1.</param>
    public void OnClickRoleByIndex(int index)
    {
        if (index != m_index)
        {
            Choose(index);
        }
    }

    /// <summary>Starts with a hero whom the player has, and sells one whom they haven't.</summary>
    public void OnClickStartGame()
    {
        if (!m_roleAttr.isGet())
        {
            HeroSale.Unlock(m_roleAttr, Refresh);
            return;
        }
        RoleManager.instance.ICurrentID = m_roleAttr.itemID;
        DataController.instance.SetHeroID(m_index - 1);
        DataController.instance.SaveGameData();
        RunStart.NotePress(m_roleAttr.itemID);
        OnClose();
        LevelMapUI.Hide();
        UIMain.Hide();
        m_callback?.Invoke();
    }

    public void OnClickWing() => Visit(closed => UIWing.Show(m_roleAttr.wingConfig?.Iitem.itemId ?? (int)ItemIDCustom.Wing, closed));

    public void OnClickEquipment() => Visit(closed => EquipmentUI.Show(closed, m_roleAttr.equipmentConfig as EquipmentConfig));

    public void OnClickVIP() => UIVIP.Show();

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => init(null);

    protected override void Created()
    {
        base.Created();
        GameHelper.addTouchListener(this, OnClickPre, OnClickNext);
    }

    protected override void Activated() => GameHelper.addListenerLevel(OnLevel);

    protected override void Deactivated() => GameHelper.removeListenerLevel(OnLevel);

    private void OnLevel(int itemID) => Refresh();

    private void Turn(bool isNext) => Choose(HeroCarousel.Neighbour(m_index, isNext));

    private void Choose(int index)
    {
        initByIndex(index);
        NameHop.Play();
        MusicManager.instance.PlayMotif(m_index - 1);
    }

    private void Visit(Action<CallBack_Void> show)
    {
        var (callback, hero, wasOnMap) = (m_callback, m_index, isFromMap);
        OnClose();
        LevelMapUI.Hide();
        UIMain.Hide();
        show(() =>
        {
            UIModelShow.Hide();
            if (wasOnMap)
            {
                UIMapManager.instance.ShowMap();
            }
            else
            {
                UIMain.ShowAgain();
            }
            Show(callback);
            instance!.initByIndex(hero);
        });
    }
}
