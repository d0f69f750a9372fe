namespace Tumbleway.Game;

/// <summary>Decides whether the hero shown in the hub may run, and sells or lends one who may not.</summary>
public sealed class HeroSale : Component
{
    public UIMain Hub = null!;

    /// <summary>Falls when the shown hero joins the team or gains a level.</summary>
    public Confetti Celebration = null!;

    private CallBack_Void? start;

    /// <summary>A hero who could join now and should not be passed by: one whose pieces are all there, or the very first friend.</summary>
    public static RoleAttr? FirstFriend =>
        Heroes.FirstOrDefault(static role => (IsAlone || role.isUseFragment) && GameHelper.isUnlockDontPay(role));

    /// <summary>The player has no friend yet, and saves up for one.</summary>
    public static bool IsAlone => Heroes.Count(static role => role.isGet()) == 1;

    /// <summary>Whoever has let the friend be is reminded of them tomorrow at the earliest.</summary>
    public static bool IsFriendRefused => UnaskedOffers.WasRefusedToday(UIMainBuyRole.c_name);

    /// <summary>Who runs when the player doesn't want the hero on offer: the one chosen last.</summary>
    public static RoleAttr OwnHero => DataController.instance.CurrentRole is { } chosen && chosen.isGet()
        ? chosen
        : RoleManager.instance.Roles.First(static role => role.isGet());

    /// <summary>The hero who stands in the hub, or one's own while that is a friend who can't run yet.</summary>
    public static RoleAttr Runner => UIMain.instance.OrNull()?.Carousel.m_roleAttr is { } shown && shown.isGet() ? shown : OwnHero;

    private static IEnumerable<RoleAttr> Heroes => RoleManager.instance.Roles.Take(HeroCarousel.Count);

    private RoleAttr Shown => Hub.Carousel.m_roleAttr;

    /// <summary>Charges a hero's price and grants the hero, or offers what is missing. A hero who is earned is shown the way to.</summary>
    /// <param name="bought">Called only after a purchase.</param>
    public static void Unlock(RoleAttr role, Action? bought = null)
    {
        if (role.isGet())
        {
            return;
        }

        if (role.isUseFragment && !GameHelper.isUnlockDontPay(role))
        {
            UIMainFragment.Show(role, bought);
        }
        else if (!role.isUseFragment && EarnedHero.Of(role) is { } earned)
        {
            earned.Show(null);
        }
        else
        {
            GameHelper.AskAndPay(role, DealReason.Unlock, paid =>
            {
                if (paid)
                {
                    bought?.Invoke();
                }
            });
        }
    }

    public static bool CheckRoleModel(int itemID)
    {
        var item = ItemManager.instance.GetItem(itemID);
        if (item.tag != "role" || DataController.HasModel(ItemIDCustom.Role1, itemID))
        {
            return true;
        }

        BriscoLog.Error("提示下载人物");
        UIManager.instance.Tips.ShowRefusal(GameHelper.Format("HubHeroMissing", item.LocalName()));
        return false;
    }

    /// <summary>Calls back if the shown hero may run. Otherwise it offers the hero, or turns to the one who is on trial.</summary>
    public void checkRoleAvailable(CallBack_Void call)
    {
        var roles = RoleManager.instance;
        start = call;
        if (Shown.isGet() || Shown.itemID == roles.curFreeRoleID)
        {
            if (CheckRoleModel(Shown.itemID))
            {
                Hub.Carousel.SaveRoleUIData();
                call();
            }
        }
        else if (roles.hasFreeRoleID() && roles.getRoleAttrsByItemID(roles.curFreeRoleID) is { } onTrial)
        {
            Hub.Carousel.TurnTo(onTrial.showIndex);
        }
        else if (Shown.isUseFragment)
        {
            // One card tells all of them, whichever button was pressed.
            UIMainFragment.Show(Shown);
        }
        else
        {
            UIMainBuyRole.Show(Shown, UIMainBuyRole.PriceText(Shown), callback_buyRole, runOn: RunWithOwnHero);
        }
    }

    /// <summary>Who pressed start wants to run.</summary>
    public void RunWithOwnHero()
    {
        NoteNo();
        TurnToOwnHero();
        if (start is { } call)
        {
            checkRoleAvailable(call);
        }
    }

    /// <summary>For what doesn't concern the shown hero. One on trial may come along.</summary>
    public void TurnToOwnHero()
    {
        if (!Shown.isGet() && Shown.itemID != RoleManager.instance.curFreeRoleID)
        {
            Hub.Carousel.TurnTo(OwnHero.showIndex);
        }
        UIMainBuyRole.Hide();
    }

    public void callback_buyRole(bool isOK)
    {
        if (Shown.isGet())
        {
            UIMainBuyRole.Hide();
        }
        else if (isOK && EarnedHero.Of(Shown) is { } earned)
        {
            UIMainBuyRole.Hide();
            earned.Show(null);
        }
        else if (isOK)
        {
            GameHelper.dealPay(Shown, DealReason.Unlock, ClosePromptIfPaid);
        }
        else
        {
            // The friend stays on the stage: whoever only looks changes nobody.
            NoteNo();
            UIMainBuyRole.Hide();
        }
    }

    public void OnClickUnlock() => Unlock(Shown);

    /// <summary>Completes a free trial of the shown hero.</summary>
    public void OnResult(bool isSuc)
    {
        if (isSuc)
        {
            GameHelper.ShowAlertTipStright(GameHelper.Format("HubTrialBegins", Shown.Iitem.LocalName()));
            RoleManager.instance.curFreeRoleID = Shown.itemID;
            Shown.FreeUseCountRecord--;
            Hub.Refresh();
        }
    }

    public void OnItemUpgradeEvent(int itemID)
    {
        if (itemID != Shown.itemID)
        {
            return;
        }

        if (RoleManager.instance.curFreeRoleID == itemID)
        {
            RoleManager.instance.curFreeRoleID = 0;
        }
        Hub.Carousel.SaveRoleUIData();
        Hub.Refresh();
        Hub.Guide.OnRefreshTutorial();
        this.RestartRoutine(Celebrate(itemID));
    }

    protected override void Activated() => GameHelper.addListenerLevel(OnItemUpgradeEvent);

    protected override void Deactivated() => GameHelper.removeListenerLevel(OnItemUpgradeEvent);

    private void NoteNo()
    {
        if (Shown == FirstFriend)
        {
            UnaskedOffers.NoteNo(UIMainBuyRole.c_name);
        }
    }

    private IEnumerator<Wait> Celebrate(int itemID)
    {
        MusicManager.instance.PlayFanfare(itemID - RoleManager.FirstRoleId);

        // A new friend's party opens in this step.
        yield return Wait.Step;
        yield return Wait.Until(() => !UIUnlocked.IsShown);
        MusicManager.instance.PlayUpgradeRole(itemID - RoleManager.FirstRoleId);
        UIMain.Gameplay?.PlayRoleAni(RoleAni.Upgrade);
        Celebration.Play();
    }

    private static void ClosePromptIfPaid(bool paid)
    {
        if (paid)
        {
            UIMainBuyRole.Hide();
        }
    }
}
