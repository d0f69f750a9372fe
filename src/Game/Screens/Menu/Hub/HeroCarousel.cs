namespace Tumbleway.Game;

/// <summary>Pages the hub through the heroes, by arrows, swipes and keys, and writes the shown hero's name board.</summary>
public sealed class HeroCarousel : Component
{
    public UIMain Hub = null!;
    public Label Name = null!;
    public Hop NameHop = null!;
    public UIPositionPoint Dots = null!;

    /// <summary>Shown for a hero who can't run yet.</summary>
    public SceneObject Lock = null!;

    public Button UnlockButton = null!;
    public Button StartButton = null!;
    public SceneObject PreviousButton = null!;
    public SceneObject NextButton = null!;

    /// <summary>Beside the price of a hero who also comes with others.</summary>
    public UIPackageHelper Pack = null!;

    /// <summary>The chosen hero as the hub opened, or who was won since.</summary>
    private int companion;

    /// <summary>The shown hero's place, from 1. The slot of the run follows it.</summary>
    public int m_roleIndex
    {
        get;
        set
        {
            field = value;
            DataController.instance.SetHeroID(value - 1);
        }
    } = 1;

    public RoleAttr m_roleAttr => RoleManager.instance.getRoleAttrsByIndex(m_roleIndex)!;

    /// <summary>The table's last hero is the rival, who never stands here.</summary>
    public static int Count => RoleManager.instance.getRoleCount() - 1;

    /// <summary>The place beside a place; the two ends meet.</summary>
    public static int Neighbour(int index, bool isNext) => (isNext ? index : index + Count - 2) % Count + 1;

    public void OnClickPreviousRole() => Turn(isNext: false);

    public void OnClickNextRole() => Turn(isNext: true);

    public void OnSlider(bool isLeft) => Turn(isNext: !isLeft);

    /// <summary>
    /// Puts the hero of that place on the stand. One's own who stands there is chosen. Whoever looks at a friend who can't run yet keeps
    /// the hero with whom they came, not the last one on the way.
    /// </summary>
    public void TurnTo(int index)
    {
        m_roleIndex = index;
        RoleManager.instance.ICurrentID = m_roleAttr.isGet() ? m_roleAttr.itemID : companion;
        UIMain.Gameplay?.CreatRole();
        UIMain.Gameplay?.PlayRoleAni(RoleAni.Select);
        PlayerControl.Instance?.characterModelCtrl?.PlayUIOpenningEffect(true, 0);
        Hub.Moods.Arrive(isSkipAnim: false);
        Hub.Refresh();
        Hub.Guide.OnRefreshTutorial();
        NameHop.Play();
    }

    /// <summary>What has to be pressed to get that hero: the arrow that leads there, or the price.</summary>
    public SceneObject WayTo(RoleAttr role)
    {
        var steps = (role.showIndex - m_roleIndex + Count) % Count;
        return steps == 0 ? UnlockButton.Owner : steps <= Count / 2 ? NextButton : PreviousButton;
    }

    public bool IsArrow(SceneObject element) => element == NextButton || element == PreviousButton;

    public void NoteCompanion() => companion = RoleManager.instance.ICurrentID;

    /// <summary>Makes the shown hero the player's choice.</summary>
    public void SaveRoleUIData()
    {
        RoleManager.instance.ICurrentID = m_roleAttr.itemID;
        NoteCompanion();
        DataController.instance.SaveGameData();
    }

    public bool iszoram() => m_roleAttr.itemID == RoleManager.FirstRoleId;

    /// <summary>Puts the shown hero on the showcase, with the chosen pet.</summary>
    public void RefreshModel()
    {
        var pets = PetManager.SharedPetManager;
        UIModelShow.instance.OrNull()?.init(m_roleAttr.Iitem, pets.getPetAttributeByItemID(pets.m_OnBoatPetId)?.Iitem);
    }

    public void Redraw()
    {
        var role = m_roleAttr;
        Name.Text = role.Iitem.NameIn(GameHelper.getRebornCount(role));
        Dots.init(m_roleIndex - 1, Count);
        Lock.Active = !role.isGet() && RoleManager.instance.curFreeRoleID != role.itemID;
        if (Lock.Active && !RoleManager.instance.hasFreeRoleID())
        {
            // It leads to the hero's card, and looks so.
            StartButton.Dress(Toll.On, GameHelper.Format("HubMeet", role.Iitem.LocalName()), ramp: "teal");
        }
        else
        {
            // On the very first screen there is nothing else that one could miss, but for a friend who has just come.
            StartButton.Dress(UIMain.IsPastFirstLesson || m_roleIndex > 1 ? Toll.Run : Toll.On, "HubStart", "play");
        }
        UnlockButton.Owner.Active = !role.isGet();
        Pack.Owner.Active = !role.isGet() && Pack.Brings(role.itemID);
        var price = PayConfigManager.getPayConfig(role.getPayConfigIDUnlock());
        UnlockButton.ShowPrice(price);
    }

    protected override void Created()
    {
        GameHelper.addTouchListener(this, () => OnSlider(isLeft: true), () => OnSlider(isLeft: false));
        Owner.Require<TouchListener>().IsCovered = () => Hub.Buttons.IsCovered;
    }

    protected override void Activated() => GameEventDispatcher.addListener(OnPetEquipChangeEvent.EVT_TAG, OnPetChanged);

    protected override void Deactivated() => GameEventDispatcher.removeListener(OnPetEquipChangeEvent.EVT_TAG, OnPetChanged);

    /// <summary>A friend who was bought from here stands beside the hero at once.</summary>
    private static void OnPetChanged(object? sender, GameEvent evt) => MenuModels.CreatePet();

    private void Turn(bool isNext)
    {
        var profile = DataController.instance;
        profile.FirstChangeRoleButtonClick = profile.SceondChangeRoleButtonClick = true;
        Hub.Guide.NoteGiftsSeen();
        TurnTo(Neighbour(m_roleIndex, isNext));
        if (m_roleAttr.isGet())
        {
            MusicManager.instance.PlayerRoleSound(m_roleIndex - 1);
        }
        else
        {
            MusicManager.instance.PlayerLockRoleSound(m_roleIndex - 1);
        }
        MusicManager.instance.PlayMotif(m_roleIndex - 1);
    }
}
