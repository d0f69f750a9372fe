namespace Tumbleway.Game;

/// <summary>Shows the thrower that a press changes to, or offers if it is not owned.</summary>
public sealed class GameRunEquipmentSwitchingButton : Component
{
    private const int Choices = 2;

    public Image m_imageNext = null!;

    private List<IPayData>? m_listUnlock;

    public IPayData? m_payDataNext { get; private set; }

    private static int Worn => GameDataManager.getVali(G_DataType.Weapon_Id);

    /// <summary>Keeps the worn thrower and one other; a player with fewer is shown one to buy.</summary>
    /// <param name="list">The owned throwers; null hides the button.</param>
    public void Show(List<IPayData>? list)
    {
        Owner.Active = list is not null;
        m_listUnlock = list;
        if (list is not null)
        {
            list.AddRange(GameHelper.getListAvailableUnlock(EquipmentManage.instance).Take(Choices - list.Count));
            if (list.Count > Choices)
            {
                m_listUnlock = [.. list.Where(IsOther).Take(1), .. list.Where(static data => !IsOther(data)).Take(1)];
            }
        }
        init();
        RefreshImage();
    }

    public void init()
    {
        if (m_listUnlock is { } choices)
        {
            m_payDataNext = Worn == GameDataManager.NoneChosen ? null : choices.Find(IsOther);
        }
    }

    public void Refresh() => RefreshImage();

    public void RefreshImage()
    {
        if (m_payDataNext is { } next)
        {
            GameHelper.SetSpriteCustom(m_imageNext, next);
        }
    }

    public void OnClickSwicthing()
    {
        if (!LTUIInterface.instance.IsGameRunState() || m_payDataNext is not { } next)
        {
            return;
        }
        if (next.isGet())
        {
            Game_EquipmentProperty.SaveAndAnnounce();
            init();
            RefreshImage();
        }
        else
        {
            buy(next);
        }
    }

    public void game_Hide(int id)
    {
        GameRunEquipmentUI.s_isShowStrenthID = id;
        Game_EquipmentProperty.SaveAndAnnounce();
        Show(null);
    }

    private static bool IsOther(IPayData data) => data.Iitem.itemId != Worn;

    /// <summary>The run waits while the offer is open. A purchase closes it.</summary>
    private static void buy(IPayData next) => GameRunUI.instance?.Pause(() => UIStrenthen.Show(next, PayPosCustom.AUTO, isBought =>
    {
        if (isBought)
        {
            UIStrenthen.Hide();
        }
        else
        {
            RunPause.ResumeAfterFade(withMusic: false);
        }
    }));
}
