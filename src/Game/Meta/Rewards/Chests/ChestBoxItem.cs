namespace Tumbleway.Game;

/// <summary>A place for a chest from the road, with the one thing that can be done about it now.</summary>
public sealed class ChestBoxItem : Component
{
    private const int AnyReward = 0;

    public SceneObject Chest = null!;
    public SceneObject UnobtainedIcon = null!;
    public SceneObject Shine = null!;
    public SceneObject lockBtn = null!;
    public SceneObject timeBg = null!;
    public Label txt_timecountdown = null!;

    /// <summary>Sets the clock for the chest that is next. The very first one opens at once.</summary>
    public Button OpenBoxBtn = null!;

    public SceneObject OpenBoxGetRewardBtn = null!;

    /// <summary>Opens it at once.</summary>
    public Button BtnVieoGetReward = null!;

    /// <summary>
    /// Brings a chest. The video was its wait. It stands on the last place, as prizes are shown over the middle one, where a child may tap on.
    /// </summary>
    public Button AddBoxBtn = null!;

    private int place;

    private static ChestBoxManager Manager => ChestBoxManager.instance;
    private static bool MayAdd => ChestBoxManager.isFirstTutorialOpenBoxEnd && GameHelper.chestboxInGameCount < ChestBoxManager.MostFound;
    private BoxInGameitem Slot => Manager._BoxInGameList[place];

    /// <summary>Hours, minutes and seconds.</summary>
    public static string GetHMS(int seconds) => (seconds < 3600 ? "" : $"{seconds / 3600}:") + $"{seconds / 60 % 60:D2}:{seconds % 60:D2}";

    public void InitGameBox(int index)
    {
        place = index;
        Refersh();
    }

    public void Refersh()
    {
        var (status, isNext, isReady) = (Slot.boxStatus, place == 0, Slot.IsReady);
        var isUnlocking = status == BoxStatus.Unlocking && !isReady;
        Chest.Active = status != BoxStatus.Empty;
        UnobtainedIcon.Active = status == BoxStatus.Empty;
        lockBtn.Active = status == BoxStatus.Locked && !isNext;
        OpenBoxBtn.Owner.Active = status == BoxStatus.Locked && isNext;
        OpenBoxGetRewardBtn.Active = Shine.Active = isReady;
        BtnVieoGetReward.Owner.Active = isUnlocking;
        AddBoxBtn.Owner.Active = MayAdd && place == ChestBoxManager.MostFound - 1;
        timeBg.Active = isUnlocking;
        txt_timecountdown.Text = GetHMS(Slot.SecondsLeft);
        if (!ChestBoxManager.isFirstTutorialOpenBoxEnd)
        {
            OpenBoxBtn.Dress(Toll.Gift, "ChestOpen");
        }
        else if (OpenBoxBtn.Owner.Active)
        {
            OpenBoxBtn.Dress(Toll.Gift, GameHelper.Format("ChestOpensIn", Slot.SecondsLeft / 60), "clock", "teal");
        }
        if (isUnlocking)
        {
            BtnVieoGetReward.OfferVideo(UniversalVideoManager.isAdsOpen(AnyReward), "ChestNow");
        }
        if (AddBoxBtn.Owner.Active)
        {
            AddBoxBtn.OfferVideo(UniversalVideoManager.isAdsOpen(AnyReward), "ChestAdd");
        }
    }

    public void OnClickOpenBoxBtn()
    {
        if (!ChestBoxManager.isFirstTutorialOpenBoxEnd)
        {
            GetReward(Slot);
            return;
        }
        Slot.BeginUnlocking();
        MusicManager.PlayOneShotUI("hint");
        ChestBoxPanel.instance?.Tell("ChestWaits");
        Refersh();
    }

    public void onclickfree()
    {
        if (Slot.IsReady)
        {
            GetReward(Slot);
        }
    }

    public void onclickVideoGetReward()
    {
        var slot = Slot;
        UniversalVideoManager.PlayVideo(AnyReward, 0, 0, wasWatched =>
        {
            // It may have become ready, and been opened, behind the card.
            if (wasWatched && slot.boxStatus == BoxStatus.Unlocking)
            {
                GetReward(slot);
            }
        });
    }

    public void OnclickAddBoxBtn()
    {
        if (!MayAdd)
        {
            return;
        }
        UniversalVideoManager.PlayVideo(AnyReward, 0, 0, wasWatched =>
        {
            if (wasWatched && MayAdd)
            {
                Manager.AddReady();
                MusicManager.instance.PlayBoxDropSound();
            }
            ChestBoxPanel.instance!.Refresh();
        });
    }

    public void OnclickLockBtn() => GameHelper.ShowRefusal("KeyBoxLockTip");

    private static void GetReward(BoxInGameitem slot)
    {
        var prizes = Manager.Open(slot);
        ChestBoxPanel.instance!.Refresh();
        ShowOpenBoxPanel.Show(prizes, ChestBoxPanel.instance.Refresh);
    }
}
