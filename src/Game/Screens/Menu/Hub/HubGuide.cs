namespace Tumbleway.Game;

/// <summary>
/// The hand that leads to the best next thing in the hub: a gift that is ready, the first friend, or else the first door that calls for it.
/// </summary>
public sealed class HubGuide : Component
{
    /// <summary>The first step is behind the player.</summary>
    public const int UpgradesFound = 1;

    private const string StepKey = "UIMainTutorialState";
    private const string GuideDueKey = "UIMain_guid_first_time";
    private const string PassedKey = "HubHandPassed";

    /// <summary>Who has walked past the hand so often doesn't want to go there.</summary>
    private const int MostHints = 3;

    /// <summary>By then the buttons have come, and the hand with them.</summary>
    private const float WordsDelay = 1.5f;

    public TutorialPointer _pointer = null!;
    public GuidManager? m_guid;

    public HubDoors Doors = null!;

    /// <summary>The step that is due; it only ever rises.</summary>
    public static int TutorialState
    {
        get => PlayerUtils.GetInt(StepKey);
        set => PlayerUtils.Save(StepKey, Math.Max(value, TutorialState));
    }

    public UIMain Hub = null!;

    public bool isTutorialIng { get; private set; }

    /// <summary>A gift opens over the hub: the hand is away until <see cref="ComeBack"/>.</summary>
    public static void StepAside()
    {
        if (UIMain.instance.OrNull() is { IsLive: true } hub)
        {
            hub.Guide.OnSetTutorialPet(false);
        }
    }

    public static void ComeBack()
    {
        if (UIMain.instance.OrNull() is { IsLive: true } hub)
        {
            hub.Guide.OnRefreshTutorial();
        }
    }

    public static bool IsRefused(string hint) => PlayerUtils.GetInt(PassedKey + hint) >= MostHints;

    /// <summary>The hub has opened: tells in words what the hand points at, and counts how often it has done so.</summary>
    public void Arrive()
    {
        OnRefreshTutorial();
        if (Next() is not { } next)
        {
            return;
        }
        var passed = PassedKey + next.Hint;
        PlayerUtils.Save(passed, PlayerUtils.GetInt(passed) + 1);
        this.CallAfter(WordsDelay, Tell);
    }

    /// <summary>Says what the hand points at.</summary>
    private void Tell()
    {
        if (!_pointer.IsVisible || Doors.HasOpenTray || UIManager.instance.GetTopPanel() != Owner)
        {
            return;
        }
        if (Next() is { Friend: { } friend })
        {
            UIManager.instance.ShowNews(GameHelper.Format("HubFriendWaits", GameHelper.GetStrByCHS(friend.Iitem.name)), friend.smallLogo);
        }
        else if (Next() is { IsGift: true })
        {
            UIManager.instance.ShowNews(GameHelper.GetStrByKey("HubGiftWaits"), "gift");
        }
    }

    public void OnRefreshTutorial()
    {
        HideUiPointer();
        var next = Next();
        isTutorialIng = next is not null;
        _pointer.LeadsToGift = next is { IsGift: true };
        if (next is { Target: var target })
        {
            ShowUiPointer(target);
            OnSetTutorialPet(true);
        }
    }

    public void ShowUiPointer(SceneObject element) => _pointer.ShowPointerBeside(element);

    public void HideUiPointer() => _pointer.Hide();

    public void initGuid()
    {
        if (PlayerUtils.GetInt(GuideDueKey, 1) == 1)
        {
            m_guid?.ShowNextStep();
        }
    }

    private (string Hint, SceneObject Target, bool IsGift, RoleAttr? Friend)? Next()
    {
        var door = Doors.NextForHand();
        if (door is not { Door.HasGift: true } && !Doors.HasOpenTray && HeroSale.FirstFriend is { } friend && !IsRefused(nameof(friend)))
        {
            return (nameof(friend), Hub.Carousel.WayTo(friend), IsGift: false, friend);
        }
        return door is var (found, step) ? (found.Owner.Name, step, found.HasGift, null) : null;
    }

    /// <summary>Panels that open over the hub put the hand away meanwhile.</summary>
    public void OnSetTutorialPet(bool isShow)
    {
        _pointer.Owner.Active = isShow;
        if (isShow)
        {
            MusicManager.instance.PlayAudioNew("TutorialPetBtn");
        }
    }
}
