namespace Tumbleway.Game.Tests;

/// <summary>The golden frame of the keys, the hands that point, and the keys that are drawn on buttons.</summary>
public class KeysTests : HubTest
{
    private const float Arrival = 2.5f;

    private static KeyboardControl Keys => World.First<KeyboardControl>()!;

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

    /// <summary>The frame stands at what Enter presses. Where nothing lies beside that an arrow turns the heroes, and the other one back.</summary>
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
        Play("key Left; wait 0.3");
        Assert.Equal(hero, name.ShownText);
    }

    /// <summary>Enter chooses no answer, but isn't ignored either.</summary>
    [Fact]
    public void EnterAtAQuestionShowsItsArrows()
    {
        GoToWings();
        Play("key Enter; wait 2.5; key Enter; wait 2.5; key Enter; wait 1");
        Assert.Equal((PriceQuestion.c_name, true), (TopPanel, Keys.TurnsBack.Owner.Active));
        Assert.Equal(Flourish.None, Keys.TurnsBack.Owner.Require<Hop>().Flourish);
        Play("key Enter; wait 0.1");
        Assert.NotEqual(Flourish.None, Keys.TurnsBack.Owner.Require<Hop>().Flourish);
        Assert.Equal(PriceQuestion.c_name, TopPanel);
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

    /// <summary>What Enter buys can become too dear or a film. The keys stay, but press nothing more, and an arrow leads on.</summary>
    [Theory]
    [InlineData(2300, 2)]
    [InlineData(4400, 4)]
    public void EnterStaysAtTheLastPurchase(int coins, int purchases)
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, coins - Coins);
        UIRoleUpgrade.Show(null, 1);
        Play("key Z; wait 1");
        GoByKeys("DoubleCoin/Buy");
        for (var i = 0; i < purchases; i++)
        {
            Play("key Enter; wait 3");
        }
        var left = Coins;
        Play("key Enter; wait 1; key Enter; wait 1");
        Assert.Equal(
            (1 + purchases, left, UIRoleUpgrade.c_name), (Roles.GetRolePropAttrByRoleId(Pip, TypeProp.DoubleCoin).CurLevel, Coins, TopPanel));
        Assert.EndsWith("DoubleCoin/Buy", Keys.Focus!.Owner.Path);
        Assert.False(Keys.Enter.Owner.Active);
        Play("key Up");
        Assert.EndsWith("Shield/Buy", Keys.Focus!.Owner.Path);
    }

    /// <summary>Also from a screen that is one large button, and where nothing else stands in a row.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LeftAndRightLeadToWhatLiesOnThatSide(bool isWide)
    {
        Device.SightWidth = isWide ? WideSight : Device.SightWidth;
        OpenHub();
        TakeTodaysGift();
        Play("press Play; wait 0.5; press Race; until PKRunStartPanel; wait 1; press Start; wait 0.5; key Z; wait 0.5");
        foreach (var (arrow, boost) in new[] { ("Left", "Energy"), ("Right", "Board") })
        {
            Play($"key {arrow}; wait 0.2");
            Assert.EndsWith($"{boost}/Video", Keys.Focus?.Owner.Path);
        }
        Play("key Escape; until PKRunStartPanel; wait 1; key Escape; until UIMain; wait 1");
        SelectModelUI.Show();
        Play("wait 1; key Right; wait 0.2");
        Assert.Equal("SignIn", Keys.Focus?.Owner.Name);
    }

    /// <summary>Whoever looks at what is in a chest, and doesn't want it, can look again at once.</summary>
    [Fact]
    public void WhatOnlyShowsIsNeverHeldBack()
    {
        OpenHub();
        TakeTodaysGift();
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        GameHelper.chestboxInGameCount = 1;
        ChestBoxPanel.Show();
        Play("wait 1; key Z; wait 1");
        Assert.Equal("Unlock", Keys.Focus?.Owner.Name);
        GoByKeys($"{BoxType.Coins}/Buy");
        for (var look = 0; look < 3; look++)
        {
            Play("key Enter; wait 1");
            Assert.Equal(ChestCard.c_name, TopPanel);
            GoByKeys("Decline");
            Play("key Enter; wait 0.8");
            Assert.Equal(ChestBoxPanel.c_name, TopPanel);
        }
    }

    /// <summary>What is sold unasked sleeps for two seconds behind a purchase. Who stays on Enter buys one more.</summary>
    [Fact]
    public void NoPressAtARhythmOfASecondStaysInVain()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Diamond, 100);
        ItemManager.instance.AddItem(ItemID.Physical, -100);
        UI_ModelLeveBuyPhysicalPanel.Show();
        Play("key Z; wait 1");
        GoByKeys("Add");
        Play("key Enter; wait 1; key Enter; wait 1");
        var points = Points();
        Play("key Enter; wait 1; key Enter; wait 1; key Enter; wait 1; key Enter; wait 1; key Enter; wait 1; key Enter; wait 1");
        Assert.Equal((10, 40), (points, Points()));

        Input.FeedKey(Key.Enter, isDown: true);
        Run(6);
        Input.FeedKey(Key.Enter, isDown: false);
        Run(1);
        Assert.Equal(50, Points());

        static int Points() => PhysicalSystem.instance.getPhysicalPoint();
    }

    /// <summary>However hastily one presses behind a refusal.</summary>
    [Fact]
    public void APriceThatIsAskedForNeverSleeps()
    {
        GoToWings();
        Play("key Enter; wait 0.3; key Enter; wait 0.3; key Enter; wait 0.3; key Down; wait 0.2; key Enter; wait 1; key Enter; wait 0.3");
        Assert.Equal((PriceQuestion.c_name, false), (TopPanel, UIWing.instance!.wingConfig!.isGet()));
    }

    /// <summary>Whoever has come to look at a friend has read the card by then.</summary>
    [Theory]
    [InlineData(0.6f, false)]
    [InlineData(1.5f, true)]
    [InlineData(3, true)]
    public void ACalmEnterRunsOnFromAFriendsCard(float pause, bool runsOn)
    {
        OpenHub();
        GoByKeys("Next");
        Play("key Right; wait 0.5; key Enter; wait 0.6");
        Assert.Equal(UIMainFragment.c_name, TopPanel);
        var end = Clock.RealTime + 6.5f;
        while (Clock.RealTime < end && TopPanel == UIMainFragment.c_name)
        {
            Run(pause);
            Input.FeedKeyStroke(Key.Enter);
            Run(0.1f);
        }
        Assert.Equal(runsOn, TopPanel != UIMainFragment.c_name);
    }

    [Theory]
    [InlineData(5000, "Press and hold!")]
    [InlineData(600, "Not enough: Coins")]
    public void APriceThatSleepsTellsWhy(int coins, string why)
    {
        GoToUpgrade("Fly/Buy", coins);
        Give(ItemID.Coin, coins - Coins);
        Play("key Enter; wait 1.2; key Enter; wait 0.3");
        var words = World.First<SleepSign>()!.Words;
        Assert.Equal((true, why), (words.Active, words.GetInChildren<Label>()!.ShownText));
    }

    /// <summary>Also while the purchase is ticked off, and the next price hasn't come yet.</summary>
    [Fact]
    public void TheKeysStayAtAPriceThatIsPressedTwice()
    {
        GoToUpgrade("Fly/Buy", 5000);
        Play("key Enter; wait 0.3; key Enter; wait 2");
        Assert.EndsWith("Fly/Buy", Keys.Focus!.Owner.Path);
        Assert.Equal(2, Roles.GetRolePropAttrByRoleId(Pip, TypeProp.Fly).CurLevel);
    }

    /// <summary>Whoever goes on pressing behind a new thing still sees that one.</summary>
    [Fact]
    public void EnterTurnsNoPageBehindAPurchase()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 20000);
        var thrower = (EquipmentConfig)EquipmentManage.instance.IData[2];
        EquipmentUI.Show(null, thrower);
        Play("key Z; wait 1");
        GoByKeys("Buy");
        Play("key Enter; until UIUnlocked; wait 4; key Enter; wait 1; key Enter; wait 1");
        Assert.Equal((true, EquipmentUI.Name, thrower), (thrower.isGet(), TopPanel, EquipmentUI.instance!.m_equipmentConfig));
    }

    /// <summary>Enter takes what one has turned to, and turns to nothing else.</summary>
    [Fact]
    public void EnterMeansWhatOneHasTurnedTo()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 9000);
        UIPet.Show(null, 1);
        Play("key Z; wait 1; key Enter; wait 0.3");
        var pet = UIPet.instance!;
        Assert.Equal((1, "Buy"), (pet.m_index, Keys.Focus?.Owner.Name));
        Play("wait 4; key Enter; until UIUnlocked; wait 4; key Enter; wait 2");
        Assert.Equal((1, true), (pet.m_index, PetManager.instance.IData[0].isGet()));

        PetManager.instance.ICurrentID = 0;
        pet.init(null, 1);
        GoByKeys("Next");
        Play("key Right; wait 0.5; key Left; wait 0.5; key Enter; wait 0.5");
        Assert.Equal(("Next", true), (Keys.Focus?.Owner.Name, pet.m_isCarry));
    }

    /// <summary>A hand and the Enter key at two buttons would tell two things at once.</summary>
    [Fact]
    public void AHandIsAwayWhileTheKeysStandElsewhere()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 5000);
        UIRoleUpgrade.Show(null, 1);
        Play("key Z; wait 1");
        var screen = UIRoleUpgrade.instance!;
        screen._pointer.ShowPointerOver(screen.Owner.GetAllInChildren<Button>().Single(static button => button.Owner.Path.EndsWith("/DoubleCoin/Buy")).Owner);
        foreach (var place in new[] { "Select", "Fly/Buy" })
        {
            GoByKeys(place);
            Run(0.5f);
            Assert.Equal((place, 0), (place, screen._pointer.Hand.Owner.Require<Group>().Alpha));
        }
    }

    /// <summary>Who has just won a friend came for that, and pays for nothing more by pressing on, however calmly.</summary>
    [Fact]
    public void BehindANewFriendTheKeysStandAtWhatLeadsOn()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 5000);
        Give(ItemID.Diamond, 100);
        var pet = PetManager.instance.IData[0];
        UIStrenthen.Show(pet, PayPosCustom.AUTO, null);
        Play("key Z; wait 1");
        GoByKeys("Buy");
        Play("key Enter; until UIUnlocked; wait 4; key Enter; wait 4");
        Assert.Equal((true, UIStrenthen.c_name, Toll.On), (pet.isGet(), TopPanel, Keys.Focus?.Toll));
    }

    /// <summary>Whoever goes on pressing Enter behind a purchase neither leaves the screen nor starts a race.</summary>
    [Fact]
    public void EnterStaysAtTheBoardThatWasUpgraded()
    {
        OpenHub();
        GameDataManager.SetGameMode((int)GameModel.Race);
        Give(ItemID.Coin, 5000);
        ItemManager.instance.AddItem(SkateBoardManager.LvUpMaterial, 3);
        UISkateboardUpgrade.Show();
        Play("key Z; wait 3");
        GoByKeys("Buy");
        var coins = Coins;
        Play("wait 1; key Enter; wait 2");
        Assert.True(Coins < coins);
        for (var press = 0; press < 8; press++)
        {
            Play("key Enter; wait 1");
            Assert.Equal((UISkateboardUpgrade.c_name, "Buy"), (TopPanel, Keys.Focus?.Owner.Name));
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

    /// <summary>Whoever has come by the missing coins stands at what they were for.</summary>
    [Fact]
    public void BehindMissingCoinsWaitsWhatTheyWereFor()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 10 - Coins);
        UIRoleUpgrade.Show(null, 1);
        Play("key Z; wait 1");
        GoByKeys("Fly/Buy");
        Play("key Enter; wait 1");
        Assert.Equal(UIShortfall.c_name, TopPanel);
        Give(ItemID.Coin, 1500);
        UIManager.instance.GetTopPanel()!.Send("OnClose");
        Play("wait 4; key Enter; wait 0.8");
        Assert.Equal(2, Roles.GetRolePropAttrByRoleId(Pip, TypeProp.Fly).CurLevel);
    }

    /// <summary>Who is at the fair wants to play, and a ticket is for that: the keys stay at the wheel.</summary>
    [Fact]
    public void AfterTheFreeSpinOnlyACalmEnterGivesATicket()
    {
        OpenHub();
        TakeTodaysGift();
        UIBigWheelMainPanel.Show();
        Run(2);
        var ticket = ItemManager.instance.GetItem(UIBigWheelManager.instance.freeitemidList[^1]);
        ticket.Count = 5;
        for (var press = 0; press < 10; press++)
        {
            Play("key Enter; wait 1");
        }
        Assert.Equal((5, false), (ticket.Count, UIBigWheelManager.instance.IsFreeSpinLeft));
        ticket.Count = 1;
        Play("wait 4; key Enter; wait 12");
        Assert.Equal((UIBigWheelMainPanel.Name, 0, "Back"), (TopPanel, ticket.Count, Keys.Focus?.Owner.Name));
    }

    /// <summary>Where nothing can be had, Enter leads out, in once more, and then on.</summary>
    [Fact]
    public void EnterGoesInNoCircle()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 10 - Coins);
        Play("key Escape; wait 1.5; press StarWheel; wait 2; key Enter; wait 8; key Escape; wait 1.5");
        var (door, visits) = (Keys.Focus, 0);
        for (; Keys.Focus == door; visits++)
        {
            Play("wait 1; key Enter; wait 2; key Enter; wait 2");
        }
        Assert.Equal(("StarWheel", true), (door?.Owner.Name, visits is 1 or 2));
    }

    /// <summary>What was free takes a price now: the keys leave it, and no patience of Enter buys anything.</summary>
    [Fact]
    public void EnterTakesTheFreeEggAndBuysNone()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Diamond, 100);
        var diamonds = ItemManager.instance.GetItem((int)ItemID.Diamond).Count;
        OpenEggUI.Show(OpenEggParam.Luma, -1);
        Play("key Z; wait 1; key Enter; wait 0.5; key Enter; wait 4");
        Assert.Equal((EggRewardUI.c_name, "Next"), (TopPanel, Keys.Focus?.Owner.Name));
        Play("key Enter; wait 4");
        Assert.Equal((OpenEggUI.c_name, true), (TopPanel, Keys.Focus is { } place && KeyChoices.IsFree(place)));
        Play("key Enter; wait 4; key Enter; wait 4");
        Assert.True(ItemManager.instance.GetItem((int)ItemID.Diamond).Count >= diamonds);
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
        Device.SightWidth = isWide ? WideSight : Device.SightWidth;
        OpenHub();
        TakeTodaysGift();
        Play("key Z; wait 2");
        var spots = KeySpot.All();
        var start = spots.Find(static spot => spot.Button.Owner.Name == "Start");
        Assert.Equal(["Next", "Upgrades", "Map"], new[] { Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX }.Select(arrow => Leads(start, arrow)));
        if (isWide)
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

    [Fact]
    public void EnterLeavesTheGoalsOnlyWithEveryPrize()
    {
        const int Most = 150;
        OpenHub();
        TakeTodaysGift();
        var goals = DataController.instance.AchievementMgr!;
        foreach (var type in Enum.GetValues<AchievementType>())
        {
            goals.UpdateAchieve(type, 0, 1000);
        }
        UIAchievement.Show();
        Play("key Z; wait 1");
        var presses = 0;
        for (; presses < Most && UIAchievement.instance!.Owner.Active; presses++)
        {
            Play("key Enter; wait 1");
        }
        Assert.Equal((0, 0), (goals.DailyRedpoint, goals.AchievementRedpoint));
        Assert.InRange(presses, 8, Most - 1);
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

    /// <summary>They cost many diamonds, so they are asked for.</summary>
    private void GoToWings()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Diamond, 500);
        UIWing.Show((int)ItemIDCustom.Wing, null);
        Play("key Z; wait 1");
        GoByKeys("Buy");
    }

    private void GoToUpgrade(string price, int coins)
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, coins);
        UIRoleUpgrade.Show(null, 1);
        Play("key Z; wait 1");
        GoByKeys(price);
    }
}
