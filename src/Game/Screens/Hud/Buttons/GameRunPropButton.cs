namespace Tumbleway.Game;

/// <summary>Uses one of the props that the player carries, or offers more, and shows how long the power-up lasts.</summary>
public sealed class GameRunPropButton : CountdownButton
{
    [Names<LangVersionItem>] private const string Refused = "道具暂时不可用！";

    /// <summary>For so long an empty power offers more of itself; then the button goes.</summary>
    private const float OfferSeconds = 5;

    private const float LastSeconds = 3;

    [Names<Item>] public int m_itemID;
    public Label Stock = null!;

    /// <summary>The model that flies here when the power-up was found on the road; none for what can't be found.</summary>
    public Template? Loot;

    /// <summary>Takes the stock's place when it is empty.</summary>
    public PriceTag Offer = null!;

    public Item m_item => ItemManager.instance.GetItem(m_itemID);

    private LootFlight? loot;
    private float offeredUntil;
    private bool wasRunning;

    /// <summary>The player's own press starts the power-up.</summary>
    public bool IsUsing { get; private set; }

    /// <summary>An empty one has no place on the road, but for the moment when the player has just seen what it does.</summary>
    public override Seating Seating => m_time > 0 ? Seating.Status : SeatingAfterwards;

    public override Seating SeatingAfterwards =>
        Gameplay is { } run && (run.isFly() || run.isChangeToMecha()) ? Seating.None
        : IsIdleForce ? Seating.None
        : IsIdleInSky ? Seating.None
        : Type == TypeProp.Clear && SkillManager.Instance is { Shows.IsStrikeAhead: true } ? Seating.None
        : m_item.Count > 0 ? Seating.Thumb
        : Clock.Time < offeredUntil ? Seating.Offer
        : Seating.None;

    /// <summary>The player knows it and has none.</summary>
    public bool IsMissed => m_item.Count < 1 && Owner.Get<Debut>()?.IsOver != false;

    private static UIInterface? Gameplay => LTUIInterface.instance.mInf;

    /// <summary>Nobody shops in the middle of a fight or a race, without the price, or after a no.</summary>
    private static bool MayOffer =>
        !DataController.IsRace && LevelModelManager.Instance is not { IsEnemyLevel: true }
        && GameHelper.s_itemDiamond.Count >= UIGamePropBuy.LeastDiamonds && !UnaskedOffers.WasRefusedToday(UIGamePropBuy.c_name);

    private TypeProp Type => (TypeProp)m_itemID;

    /// <summary>On a rainbow high above the road nothing is in the way, so only what helps with coins is of any use.</summary>
    private bool IsIdleInSky =>
        Type is TypeProp.Fly or TypeProp.Shield or TypeProp.Clear && PlayerControl.Instance is { character.isFlyReward: true };

    private bool IsIdleForce => Type == TypeProp.Double && SkillManager.Instance is not { IsDoubleAttackOfUse: true };

    private GameRunPropUI Bar => field ??= Owner.GetInParents<GameRunPropUI>()!;
    private float Duration => RoleManager.instance.GetRolePropAttrByRoleId(GameDataManager.getCurrentRoleId(), Type).CurDurTime;

    /// <summary>Why the prop can't be used now, if there is a reason.</summary>
    [Names<LangVersionItem>]
    private string? Objection =>
        GameDataManager.getVali(G_DataType.Tutorial) == 1 ? "道具暂时不可用"
        : m_time > 0 ? "道具正在恢复中！"
        : Gameplay?.isFly() == true || IsIdleInSky ? "飞行中，请稍后再试!"
        : Gameplay?.isChangeToMecha() == true ? "机甲变身中，请稍后再试!"
        : IsIdleForce ? Refused
        : null;

    public void init()
    {
        (wasRunning, offeredUntil) = (false, 0);

        // A hero may be born with a bubble, and have lost it in the lessons.
        Count(Type == TypeProp.Shield && PlayerControl.Instance is { } hero ? hero.skillControl.Shield.TimeLeft : 0);
    }

    public void ShowProp(float time)
    {
        Count(time);
        ShowDoubleMarker(true);
    }

    /// <summary>Lets the model of what the hero has found fly here.</summary>
    public void Catch()
    {
        loot = loot.OrNull() ?? Loot?.Copy(Camera.Main?.Owner).Require<LootFlight>();
        loot?.FlyTo(Owner);
    }

    /// <summary>Offers more of itself, alone.</summary>
    public void BeginOffer()
    {
        if (MayOffer && IsMissed)
        {
            Bar.EndOffers();
            offeredUntil = Clock.Time + OfferSeconds;
            RefreshOffer();
        }
    }

    public void EndOffer() => offeredUntil = 0;

    public void HideProp()
    {
        Count(0);
        ShowDoubleMarker(false);
    }

    public void OnClickProp()
    {
        if (Bar.IsInLesson)
        {
            Bar.SetBackSibling();
            TryUse();
        }
        else if (LTUIInterface.instance.IsGameRunState())
        {
            UseOrOffer();
        }
    }

    public void UseProp(int itemId)
    {
        if (itemId == m_itemID)
        {
            OnClickProp();
        }
    }

    protected override void RefreshCountdown()
    {
        base.RefreshCountdown();

        // They would stick out under the clock.
        RefreshOffer();
        Stock.Owner.Parent!.Active = m_item.Count > 0 && m_time <= 0;
        var isEnding = m_time is > 0 and <= LastSeconds;
        m_imageCD.Ramp = isEnding ? "coral" : "";
        if (isEnding && MathF.Ceiling(m_time) < MathF.Ceiling(m_time + Clock.Delta))
        {
            Owner.Get<Hop>()?.Play();
        }
        if (wasRunning && m_time == 0)
        {
            BeginOffer();
        }
        wasRunning = m_time > 0;
    }

    protected override void Activated()
    {
        GameHelper.addListenerCount(RefreshStock);
        RefreshStock(m_itemID);
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(RefreshStock);

    private void UseOrOffer()
    {
        if (Objection is { } objection)
        {
            Refuse(objection);
        }
        else if (m_item.Count < 1)
        {
            GameRunUI.instance?.Pause(() => UIGamePropBuy.Show(m_item, AfterOffer));
        }
        else if (TryUse())
        {
            DataController.instance.AchievementMgr?.UpdateAchieve(AchievementType.UseProperty, m_itemID, 1);
        }
    }

    private void AfterOffer(bool wasBought)
    {
        if (!wasBought)
        {
            GameRunUI.instance?.EndOffers();
        }
        RunPause.ResumeAfterFade(withMusic: false, wasBought ? OnClickProp : null);
    }

    private bool TryUse()
    {
        IsUsing = true;
        var isAccepted = Gameplay?.UseProp(Type, Duration) == true;
        IsUsing = false;
        if (!isAccepted)
        {
            Refuse(Refused);
            return false;
        }
        if (Owner.Get<Debut>()?.TakeTreat() != true)
        {
            ItemManager.instance.UseItem(m_itemID, 1);
            GameDataManager.addCostItem(m_itemID, 1);
        }
        Owner.Get<Hop>()?.Play();
        return true;
    }

    private void Refuse(string reason)
    {
        Owner.Get<HeadShake>()?.Play();
        GameHelper.ShowRefusal(reason);
    }

    /// <summary>A power that has run out and isn't offered goes without a price, which nobody could press in time.</summary>
    private void RefreshOffer() => Offer.Owner.Active = m_item.Count < 1 && m_time <= 0 && Clock.Time < offeredUntil;

    private void RefreshStock(int itemId)
    {
        if (itemId == m_itemID)
        {
            Stock.SetNumber(m_item.Count, "×");
            Offer.Show(m_item.price);
            RefreshCountdown();
        }
    }

    private void ShowDoubleMarker(bool isShown)
    {
        if (Type == TypeProp.Double)
        {
            Bar.ShowDouble(isShown);
        }
    }
}
