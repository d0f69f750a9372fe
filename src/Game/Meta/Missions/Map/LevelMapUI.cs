namespace Tumbleway.Game;

/// <summary>One map: its levels along a road through the country, with the player's hero at the next one.</summary>
public sealed class LevelMapUI : AutoFitLanguage, IPreviewed, IClickHandler
{
    /// <summary>The pin is so high, and leans aside by so many degrees where a level lies right behind it.</summary>
    private const float PinHeight = 210;
    private const float PinLean = 34;

    /// <summary>The lower left corner of the counters, below which a pin would hide its face.</summary>
    private static readonly Vector2 Counters = new(100, 480);

    private const int Priority = -2000;
    private const float ArrivalSeconds = 0.5f;

    private const float FanfareSeconds = 2.5f;

    /// <summary>Seconds in which the hero hops from one level to the next.</summary>
    private const float HopSeconds = 0.9f;

    private const int HopsOnTheWay = 3;
    private const float HopHeight = 46;

    /// <summary>Units that a finger slips in a tap.</summary>
    private const float LongestTap = 20;

    private static int passedWhenShown = -1;

    /// <summary>The country behind the buttons.</summary>
    public Template Country = null!;

    /// <summary>In the order of the road.</summary>
    public List<MapItemUI> m_listMapButton = [];

    public Button m_buttonLeft = null!;
    public Button m_buttonRight = null!;
    public Button PlayButton = null!;
    public Label StarCount = null!;

    /// <summary>A pin with the hero's head.</summary>
    public SceneObject m_objecetFinger = null!;

    public SceneObject Pin = null!;
    public Image HeroHead = null!;
    public Vector2 m_vec3Finger;

    /// <summary>Shines behind the next level.</summary>
    public SceneObject m_objectStars = null!;

    /// <summary>Greets the player who comes to this map for the first time.</summary>
    public SceneObject Fanfare = null!;

    public List<ModelLevelRewardButton> Gifts = [];

    /// <summary>What travels along the road with the hero, the nearest first.</summary>
    public List<SceneObject> Convoy = [];

    // The red points on the ways to what the hub's red point calls for: a gift on another map, a task that is done.
    public SceneObject GiftBefore = null!;
    public SceneObject GiftBehind = null!;
    public SceneObject TaskDone = null!;

    /// <summary>What a new player meets one by one. Each has a row in "unfolding".</summary>
    public List<SceneObject> Sights = [];

    /// <summary>Points at the way on after the country's greeting.</summary>
    public SceneObject m_guid = null!;

    public MapItemUISpecial m_mapItemSpecial = null!;
    public List<MapItemTurnBasedUI> m_listMapButtonTurnbased = [];

    private MapCountry country = null!;
    private MapConvoy convoy = null!;

    /// <summary>Degrees; to the right they are negative.</summary>
    private float pinLean;

    /// <summary>The map that was shown last.</summary>
    public static LevelMapUI? instance { get; private set; }

    /// <summary>The map that shows; null if none does.</summary>
    public static LevelMapUI? Current => instance.OrNull() is { IsLive: true } map ? map : null;

    public MapInfo m_mapInfo { get; private set; } = null!;

    private static int Passed => ModelLevelCompleteManager.LevelsPassed;

    private string SeenKey => $"map_seen_{m_mapInfo.Name}";

    public static void Show(MapInfo map)
    {
        instance = GameHelper.ShowPanelPoor<LevelMapUI>(map.Name, Priority);
        instance.init(map);
    }

    public static void Hide()
    {
        if (Current is { } map)
        {
            GameHelper.HidePanelPoor(map.m_mapInfo.Name);
        }
    }

    /// <summary>Leaves the map for another screen, which leads back to it.</summary>
    public static void Visit(Action<CallBack_Void> show)
    {
        var map = UIMapManager.instance.curMapIndex;
        Hide();
        show(() => UIMapManager.instance.ShowMap(map));
    }

    public void init(MapInfo map)
    {
        m_mapInfo = map;
        m_guid.Active = false;
        Refresh();
        this.RefreshEvery(1, ShowNews);
        if (passedWhenShown != Passed)
        {
            UI_ModelLevelShowPanel.setShowRole(true);
        }
        this.RestartRoutine(Arrive(cameFrom: passedWhenShown));
        passedWhenShown = Passed;
    }

    public void Refresh()
    {
        Sights.ForEach(static sight => sight.Active = Unfolding.Has(NameOf(sight)));
        if (m_mapItemSpecial.Owner.Active)
        {
            m_mapItemSpecial.init();
        }
        foreach (var (index, button) in m_listMapButton.Index())
        {
            button.init(m_mapInfo.fromLevel + index, country.PlaceOf(index));
        }
        foreach (var (index, gift) in Gifts.Index())
        {
            PlaceGift(gift, index);
        }
        m_listMapButtonTurnbased.ForEach(duel => duel.init(m_mapInfo));
        m_buttonLeft.Owner.Active = m_mapInfo.fromLevel != 0;
        m_buttonRight.Owner.Active &= !UIMapManager.instance.isMaxLevel(m_mapInfo);
        GameHelper.SetSpriteCustom(HeroHead, ItemManager.instance.GetItem(RoleManager.instance.ICurrentID).PictureIn(0));
        StandAt(Passed - m_mapInfo.fromLevel);
        m_listMapButton.ForEach(level => level.PlaceSign(Gifts, isBetterLeft: level.Level == Passed + 1 && pinLean < 0));

        var stars = m_listMapButton.Sum(button => ModelLevelCompleteManager.instance.GetStarNum(button.Level));
        StarCount.Text = $"{stars}/{3 * m_listMapButton.Count}";
        PlayButton.Owner.Active = Passed < ModelLevelManager.instance.LastLevel;
        PlayButton.Dress(Toll.On, GameHelper.Format("MapPlay", Passed + 1), "play");
        convoy.Stand(convoy.PlacesAt(Passed - m_mapInfo.fromLevel));
    }

    /// <summary>Shows the country, and all that stands on it, so many units higher.</summary>
    public void Pull(float units)
    {
        country.Pull(units);
        foreach (var thing in (SceneObject[])
            [m_objecetFinger, m_objectStars, m_mapItemSpecial.Owner, .. Convoy, .. Gifts.Select(static gift => gift.Owner),
            .. m_listMapButton.Select(static level => level.Owner), .. m_listMapButtonTurnbased.Select(static duel => duel.Owner)])
        {
            thing.GetOrAdd<MapSight>().MoveBy(units == 0 ? default : country.MoveAt(thing.Layout().CanvasBounds.Centre));
        }
    }

    public void setStarVisible(bool isVisible) => m_objectStars.LocalScale = isVisible ? Vector3.One : Vector3.Zero;

    public void ShowPre()
    {
        UIMapManager.instance.ShowPre();
        KeyboardControl.GoOn();
    }

    public void ShowNext()
    {
        UIMapManager.instance.ShowNext();
        KeyboardControl.GoOn();
    }

    /// <summary>The next level, whichever map shows.</summary>
    public void OnClickPlay()
    {
        if (UIMapManager.instance.CurrentMap != m_mapInfo)
        {
            UIMapManager.instance.ShowMap();
        }
        UI_ModelLevelShowPanel.Show(Passed + 1);
    }

    public void OnClickTask() => UITask.Show();

    public void OnClickMapRegistered() => UITurnBasedRegistered.Show();

    public void OnClose()
    {
        Hide();
        FadeAway.EndAll(); // a new map's greeting would still be seen over the hub
        ModelLevelUIController.ModelLevelImpl.BackToMenu();
    }

    /// <summary>A tap beside all buttons; a swipe turns the map.</summary>
    void IClickHandler.PointerClicked(PointerEvent pointer)
    {
        if (pointer.Travel.Length() < LongestTap)
        {
            country.Poke(pointer.Position);
        }
    }

    void IPreviewed.Preview()
    {
        m_mapInfo = UIMapManager.instance.maps.FirstOrDefault(map => map.Name == Owner.TemplateName) ?? UIMapManager.instance.maps[0];
        ItemManager.instance.AddItem(ItemID.GameLevel, m_mapInfo.fromLevel + m_listMapButton.Count / 2 - Passed);
        Unfolding.ShowAll();
        Refresh();
    }

    protected override void Created()
    {
        base.Created();
        GameHelper.addTouchListener(this, () => Turn(m_buttonLeft, ShowPre), () => Turn(m_buttonRight, ShowNext));
    }

    /// <summary>A closed map is kept for a while, but a level that was begun from it has taken its country away.</summary>
    protected override void Activated()
    {
        if (country.OrNull() is null)
        {
            country = Country.Copy().Require<MapCountry>();
            convoy = new(this, country);
        }
        country.Owner.Active = true;
    }

    protected override void Deactivated()
    {
        Fanfare.Active = false;
        country.OrNull()?.Owner.Active = false;
    }

    protected override void Destroyed() => country.OrNull()?.Owner.Destroy();

    /// <summary>A swipe and a key do what the arrow does, and nothing where there is none.</summary>
    private static void Turn(Button arrow, Action turn)
    {
        if (arrow.Owner.Active)
        {
            turn();
        }
    }

    /// <summary>The pin and the shine; they are hidden while the next level lies on another map.</summary>
    private void StandAt(float step)
    {
        m_objecetFinger.Active = m_objectStars.Active = step >= 0 && step < m_listMapButton.Count && PlayButtonHasLevel;
        m_objectStars.Layout().At = country.PlaceOf(step);
        var place = country.PlaceOf(step);
        var scale = m_listMapButton[0].ScaleAt(place);
        m_objecetFinger.LocalScale = new Vector3(scale);
        m_objecetFinger.Layout().At = place + m_vec3Finger * scale;

        var next = country.PlaceOf(step + 1) - place;
        var isBehind = next.Y > MathF.Abs(next.X) && next.Y < PinHeight;
        var isBelowCounters = place.X > Counters.X && place.Y + PinHeight > Counters.Y;
        pinLean = isBelowCounters ? PinLean : isBehind ? MathF.CopySign(PinLean, next.X) : 0;
        Pin.LocalEuler = new Vector3(0, 0, pinLean);
    }

    /// <summary>The gifts lie behind every few levels, and stay until they are taken.</summary>
    private void PlaceGift(ModelLevelRewardButton gift, int index)
    {
        var step = (index + 1) * m_listMapButton.Count / Gifts.Count;
        var level = m_mapInfo.fromLevel + step;
        gift.Owner.Layout().At = country.PlaceOf(step - 0.5f);
        gift.Owner.Require<KeyTrail>().Way = level - 0.5f;
        gift.init(ModelLevelRewardManage.instance.getRewardByLevel(level), Math.Min(Passed, level));
    }

    private static string NameOf(SceneObject sight) => $"Map{sight.Name}";

    private static bool PlayButtonHasLevel => Passed < ModelLevelManager.instance.LastLevel;

    private void ShowNews()
    {
        var (gifts, levelsBefore) = (ModelLevelRewardManage.instance, m_mapInfo.fromLevel);
        GiftBefore.Active = gifts.HasGiftAmong(1, levelsBefore);
        GiftBehind.Active = gifts.HasGiftAmong(levelsBefore + m_listMapButton.Count + 1, int.MaxValue);
        TaskDone.Active = TaskManager.instance.CanHandIn;
    }

    /// <summary>What happens by itself on a map that has just opened.</summary>
    private IEnumerator<Wait> Arrive(int cameFrom)
    {
        var (step, isNews) = (Passed - m_mapInfo.fromLevel, cameFrom != Passed);
        if (cameFrom >= m_mapInfo.fromLevel && cameFrom < Passed && m_objecetFinger.Active)
        {
            yield return Wait.For(HopOn(cameFrom - m_mapInfo.fromLevel, step));
        }
        if (UIMapManager.instance.CurrentMap != m_mapInfo)
        {
            yield break;
        }

        if (!PlayerUtils.GetBool(SeenKey))
        {
            PlayerUtils.Save(SeenKey, true);
            Fanfare.Active = m_mapInfo.index > 0;
            if (Fanfare.Active)
            {
                MusicManager.PlayOneShotUI("newBest");
                Readiness.Startle(); // who still hammers after the boss would be gone before they see it
                yield return Wait.Seconds(FanfareSeconds);
                Fanfare.Active = false;
            }
        }
        yield return Wait.Seconds(ArrivalSeconds);

        // Whoever has opened something meanwhile may go on from there into a run.
        yield return Wait.Until(() => UIManager.instance.GetTopPanel() == Owner);
        initExtraItem(isNews);
    }

    /// <summary>After a win the hero hops to the next level, which then opens.</summary>
    private IEnumerator<Wait> HopOn(int from, int to)
    {
        var next = m_listMapButton[to];
        var (before, after) = (convoy.PlacesAt(from), convoy.PlacesAt(to));
        next.ShowClosed();
        StandAt(from);
        convoy.Stand(before);
        yield return Wait.Seconds(ArrivalSeconds);
        for (float time = 0, hop = 0; time < HopSeconds; time += Clock.Delta)
        {
            var share = time / HopSeconds;
            StandAt(float.Lerp(from, to, share));
            convoy.Stand(before, after, share);
            m_objecetFinger.Layout().At += Vector2.UnitY * HopHeight * MathF.Abs(MathF.Sin(share * HopsOnTheWay * MathF.PI));
            if (share * HopsOnTheWay >= hop)
            {
                hop++;
                MusicManager.PlayVaried("mapHop");
            }
            yield return Wait.Step;
        }
        StandAt(to);
        convoy.Stand(after);
        next.Refresh();
        next.Joy.Play();
        MusicManager.PlayOneShotUI("levelOpens");
    }

    /// <summary>What waits for the player at the next level, or at one that they have hurried to, and then the country's story.</summary>
    private void initExtraItem(bool isNews)
    {
        if (Enumerable.Range(1, Passed + 1).Select(ModelLevelManager.instance.getModelLevelMessage)
            .FirstOrDefault(static level => level is { listExtraItems.Count: > 0, isGetExtra: false }) is { } level)
        {
            UIMapExtraInfo.Show(level, isGet: true, () => initExtraItem(isNews));
        }
        else
        {
            initGuid(isNews);
        }
    }

    private void initGuid(bool isNews) => ModelLevelUIController.ModelLevelImpl.startSpeak(
        Passed + SpeakSystemOffset.c_offsetUIMap, _ => Current?.GoOn(isNews));

    /// <summary>The greeting has been told: the hand points at the very first level, later on the newest thing says what it is.</summary>
    private void GoOn(bool isNews)
    {
        setStarVisible(true);
        m_guid.Active = Passed == 0;
        if (isNews && Unfolding.LatestOnMap is { } latest
            && Sights.Find(sight => NameOf(sight) == latest.Door) is { Active: true } newcomer)
        {
            Unfolding.NoteSeen(latest.Door);
            newcomer.GetInChildren<Hop>()?.Play();
            UIManager.instance.Tips.ShowNews(GameHelper.GetStrByKey(latest.Tells), "map", () => newcomer.GetInChildren<Button>()?.Press());
        }
    }
}
