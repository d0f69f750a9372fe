namespace Tumbleway.Game.Tests;

/// <summary>The golden frame of the keys, the hands that point, and the keys that are drawn on buttons.</summary>
public class KeysTests : HubTest
{
    private const float Arrival = 2.5f;

    /// <summary>What is written on a button in the place of a hand is the key that leads there now, or presses it.</summary>
    [Fact]
    public void ASignNamesTheKeyThatLeadsThere()
    {
        var (wrong, signs) = (new List<string>(), 0);
        foreach (var path in Previews())
        {
            foreach (var away in new[] { "Left", "Up", "Right", "Down" })
            {
                Play($"key {away}; wait 0.2");
                if (!Keys.Arrows.Owner.Active || PointingHand.Among(PointerRouter.Pressable()) is not var (_, target))
                {
                    continue;
                }
                signs++;
                var (place, sign, pressed) = (Keys.Focus, Keys.Arrows.Picture!.Sprite!.Name, false);
                target.Clicked.Add(() => pressed = true);
                Play("key " + (sign switch { "up" => "Up", "down" => "Down", "arrow" => "Right", _ => "Left" }) + "; wait 0.2");
                if (Keys.Focus != target && !pressed)
                {
                    wrong.Add($"{path}: {sign} on {target.Owner.Path} leads from {place?.Owner.Path} to {Keys.Focus?.Owner.Path}");
                }
            }
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.InRange(signs, 1, 30);
    }

    /// <summary>An arrow leads to what lies there, never past it, and from each place some lead on to all others.</summary>
    [Fact]
    public void ArrowsLeadToEveryButtonAndPastNone()
    {
        var wrong = new List<string>();
        foreach (var path in Previews())
        {
            var spots = KeySpot.All();
            if ((Keys.Focus ?? KeyChoices.Answers(spots).FirstOrDefault()) is { } focus && KeySpot.Find(focus, spots) is { } start)
            {
                wrong.AddRange(spots.Except(Reached(start, spots)).Select(spot => $"{path}: {spot.Button.Owner.Path} from {focus.Owner.Path}"));
                wrong.AddRange(spots.Where(spot => !Reached(spot, spots).Contains(start))
                    .Select(spot => $"{path}: {focus.Owner.Path} back from {spot.Button.Owner.Path}"));
            }
            foreach (var from in spots)
            {
                foreach (var arrow in KeyMap.Arrows)
                {
                    if (KeyMap.Neighbour(from, spots, arrow, default) is { } next)
                    {
                        wrong.AddRange(spots.Where(spot => LiesBetween(spot, from, next, arrow))
                            .Select(spot => $"{path}: from {from.Button.Owner.Path} past {spot.Button.Owner.Path} to {next.Button.Owner.Path}"));
                    }
                }
            }
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        static List<KeySpot> Reached(KeySpot start, List<KeySpot> spots)
        {
            List<KeySpot> reached = [start];
            for (var i = 0; i < reached.Count; i++)
            {
                reached.AddRange(KeyMap.Arrows.Select(arrow => KeyMap.Follow(reached[i], spots, arrow, default))
                    .Select(way => way.Turned is { } turned ? KeySpot.Find(turned, spots) : way.Next).OfType<KeySpot>()
                    .Distinct().Except(reached).ToList());
            }
            return reached;
        }

        static bool LiesBetween(KeySpot spot, KeySpot from, KeySpot next, Vector2 arrow)
        {
            var way = from.Bounds.Centre - next.Bounds.Centre;
            return spot != from && spot != next && !(spot.IsTurned && arrow.X != 0) && spot.Bounds.Contains(from.Bounds.Centre - Vector2.Dot(way, arrow) * arrow / 2)
                && !spot.Bounds.Overlaps(from.Bounds) && !spot.Bounds.Overlaps(next.Bounds);
        }
    }

    [Fact]
    public void WhoLeavesTheGiftsWaitingStandsAtTheirDoorAgain()
    {
        OpenHub();
        Play("key Z; wait 2");
        var gifts = Keys.Focus;
        Assert.Equal(Toll.Gift, gifts?.Toll);
        Play("key Enter; wait 1; key Escape; wait 1.5");
        Assert.Equal((true, gifts), (CanPress("Start"), Keys.Focus));
    }

    [Fact]
    public void OnAMapUpAndDownFollowTheRoad()
    {
        OpenHub();
        TakeTodaysGift();
        UIMapManager.instance.ShowMap();
        Run(2);
        UISpeak.Hide();
        Run(1);
        var spots = KeySpot.All();
        Assert.Equal(("L3", "L7"), (Leads("L2", Vector2.UnitY), Leads("L8", -Vector2.UnitY)));

        // A gift lies on the road, too.
        Assert.Equal("First", Leads("L5", -Vector2.UnitY));

        string? Leads(string from, Vector2 arrow) =>
            KeyMap.Follow(spots.Find(spot => spot.Button.Owner.Name == from), spots, arrow, default).Next?.Button.Owner.Name;
    }

    [Fact]
    public void TheWayBackLeadsBack()
    {
        OpenHub();
        TakeTodaysGift();
        Play("key Left; wait 0.2");
        var start = Keys.Focus;
        foreach (var (there, back) in new[] { ("Up", "Down"), ("Right", "Left") })
        {
            Play($"key {there}; wait 0.2; key {back}; wait 0.2");
            Assert.Equal(start, Keys.Focus);
        }
    }

    /// <summary>Whoever has gone to a price and looks for another hero presses the arrow that points there.</summary>
    [Fact]
    public void AnArrowTurnsTheHeroesAtTheirPriceToo()
    {
        Device.SightWidth = Canvas.Width; // a wide window has places beside the price, to which the arrow leads
        OpenHub();
        TakeTodaysGift();
        GoByKeys("Next");
        Play("key Right; wait 0.5; key Right; wait 0.5");
        GoByKeys("Unlock");
        var name = World.First<UIMain>()!.Owner.Child("Controls/Carousel/NameBoard")!.GetInChildren<Label>()!;
        var hero = name.ShownText;
        Play("key Left; wait 0.5");
        Assert.NotEqual(hero, name.ShownText);
    }

    /// <summary>Nobody who looks at the next friend wants to leave them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverTurnsAwayFromAPriceStandsAtWhatComesNext(bool isWide)
    {
        Device.SightWidth = isWide ? WideSight : Canvas.Width;
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 9000);
        Play("press Gear; wait 0.5; press Companions; wait 1; key Z; wait 0.5");
        GoByKeys("Buy");
        Play("key Right; wait 0.5");
        Assert.Equal((UICompanionMain.c_name, "Next"), (TopPanel, Keys.Focus?.Owner.Name));
    }

    /// <summary>Where power-ups stand beside the hero, arrows lead there and back, and turn the heroes from the place below alone.</summary>
    [Theory]
    [InlineData(false, "Right", "Next", true)]
    [InlineData(true, "Right Right", "Buy", false)]
    [InlineData(true, "Right Left Down Right", "Next", true)]
    public void RightLeadsToPowerUpsBeforeItTurnsTheHero(bool isWide, string arrows, string place, bool isTurned)
    {
        Device.SightWidth = isWide ? WideSight : Canvas.Width;
        OpenHub();
        TakeTodaysGift();
        UIRoleUpgrade.Show(null, 1);
        Play("key Z; wait 1");
        foreach (var arrow in arrows.Split(' '))
        {
            Play($"key {arrow}; wait 0.3");
        }
        Assert.Equal((place, isTurned), (Keys.Focus?.Owner.Name, UIRoleUpgrade.instance!.m_roleAttr.itemID != Pip));
    }

    /// <summary>Whoever comes into a list from aside begins at its top, and goes up in it, not back.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DownAndUpLeadThroughAllPrices(bool isWide)
    {
        Device.SightWidth = isWide ? WideSight : Canvas.Width;
        GoToPowerUp("Next", 5000);
        foreach (var (arrow, powers) in new[] { ("Down", new[] { "Fly", "Shield", "DoubleCoin", "Magnet" }), ("Up", ["DoubleCoin", "Shield", "Fly"]) })
        {
            foreach (var power in powers)
            {
                Play($"key {arrow}; wait 0.2");
                Assert.EndsWith($"/{power}/Buy", Keys.Focus!.Owner.Path);
            }
        }
    }

    /// <summary>The frame stands at what Enter presses. Where no door lies beside it yet, an arrow shows the next hero.</summary>
    [Fact]
    public void BehindAGiftTheKeysStandAtStart()
    {
        OpenHub();
        DataController.instance.TotalEnterGameTimes = 0;
        Unfolding.Step = Unfolding.GamesFor("SignIn");
        UIMain.Show(false, 1, RoleAni.Select, true, false, false);
        Play("key Z; wait 2; key Enter; wait 1");
        Assert.Equal(SevenDayRewardUI.c_name, TopPanel);
        Play("key Enter; until UIMain; wait 6");
        Assert.Equal(("Start", "Start"), (Keys.Focus?.Owner.Name, Readiness.Aim?.Owner.Name));

        Unfolding.Step = Unfolding.GamesFor("Upgrades");
        UIMain.Show(false, 1, RoleAni.Select, true, false, false);
        var name = World.First<UIMain>()!.Owner.Child("Controls/Carousel/NameBoard")!.GetInChildren<Label>()!;
        var hero = name.ShownText;
        Play("wait 1; key Right; wait 0.3");
        Assert.NotEqual(hero, name.ShownText);
    }

    /// <summary>The first half was a press, too, though it came a moment too early.</summary>
    [Fact]
    public void TheEndOfADoubleEnterBeginsNoRunBehindAPrize()
    {
        OpenHub();
        UILeftPrizes.Show(["coin"], [ItemManager.instance.CloneItem(ItemID.Coin, 700)]);
        Run(1.1f);
        Input.FeedKeyStroke(Key.Enter);
        Run(0.25f);
        Input.FeedKeyStroke(Key.Enter);
        Run(3);
        Assert.Equal(UIMain.c_name, TopPanel);
    }

    /// <summary>Whoever comes home pressing Enter on and on doesn't miss a friend who wants to come along.</summary>
    [Fact]
    public void WhatIsNewHasBeenSeenBeforeStartWakes()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 3000);
        Unfolding.Step = 0;
        Play("wait 5; key Enter; until GameRunPanel; wait 2; key Escape; wait 1");
        GoByKeys("Home");
        Play("key Enter; wait 1");
        GoByKeys("No");
        Play("key Enter; until UIMain");
        var toldAt = float.MaxValue;
        var next = Clock.RealTime;
        RunUntil(() =>
        {
            toldAt = MathF.Min(toldAt, World.All<UIAlertItem>().Any(static tip => tip.IsNews) ? Clock.RealTime : float.MaxValue);
            if (Clock.RealTime >= next)
            {
                next = Clock.RealTime + 0.6f;
                Input.FeedKeyStroke(Key.Enter);
            }
            return Master.IsGameRun;
        }, limit: 12);
        Assert.InRange(Clock.RealTime - toldAt, 1.4f, 4);
    }

    /// <summary>Nobody has to guess how to begin, and a mouse needs no keys.</summary>
    [Fact]
    public void StartNamesItsKeyUnlessAMouseMoves()
    {
        OpenHub();
        TakeTodaysGift();
        KeyboardControl.IsInUse = true;
        Run(5);
        Assert.Equal(("Start", true), (Keys.Focus?.Owner.Name, Keys.Enter.Owner.Active));
        Input.FeedPointer(new(100, 100), isDown: false);
        Run(0.5f);
        Assert.Equal((false, false), (Keys.Frame.Owner.Active, Keys.Enter.Owner.Active));
        Play("key Right; wait 0.5");
        Input.FeedPointer(new(200, 100), isDown: false);
        Run(0.5f);
        Assert.True(Keys.Enter.Owner.Active);
    }

    /// <summary>Also from a screen that is one large button, and to what stands higher on both sides of the way on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LeftAndRightLeadToWhatLiesOnThatSide(bool isWide)
    {
        Device.SightWidth = isWide ? WideSight : Device.SightWidth;
        OpenHub();
        TakeTodaysGift();
        Play("press Play; wait 0.5; press Race; until PKRunStartPanel; wait 1; press Start; wait 0.5; key Z; wait 0.5");
        Assert.Equal(("WayOn", true), (Keys.Focus?.Owner.Name, Keys.Frame.Owner.Active));
        foreach (var (arrow, place) in new[] { ("Left", "Energy/Video"), ("Right", "WayOn"), ("Right", "Board/Video") })
        {
            Play($"key {arrow}; wait 0.2");
            Assert.EndsWith(place, Keys.Focus?.Owner.Path);
        }
        Play("key Escape; until PKRunStartPanel; wait 1; key Escape; until UIMain; wait 1");
        SelectModelUI.Show();
        Play("wait 1; key Right; wait 0.2");
        Assert.Equal("SignIn", Keys.Focus?.Owner.Name);
    }

    /// <summary>A hand and the Enter key at two buttons would tell two things at once.</summary>
    [Fact]
    public void AHandIsAwayWhileTheKeysStandElsewhere()
    {
        GoToPowerUp("Fly/Buy", 5000);
        var screen = UIRoleUpgrade.instance!;
        screen._pointer.ShowPointerOver(screen.Owner.GetAllInChildren<Button>().Single(static button => button.Owner.Path.EndsWith("/DoubleCoin/Buy")).Owner);
        foreach (var place in new[] { "Select", "Fly/Buy" })
        {
            GoByKeys(place);
            Run(0.5f);
            Assert.Equal((place, 0), (place, screen._pointer.Hand.Owner.Require<Group>().Alpha));
        }
    }

    /// <summary>They begin elsewhere: nobody turns off the sound by pressing on.</summary>
    [Fact]
    public void TheKeysStayAtASwitchThatWasTurned()
    {
        OpenHub();
        TakeTodaysGift();
        Play("press Settings; wait 0.5; key Z; wait 0.5");
        Assert.Equal("Close", Keys.Focus?.Owner.Name);
        GoByKeys("MusicSwitch");
        Play("key Enter; wait 1");
        var place = Keys.Focus;
        Play("key Enter; wait 1; key Enter; wait 1");
        Assert.Equal(("MusicSwitch", place, true), (place?.Owner.Name, Keys.Focus, CanPress("MusicSwitch")));
    }

    /// <summary>Also while a gift waits elsewhere, and something else was read in between.</summary>
    [Fact]
    public void BehindTheSettingsTheKeysStandAtTheGear()
    {
        OpenHub();
        Play("key Z; wait 2");
        GoByKeys("Settings");
        Play("key Enter; wait 1; key Down; wait 0.5; key Enter; wait 1; key Enter; wait 1; key Escape; wait 1.5");
        Assert.Equal((UIMain.c_name, "Settings"), (TopPanel, Keys.Focus?.Owner.Name));
    }

    /// <summary>The same frame promises the same, wherever one has come from.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FromStartEachArrowAlwaysLeadsToTheSamePlace(bool isWide)
    {
        Device.SightWidth = isWide ? WideSight : Canvas.Width;
        OpenHub();
        TakeTodaysGift();
        Play("key Z; wait 2");
        var spots = KeySpot.All();
        var start = spots.Find(static spot => spot.Button.Owner.Name == "Start");
        Assert.Equal(["Next", "Upgrades", "Map"], new[] { Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX }.Select(arrow => Leads(start, arrow)));
        var name = spots.Find(static spot => spot.IsTurned);
        Assert.Equal("VideoBox", Leads(name, Vector2.UnitY));
        if (!isWide)
        {
            Assert.Equal("Gear", Leads(spots.Find(static spot => spot.Button.Owner.Name == "Upgrades"), Vector2.UnitY));
        }
        else
        {
            // Where a whole row lies free, nothing below it is nearer.
            Assert.Equal("Gear", Leads(spots.Find(static spot => spot.Button.Owner.Name == "VideoBox"), -Vector2.UnitX));
        }
        foreach (var arrow in KeyMap.Arrows)
        {
            foreach (var from in spots.FindAll(from => Leads(from, arrow) == "Start"))
            {
                Assert.Equal(from.Button.Owner.Name, Leads(start, -arrow));
            }
        }

        string? Leads(KeySpot from, Vector2 arrow) => KeyMap.Follow(from, spots, arrow, default).Next?.Button.Owner.Name;
    }

    /// <summary>Also before there are doors on both sides, and where half the screen is free above.</summary>
    [Fact]
    public void AnArrowComesToWhatIsNearBeforeItGoesFarther()
    {
        Device.SightWidth = Canvas.Width;
        OpenHub(hero: Tock);
        TakeTodaysGift();
        Play("key Z; wait 2");
        var spots = KeySpot.All();
        Assert.Contains(Leads("Unlock", Vector2.UnitY), new[] { "Gear", "Play" });

        spots.RemoveAll(static spot => spot.Bounds.Min.X > 0);
        Assert.Equal("Next", Leads("Gear", Vector2.UnitX));

        string? Leads(string from, Vector2 arrow) =>
            KeyMap.Follow(spots.Find(spot => spot.Button.Owner.Name == from), spots, arrow, default).Next?.Button.Owner.Name;
    }

    /// <summary>Only up and down lead to the name, which left and right then turn, and Enter runs with the hero whom one sees.</summary>
    [Fact]
    public void TheHeroesAreTurnedAtTheirNameAlone()
    {
        Device.SightWidth = WideSight;
        OpenHub();
        TakeTodaysGift();
        RunUntil(static () => !UIManager.instance.Prizes.IsShown);
        var name = World.First<UIMain>()!.Owner.Child("Controls/Carousel/NameBoard")!.GetInChildren<Label>()!;
        var hero = name.ShownText;
        GoByKeys("Start");
        Play("key Right; wait 0.3; key Left; wait 0.3; key Left; wait 0.3; key Right; wait 0.3");
        Assert.Equal(("Start", hero), (Keys.Focus?.Owner.Name, name.ShownText));
        Play("key Up; wait 1");
        Assert.Equal((Toll.Next, "Start"), (Keys.Focus?.Toll, Readiness.Aim?.Owner.Name));
        Assert.Equal(2, new[] { Keys.Arrows, Keys.TurnsBack, Keys.TurnsOn }.Count(static sign => sign.Owner.Active));
        Play("key Right; wait 0.3");
        Assert.NotEqual(hero, name.ShownText);
        Play("key Left; wait 0.3; key Down; wait 0.3");
        Assert.Equal(("Start", hero), (Keys.Focus?.Owner.Name, name.ShownText));
    }

    [Fact]
    public void ANameCanBeTypedAtOnce()
    {
        OpenHub();
        UIChangeNameP.Show(false);
        Run(1);
        Input.FeedText("Zo");
        Run(0.1f);
        Play("key Enter; wait 0.5");
        Assert.Equal((UIRank.c_name, "Zo"), (TopPanel, DataController.instance.NickName));
    }

    /// <summary>Enter begins the typing and hands it in, and Escape takes it back.</summary>
    [Fact]
    public void AFieldIsFilledInByKeysAlone()
    {
        OpenHub();
        UIChangeNameP.Show(false);
        var field = World.First<UIChangeNameP>()!.inputText;
        var suggested = field.Text;
        Play("wait 1; key Up; wait 0.3; key Enter; wait 0.3");
        Assert.True(field.IsEditing);
        Input.FeedText("Zo");
        Play("wait 0.3; key Escape; wait 0.5");
        Assert.Equal((UIChangeNameP.c_name, suggested), (TopPanel, field.Text));

        Play("key Enter; wait 0.3");
        Input.FeedText("Zo");
        Play("wait 0.3; key Enter; wait 0.5");
        Assert.Equal((UIRank.c_name, suggested + "Zo"), (TopPanel, DataController.instance.NickName));
    }

    /// <summary>Whatever hand has opened it, and whatever has closed it, a refusal too.</summary>
    [Theory]
    [InlineData("VideoBox", VideoBoxOffer.c_name, "key Left; wait 0.2; key Enter")]
    [InlineData("VideoBox", VideoBoxOffer.c_name, "key Escape")]
    [InlineData("Upgrades", UIRoleUpgrade.c_name, "key Escape")]
    [InlineData("Settings", UIMain.c_name, "key Escape")]
    public void BehindWhatClosesTheKeysStandAtItsDoor(string door, string screen, string close)
    {
        OpenHub();
        TakeTodaysGift();
        RunUntil(static () => !UIManager.instance.Prizes.IsShown);
        GoByKeys(door);
        foreach (var open in new[] { "key Enter", $"press {door}" })
        {
            Play(open + "; wait 1");
            Assert.Equal(screen, TopPanel);
            Play(close + "; wait 1.5");
            Assert.Equal((UIMain.c_name, door), (TopPanel, Keys.Focus?.Owner.Name));
        }
    }

    /// <summary>Whoever chose a door stands there again, also after a chest was opened, and isn't led in and out of it for ever.</summary>
    [Theory]
    [InlineData("Chests", "Start")]
    [InlineData("Goals", "Start")]
    [InlineData("Gifts SignIn", "Eggs")]
    public void EnterLeadsBackToAChosenDoorOnce(string doors, string next)
    {
        OpenHub();
        TakeTodaysGift();
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        GameHelper.chestboxInGameCount = 1;
        ChestBoxManager.instance.refreshBoxinGame();
        ChestBoxManager.instance._BoxInGameList[0].BeReady();
        RunUntil(static () => !UIManager.instance.Prizes.IsShown);
        foreach (var door in doors.Split(' '))
        {
            GoByKeys(door);
            Play("key Enter; wait 1.5");
        }
        var chosen = doors.Split(' ')[^1];
        foreach (var place in new[] { chosen, next })
        {
            Assert.NotEqual(UIMain.c_name, TopPanel);
            while (TopPanel != UIMain.c_name)
            {
                Play("key Enter; wait 1.5");
            }
            Assert.Equal(place, Keys.Focus?.Owner.Name);
            Play("key Enter; wait 1.5");
        }
    }

    /// <summary>The place is looked at in every step, also after Enter has pressed what is there.</summary>
    [Fact]
    public void WhereTheKeysStandAllocatesNothing()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 5000);
        UIRoleUpgrade.Show(null, 1);
        Run(1);
        var price = PointerRouter.Pressable().First(static button => button.Toll == Toll.Price);
        var place = new KeyPlace();
        place.GoTo(price);

        // Code that has just begun to run is compiled anew meanwhile, and needs less then.
        var least = long.MaxValue;
        for (var second = 0; second < 100 && least > 0; second++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var step = 0; step < Clock.StepsPerSecond; step++)
            {
                place.Follow(isInMenus: true);
            }
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
            Thread.Sleep(20);
        }
        Assert.Equal((0, price), (least, place.Button));
    }

    /// <summary>Opens one panel after the other, for a player who uses keys.</summary>
    private IEnumerable<string> Previews()
    {
        foreach (var path in PanelsWithExample)
        {
            OpenAlone(path);
            Play("key Z");
            Run(Arrival);
            yield return path;
        }
        TakeErrors();
    }
}
