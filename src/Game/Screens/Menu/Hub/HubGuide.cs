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

    /// <summary>Under these it is saved how often the hand was passed by.</summary>
    private const string FriendHint = "friend";
    private const string PrizeHint = "prize";

    /// <summary>Who has walked past the hand so often doesn't want to go there.</summary>
    private const int MostHints = 3;

    /// <summary>By then the buttons have come, and nobody has wondered yet why the hand points there.</summary>
    private const float WordsDelay = 0.5f;

    /// <summary>Then the first words have been read.</summary>
    private const float NextWordsDelay = 5;

    public TutorialPointer _pointer = null!;
    public GuidManager? m_guid;

    public HubDoors Doors = null!;
    public UIMain Hub = null!;

    /// <summary>
    /// The keys begin at a new gift once, and then at Start. A level or a duel builds the hub anew, but brings no news of old gifts.
    /// </summary>
    private static List<string> seenGifts = [];

    private Button? newGift;

    /// <summary>What the hand of this arrival, which may have been its last, points at.</summary>
    private Hint? told;

    /// <summary>Something lay over the hub as it wanted to speak.</summary>
    private bool owesWords;

    static HubGuide() => World.WasReset += static () => seenGifts = [];

    /// <summary>The step that is due; it only ever rises.</summary>
    public static int TutorialState
    {
        get => PlayerUtils.GetInt(StepKey);
        set => PlayerUtils.Save(StepKey, Math.Max(value, TutorialState));
    }

    public bool isTutorialIng { get; private set; }

    private bool IsInView => !Doors.HasOpenTray && UIManager.instance.GetTopPanel() == Owner;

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

    /// <summary>A hand points there once more.</summary>
    public static void NoteHint(string hint) => PlayerUtils.Save(PassedKey + hint, PlayerUtils.GetInt(PassedKey + hint) + 1);

    /// <summary>The hub has opened: tells in words what is new and what the hand points at, and counts how often it has done so.</summary>
    public void Arrive()
    {
        OnRefreshTutorial();
        this.CancelCall(nameof(TellMore));
        told = Next();
        TellSoon();
        if (told is { Name: var name })
        {
            NoteHint(name);
        }
    }

    private void TellSoon()
    {
        owesWords = false;
        this.CancelCall(nameof(Tell));
        this.CallAfter(WordsDelay, Tell);
    }

    /// <summary>Greets on a new day, and says what the hand points at; of a gift only once.</summary>
    private void Tell()
    {
        owesWords = !IsInView;
        if (owesWords || Awaits(Tell))
        {
            return;
        }
        var greeting = DayGreeting.Take();
        var isNew = greeting is not null || !seenGifts.Contains(told?.Name ?? "");
        var (words, picture) = _pointer.IsVisible && isNew && told?.News is { } news ? news : ("", "calendar");
        var lines = string.Join('\n', new[] { greeting, words }.Where(static line => !string.IsNullOrEmpty(line)));
        if (lines != "")
        {
            UIManager.instance.Tips.ShowNews(lines, picture, words == "" ? null : told!.Lead);
        }
        if (greeting is not null)
        {
            this.CallAfter(NextWordsDelay, TellMore);
        }
    }

    private void TellMore()
    {
        if (IsInView && !Awaits(TellMore) && DayGreeting.News is var (words, picture))
        {
            UIManager.instance.Tips.ShowNews(words, picture, () => Doors.Enter("Goals"));
        }
    }

    /// <summary>While prizes are looked at, words come after them.</summary>
    private bool Awaits(Action tell)
    {
        var isAwaited = UIManager.instance.Prizes.SecondsLeft > 0 || UIManager.instance.Prizes.IsShown;
        if (isAwaited)
        {
            this.CallAfter(WordsDelay, tell);
        }
        return isAwaited;
    }

    /// <summary>A screen over the hub has closed. What the hand pointed at may have been taken there.</summary>
    public void GainFocus()
    {
        if (_pointer.IsVisible)
        {
            Doors.Redraw();
            if (Next()?.Target != TutorialPointer.Target)
            {
                OnRefreshTutorial();
            }
        }
        if (owesWords)
        {
            told = Next();
            TellSoon();
        }
    }

    public void OnRefreshTutorial()
    {
        HideUiPointer();
        var next = Next();
        isTutorialIng = next is not null;
        newGift?.Tell(Toll.Free);
        newGift = !Doors.HasOpenTray && next is { IsGift: true, Name: var gift } && !seenGifts.Contains(gift) ? next.Target.Get<Button>() : null;
        newGift?.Tell(Toll.Gift);
        if (next is not null)
        {
            ShowUiPointer(next.Target);
            OnSetTutorialPet(true);
        }
    }

    /// <summary>Above the hero's arrows stands a gift that the hand doesn't mean, and below the record the hub speaks.</summary>
    public void ShowUiPointer(SceneObject element) =>
        _pointer.ShowPointerBeside(element, isFromMiddle: Hub.Carousel.IsArrow(element) || element == Hub.Buttons.Record);

    public void HideUiPointer() => _pointer.Hide();

    public void initGuid()
    {
        if (PlayerUtils.GetInt(GuideDueKey, 1) == 1)
        {
            m_guid?.ShowNextStep();
        }
    }

    /// <summary>Whoever has turned to anything in the hub has seen the gifts that wait there.</summary>
    public void NoteGiftsSeen() => seenGifts = [.. Doors.Gifts, .. DayGreeting.RankPrize is null ? [] : (string[])[PrizeHint]];

    private Hint? Next()
    {
        var door = Doors.NextForHand();
        var leadsOnlyThere = door is { Door.HasGift: true } || Doors.HasOpenTray;
        var isPrizeFirst = !leadsOnlyThere || (RankPrizes.BringNewcomer && !Doors.HasOpenTray);
        if (isPrizeFirst && Hub.Buttons.Record.Active && DayGreeting.RankPrize is { } prize)
        {
            return new(PrizeHint, Hub.Buttons.Record, IsGift: true, prize, Hub.Buttons.OnclickUIRank);
        }
        if (!leadsOnlyThere && RoleManager.instance.Newcomer is { } newcomer && !IsRefused(newcomer.Iitem.name))
        {
            return HintTo(newcomer.Iitem.name, newcomer);
        }
        if (!leadsOnlyThere && HeroSale.FirstFriend is { } friend && !HeroSale.IsFriendRefused && !IsRefused(FriendHint))
        {
            // Whoever looks at the friend's price has found the way, and decides alone.
            if (Hub.Carousel.m_roleAttr == friend && !friend.isUseFragment)
            {
                return null;
            }
            var price = !friend.isUseFragment && PayConfigManager.getPayConfig(friend.getPayConfigIDUnlock())?.Currency is var (currency, amount)
                ? $"\n{ItemManager.instance.GetItem(currency).LocalName()}: {amount}" : "";
            return HintTo(FriendHint, friend, price);
        }
        return door is var (found, step)
            ? new(found.Owner.Name, step, found.HasGift, found.HasGift ? found.Present : null, () => Doors.Enter(found.Owner.Name))
            : null;
    }

    private Hint HintTo(string name, RoleAttr hero, string price = "") => new(
        name, Hub.Carousel.WayTo(hero), IsGift: false, (GameHelper.Format("HubFriendWaits", hero.Iitem.LocalName()) + price, hero.smallLogo),
        () => Hub.Carousel.TurnTo(hero.showIndex));

    /// <summary>What is new in the hub doesn't concern who is off to the road.</summary>
    protected override void Deactivated() => UIManager.instance.OrNull()?.Tips.EndNews();

    /// <summary>Panels that open over the hub put the hand away meanwhile.</summary>
    public void OnSetTutorialPet(bool isShow)
    {
        _pointer.Owner.Active = isShow;
        if (isShow)
        {
            // The words that follow the hand need no sound of their own.
            MusicManager.instance.PlayAudioNew("TutorialPetBtn");
            MusicManager.instance.Rest(InterfaceSounds.Hint, 2 * WordsDelay);
        }
    }

    /// <summary>What the hand points at.</summary>
    /// <param name="Name">Under it it is saved how often the hand was passed by.</param>
    /// <param name="Target">What has to be pressed next to get there.</param>
    /// <param name="News">What the hub says of it, beside its picture.</param>
    /// <param name="Lead">Goes there all the way, for who presses those words.</param>
    private sealed record Hint(string Name, SceneObject Target, bool IsGift, (string Words, string Picture)? News, Action Lead);
}
