namespace Tumbleway.Game;

/// <summary>The title: the player's heroes run on the Great Spool, and a press leads to the hub.</summary>
public sealed class SelectModelUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "SelectModelUI";

    public SceneObject setupPanel = null!;
    public Toggle MusicSwitch = null!;

    /// <summary>Shown while the sound is off.</summary>
    public SceneObject MuteMusicFlag = null!;

    public ModelView World = null!;

    /// <summary>To the gifts of the first days, until all were taken.</summary>
    public SceneObject SignButton = null!;

    public SceneObject SignPoint = null!;

    public SceneObject EggsButton = null!;

    /// <summary>To the star wheel, while it has a prize.</summary>
    public SceneObject WheelButton = null!;

    public SceneObject CardsButton = null!;

    /// <summary>To the leaderboard, once there is a run to compare.</summary>
    public SceneObject RankButton = null!;

    public SceneObject RankPoint = null!;

    public SceneObject ClubButton = null!;

    /// <summary>To the special activities, while there are any.</summary>
    public SceneObject ActivityBtn = null!;

    /// <summary>To the code box, in editions that take codes.</summary>
    public SceneObject m_exchangeBtn = null!;

    /// <summary>A code has been asked for here: a pack that comes now brings its contents along.</summary>
    private bool m_isCode;

    /// <summary>A member hasn't collected the day's gift yet.</summary>
    public SceneObject CollectVIP = null!;

    public static SelectModelUI? s_instance { get; private set; }

    public static void Show()
    {
        GameHelper.ShowPanelPoor<SelectModelUI>(c_name).Refresh();
        PetRefund.Offer();
        MusicManager.instance.PlayMenuBGM();
    }

    public void Refresh()
    {
        MuteMusicFlag.Active = !MusicManager.isMusic;
        MusicSwitch.SetQuietly(MusicManager.isMusic);
        RefreshSignBtn();
        ActivityBtn.Active = DataController.isOpenActivity;
        m_exchangeBtn.Active = DataController.isOpenRedeemCode;
        RankButton.Active = UIMain.IsPastFirstLesson && DataController.instance.HighBestScore > 0;
        RankPoint.Active = RankPrizes.IsDue;
        ClubButton.Active = UIMain.IsPastFirstLesson && VIPManager.IsWithinReach;
        CollectVIP.Active = UIVIP.HasGift;
        EggsButton.Active = UIMain.IsPastFirstLesson && Unfolding.Has("Eggs");
        CardsButton.Active = UIMain.IsPastFirstLesson && Unfolding.Has("Cards") && UIGuessManager.instance.IsFound(UIGuessManager.CardStall);
        WheelButton.Active = UIMain.IsPastFirstLesson && Unfolding.Has("StarWheel")
            && UIBigWheelManager.instance.IsOpen(UIBigWheelManager.StarWheelStall);
    }

    public void RefreshSignBtn()
    {
        SignButton.Active = UIMain.IsPastFirstLesson && Unfolding.Has("SignIn") && SevenDayRewardUI.IsOpen;
        SignPoint.Active = SevenDayRewardUI.IsDue;
    }

    public void OnClickSign() => SevenDayRewardUI.Show(RefreshSignBtn);

    /// <summary>The big button: on to the hub.</summary>
    public void OnClickAvantrue()
    {
        DataController.instance.MainStartButtonClickTimes++;
        MusicManager.instance.PlayAudioNew("SelectModeStartBtn");
        GameHelper.HidePanelPoor(c_name);
        StartGame();
    }

    public void StartGame()
    {
        UIMain.Show(true, UIMain.ChosenHero, RoleAni.Select, true, false, false);
        if (GroundManager.instance is { } road && road.curGround is not { IsLive: true })
        {
            // A run that ended at the title has taken its road with it.
            UIMain.Gameplay?.InitNormalGround();
        }
        PackagePushManage.Show(TypePos.CoverToHub);
        MusicManager.instance.PlayMenuBGM();
    }

    public void OnSetupButtonClick() => setupPanel.Active = !setupPanel.Active;

    public void OnClickMusic()
    {
        MusicManager.instance.Toogle();
        Refresh();
    }

    public void ShowHelp() => UIHelp.Show();

    public void OnVIP() => UIVIP.Show(callback: Refresh);

    public void ShowGameCenter() => UIActivity.Show();

    public void OnClickInputCode()
    {
        m_isCode = true;
        UIInputCode.Show();
    }

    public void OnClickRank() => UIRank.Show(false, true, Refresh);

    public void OnClickCards() => GuessBeginPanel.Show();

    public void onClickWheels() => UIBigWheelMainPanel.Show();

    public void OnClickOpenEgg() => OpenEggUI.Show(OpenEggParam.Luma, -1);

    /// <summary>The back key: first out of the settings, then out of the game, if the player means it.</summary>
    public void OnClose()
    {
        if (setupPanel.Active)
        {
            setupPanel.Active = false;
        }
        else
        {
            ExitUI.Show();
        }
    }

    void IPreviewed.Preview()
    {
        Unfolding.ShowAll();
        Refresh();
        World.Stage.GetInChildren<SpoolRunners>()?.LineUp([.. RoleManager.instance.Roles.Select(role => role.itemID)]);
    }

    protected override void Created()
    {
        base.Created();
        s_instance = this;
    }

    protected override void Activated()
    {
        // Nothing leaves the computer, so there is nothing more to agree to.
        DataController.instance.HasClickPrivacy = true;
        setupPanel.Active = m_isCode = false;
        GameHelper.addListenerCount(OnItemCountChangeEvent);
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnItemCountChangeEvent);

    private void OnItemCountChangeEvent(int itemId)
    {
        if (m_isCode && ItemManager.instance.GetItem(itemId) is { tag: ModelFamily.Package, Count: 1 })
        {
            PackageManager.instance.getPackConfigByItemID(itemId)?.dealInputCode();
        }
    }
}
