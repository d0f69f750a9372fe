namespace Tumbleway.Game;

/// <summary>The result of a mission level: the stars drop one by one round the hero, what they pay adds up, and the way leads on or round again.</summary>
public sealed class UIGameResult : Panel<UIGameResult>, IPreviewed
{
    public const string c_name = "UIGameResult";

    private const string GuideKey = "ui_game_result_guid";

    // Seconds.
    private const float FirstStar = 0.7f;
    private const float BetweenStars = 0.55f;
    private const float Admired = 0.9f;
    private const float BetweenCorners = 0.1f;

    // The hero's height and size, on the same ground: free, and below the bar of a lost level.
    private static readonly (float Y, float Scale) Free = (100, 1);
    private static readonly (float Y, float Scale) BelowBar = (64, 0.84f);

    public Label Headline = null!;
    public List<SceneObject> Stars = [];

    /// <summary>The ways to the side. They wait until the prizes have gone to their counters; any tap brings them sooner.</summary>
    public List<SceneObject> Corners = [];
    public UITextAdd m_textCoin = null!;
    public UITextAdd m_textScore = null!;
    public UITextAdd m_textDistance = null!;
    public Label txt_CoinAdd = null!;
    public Label txt_ScoreAdd = null!;
    public HeroPortrait Hero = null!;

    /// <summary>In the hero's place after a race: who came first, second and third.</summary>
    public Podium Podium = null!;

    /// <summary>Only a win rains.</summary>
    public SceneObject Rain = null!;

    public Button MapButton = null!;
    public Button AgainButton = null!;

    /// <summary>What another try takes.</summary>
    public Label Cost = null!;

    /// <summary>All that the level has paid, one cell for each kind.</summary>
    public List<RewardItemUI> Prizes = [];

    /// <summary>Tells that the club has added something.</summary>
    public SceneObject Crown = null!;

    /// <summary>Tells who has hit hardly any toy, or has lost to a boss, how it is done, in place of the stars.</summary>
    public SlashLesson Lesson = null!;
    public SceneObject StarRow = null!;

    /// <summary>How near a lost level was to its next star.</summary>
    public Slider Near = null!;

    public Label highBest = null!;

    /// <summary>The letters of the word of the day that were found so far.</summary>
    public WordRow Word = null!;

    /// <summary>What the full word will pay.</summary>
    public Label WordPrize = null!;

    /// <summary>Shown as long as something can grow.</summary>
    public SceneObject UpgradeButton = null!;

    public UIPackageHelper Pack = null!;
    public UIGameResultButtonHelper m_buttonHelper = null!;

    /// <summary>Lets the hero shout for joy, and the word of the day jump, while that is complete.</summary>
    public SceneObject m_musicBtn = null!;

    /// <summary>Points at the leaderboard.</summary>
    public SceneObject ImgFinger = null!;

    /// <summary>Points at the way on, the first time.</summary>
    public GuidManager m_objectGuid = null!;

    private readonly List<Item> won = [];
    private GameOverMessage message = null!;

    /// <summary>Somebody has pressed before the stars were there.</summary>
    private bool isHurried;

    /// <summary>Carries the prizes, and covers the figures with them.</summary>
    private SceneObject PrizePlate => Prizes[0].Owner.Parent!.Parent!;

    private static LTUIInterface Run => LTUIInterface.instance;

    /// <summary>A new best score gets its show first, which then leads here.</summary>
    public static void Show()
    {
        var message = LevelEnding.Settle();
        if (RunSettlement.TakeShow())
        {
            Run.mInf?.SetHighScoreSceneActive(true);
            if (HighScoreScene.instance is { } show)
            {
                show.ShowHighScoreScene();
                return;
            }
        }
        GameHelper.ShowPanelPoor<UIGameResult>(c_name).init(message);
        Readiness.Show(message.IsWon ? FirstStar + BetweenStars * (message.starNumber - 1) : 0, () => instance?.isHurried = true);
        WordTaskManger.instance.ShowTip();
    }

    public void init(GameOverMessage message)
    {
        (this.message, isHurried) = (message, false);
        var level = message.Full_Message;
        var isFarFromWin = message is { IsWon: false, HasStarsButNoFinish: false } && !LevelEnding.IsNearWin(level);
        var race = LevelEnding.Latest is { IsWon: true, Racers.Count: > 0 } outcome && message.IsWon ? outcome : null;
        Headline.Text = message switch
        {
            _ when race is not null => PKGameOver.WordOf(race.Result),
            { HasStarsButNoFinish: true } => "LevelLost",
            { IsWon: false } => isFarFromWin ? "LevelTried" : "LevelAlmost",
            { starNumber: UILevelStar.StarsOfALevel } => "LevelThreeStars",
            _ => "ResultCheer",
        };
        Rain.Active = message.IsWon;
        GrowthOffer.Dress(UpgradeButton);
        Pack.Owner.Active = Pack.IsInviting;
        highBest.Text = GameHelper.Format("ResultBest", DataController.instance.HighBestScore);
        Word.Owner.Active = Word.InitCloneWord();
        m_musicBtn.Active = Word.Owner.Active && WordTaskManger.instance.IsComplete();
        WordPrize.Owner.Active = Word.Owner.Active && !m_musicBtn.Active && WordRow.Promise(WordPrize, RewardItemUI.CountFormat);
        m_buttonHelper.Refresh(message.IsWon);
        Hero.Act = message.IsWon ? "Cheer" : "Sigh";
        Hero.Show(GameDataManager.getCurrentRoleId());
        (Hero.Owner.Active, Podium.Owner.Active) = (race is null, race is not null);
        for (var place = 0; place < Podium.Slots.Count && race is not null; place++)
        {
            Podium.Stand(place, RoleManager.ItemIdOf(race.Racers[place]), "Cheer");
        }
        Stars.ForEach(static star => star.Active = false);
        var needsLesson = !message.IsWon
            && (LevelType)level.levelType is LevelType.Enemy or LevelType.Boss or LevelType.BossWar or LevelType.RunAfter;
        (StarRow.Active, Lesson.Owner.Active) = (!needsLesson, needsLesson);
        if (needsLesson)
        {
            Lesson.Show(level);
        }
        won.Clear();
        m_textScore.init(Run.GetPlayerRunScore(), ResultType.Score);
        txt_ScoreAdd.ShowBonus(Run.GetPlayerRunScoreAdd());
        m_textDistance.init((int)DynamicData.RunDistance, ResultType.Distance);
        m_textCoin.init(Run.GetPlayerSingleRoundCurrency(), ResultType.Coin);
        txt_CoinAdd.ShowBonus(Run.GetPlayerSingleRoundCurrencyAdd());
        ShowHowNear();
        PrizePlate.Active = Crown.Active = false;
        var feast = message.IsWon ? FirstStar + BetweenStars * message.starNumber + Admired : 0;
        foreach (var (place, corner) in Corners.Index())
        {
            var entrance = corner.Require<PopIn>();
            entrance.Delay = feast + BetweenCorners * (place + 1);
            entrance.Play();
        }
        DressButtons();
        MusicManager.instance.PlayEnding(message.IsWon ? "gameoverClip" : "UIResurrection");
        if (message.IsWon)
        {
            MusicManager.instance.PlayGameResult();
        }
        ImgFinger.Active = !initGuid() && ResultGuides.PointAtRankAfterLevel();
        this.RestartRoutine(DropStars());
    }

    public void OnClickMap()
    {
        SendPrizesHome();
        GameHelper.HidePanelPoor(c_name);
        ModelLevelUIController.ModelLevelImpl.OnGameOver((int)MenuTarget.Map);
    }

    /// <summary>The back key.</summary>
    public void OnClose() => OnClickMap();

    /// <summary>To the hub, or where the level pushes its offer, to that.</summary>
    public void OnClickMenu() => Follow(leadsHome: !m_buttonHelper.HasTraded);

    /// <summary>The other button: to the offer, or where the two have traded, to the hub.</summary>
    public void OnClickOffer() => Follow(leadsHome: m_buttonHelper.HasTraded);

    public void PlayWordAudio()
    {
        MusicManager.instance.PlayFly();
        Word.Owner.Get<Hop>()?.Play();
    }

    /// <summary>Whoever has just played a level may play it again, also if it isn't their turn on the map yet.</summary>
    public void OnClickRestart()
    {
        var level = message.Full_Message;
        if (PhysicalSystem.instance.costPhysicalPoint(level.physicalConsumption))
        {
            GameHelper.HidePanelPoor(c_name);
            GameControl.EndSkillTrial();
            UI_ModelLevelShowPanel.EnterLevel(level.levelID);
        }
        else
        {
            UI_ModelLeveBuyPhysicalPanel.Show();
            GameHelper.ShowRefusal("体力不足，无法进入关卡！");
        }
    }

    public void OnclickRankUI()
    {
        ImgFinger.Active = false;
        ResultGuides.OpenRank();
    }

    /// <summary>Offers what makes the next run easier.</summary>
    public void OnClickUpgradeInPushPlane() => GrowthOffer.Open();

    void IPreviewed.Preview()
    {
        RunExample.Fill();
        DataController.instance.HighBestScore = Math.Max(DataController.instance.HighBestScore, Run.GetPlayerRunScore());
        var example = new GameOverMessage(ModelLevelManager.instance.getModelLevelMessage(1)!, starNumber: 3, bestStarNum: 0, IsWon: true)
        {
            rewardItems = [ItemManager.instance.CloneItem((int)TypeProp.Magnet, 1)],
            HasPaidClub = true,
        };
        RunExample.Give(example.Full_Message.getStarReward.SelectMany(static star => star).Concat(example.rewardItems));
        init(example);
    }

    protected override void Activated() => GameHelper.addListenerCount(OnItemCount);

    protected override void Deactivated() => GameHelper.removeListenerCount(OnItemCount);

    private void Follow(bool leadsHome)
    {
        if (!leadsHome)
        {
            Pack.OnClickPackage();
            return;
        }
        SendPrizesHome();
        RoleManager.instance.curFreeRoleID = 0;
        GameHelper.HidePanelPoor(c_name);
        ModelLevelUIController.ModelLevelImpl.OnGameOver((int)MenuTarget.HubAfterResult);
    }

    /// <returns>Whether a hand points at the way on; one at a time is enough.</returns>
    private bool initGuid()
    {
        var isNew = PlayerUtils.GetInt(GuideKey, 1) == 1;
        if (isNew)
        {
            PlayerUtils.Save(GuideKey, 0);
            m_objectGuid.ShowNextStep();
        }
        else
        {
            m_objectGuid.SetEnd();
        }
        return isNew;
    }

    private void ShowHowNear()
    {
        var level = message.Full_Message;
        Near.Owner.Active = !message.IsWon && (level.IsAgainstClock || level is { HasCount: true, IsFalling: false });
        var (y, scale) = Near.Owner.Active ? BelowBar : Free;
        (Hero.Owner.Layout().At, Hero.Owner.LocalScale) = (new(0, y), new(scale));
        if (Near.Owner.Active)
        {
            // What was collected is enough, then: a full bar, behind which only the finish is missing.
            var (result, next) = LevelEnding.NearTo(level, star: 1);
            Near.Owner.Child("Star")!.Get<Image>()!.Sprite = Sprite.Find(message.HasStarsButNoFinish ? "flag" : "star");
            (Near.Max, Near.Value) = (next, result);
            Near.Owner.GetInChildren<Label>()!.Text = level.IsAgainstClock ? $"{result}/{next}" : GameHelper.Reached(result, next);
            GameHelper.SetSpriteCustom(Near.Owner.Child("Goal")!.Get<Image>(), level.iconSpriteName);
        }
    }

    /// <summary>
    /// The way on is green: to the map after a win, round again after a loss if the stamina is there. The special levels have to be opened
    /// anew.
    /// </summary>
    private void DressButtons()
    {
        AgainButton.Owner.Active = message.Full_Message.levelID <= ModelLevelManager.instance.LastLevel;
        var isRested = PhysicalSystem.instance.Has(message.Full_Message.physicalConsumption);
        var goesOn = message.IsWon || !AgainButton.Owner.Active || !isRested;
        MapButton.Dress(goesOn ? Toll.On : Toll.Free, "HubMap", "map");
        AgainButton.Dress(isRested ? Toll.Run : Toll.TooMuch, "LevelAgain", "replay", isRested && goesOn ? "blue" : null);
        PhysicalSystem.instance.ShowCost(Cost, message.Full_Message.physicalConsumption);
        (goesOn ? MapButton : AgainButton).IsMain = true;
        (goesOn ? AgainButton : MapButton).IsMain = false;
        m_objectGuid.steps[0].transformParentFinger = (goesOn ? MapButton : AgainButton).Owner;
    }

    /// <summary>Who was too tired for another try may have rested.</summary>
    private void OnItemCount(int itemId)
    {
        if (itemId == (int)ItemID.Physical && AgainButton.Toll == Toll.TooMuch)
        {
            DressButtons();
        }
    }

    private IEnumerator<Wait> DropStars()
    {
        yield return Wait.Until(() => isHurried, FirstStar);

        // Only stars that the map keeps are shown. What a lost level pays for its stars is given as a find.
        for (var star = 1; star <= message.starNumber && message.IsWon; star++)
        {
            Stars[star - 1].Active = true;
            if (message.HasPaid(star))
            {
                AddPrizes(message.Full_Message.getStarReward[star - 1]);
            }
            MusicManager.PlayOneShotUI("levelStar", index: star - 1);
            yield return Wait.Until(() => isHurried, BetweenStars);
        }

        Crown.Active = message.HasPaidClub;
        AddPrizes([.. message.Consolation, .. message.rewardItems, .. message.HasPaidClub ? message.VIP_Reward : []]);
        PhysicalSystem.ExplainCost(Cost); // before "Again" can be pressed
        yield return Wait.Seconds(Admired);
        UIManager.instance.Prizes.SendCounted((int)ItemID.Coin, Run.GetPlayerSingleRoundCurrencyWithAdd(), m_textCoin.Owner.Child("Icon")!);
        SendPrizesHome();
    }

    /// <summary>What is there already grows.</summary>
    private void AddPrizes(IReadOnlyList<Item> prizes)
    {
        if (prizes.Count == 0)
        {
            return;
        }
        foreach (var prize in prizes)
        {
            var place = won.FindIndex(item => item.itemId == prize.itemId);
            if (place < 0)
            {
                won.Add(prize);
            }
            else
            {
                won[place] = ItemManager.instance.CloneItem(prize.itemId, won[place].Count + prize.Count);
            }
        }
        Prizes.Show(won);
        PrizePlate.Active = true;
        foreach (var (cell, item) in Prizes.Zip(won))
        {
            if (prizes.Any(prize => prize.itemId == item.itemId))
            {
                cell.Owner.Get<Hop>()?.Play();
            }
        }
        MusicManager.PlayOneShotUI("goalReward");
    }

    /// <summary>What the level has paid flies to the counters, once.</summary>
    private void SendPrizesHome()
    {
        if (PrizePlate.Active)
        {
            Prizes.SendHome();
            PrizePlate.Active = false;
        }
    }
}
