namespace Tumbleway.Game;

/// <summary>Chooses the map sequencer and the country of a run, and the sky that goes with it.</summary>
public sealed class RunSequences(GroundManager road)
{
    /// <summary>What obstacles wear under each sky.</summary>
    public const string HatFolder = "Obstacle/Hats/";

    /// <summary>The activity in which boxes of a race hold money.</summary>
    private const int EnvelopeRace = 2;

    private const string LevelFolder = "Road/Levels/";
    private const string EndlessRoad = "Road/Endless";
    private const string FirstRaceKey = "firstPK";
    private const int RaceCountries = 6;
    private const int TutorialStyle = 1;

    /// <summary>A player sees other countries after this many runs, or after one run of <see cref="TravelDistance"/>.</summary>
    private const int RunsAtHome = 9;

    private const float TravelDistance = 3000;

    /// <summary>The one place that gates lead to and that is no country.</summary>
    private const string SkyUnderTheSea = "Deep";

    private bool hasTravelledFar;
    private float hour;
    private int? nextCountry;
    private int? raceCountry;

    /// <summary>Where the mission level lies, whichever country endless runs are in.</summary>
    private int? levelCountry;

    private MapRandom? rehearsed;

    public static int Country => GroundManager.instance?.Sequences.levelCountry ?? GameControl.instance?.CountryID ?? 0;

    /// <summary>A profile that is made to look at one country has all its runs there.</summary>
    public static int? OnlyCountry
    {
        get => Settings.GetInt(nameof(OnlyCountry), -1) is >= 0 and var country ? country : null;
        set => Settings.SetInt(nameof(OnlyCountry), value ?? -1);
    }

    /// <summary>The current country as the active sequencer describes it.</summary>
    public MapLibCountry? CountryRecord => road.mapRandom.CountryAt(Country);

    public bool isBuildStatic { get; private set; } = true;

    /// <summary>At which hour of the day the endless run begins, another one each time. Levels and races have none.</summary>
    public float? FirstHour { get; private set; }

    /// <summary>How many pieces the current race has.</summary>
    public int RacePieces { get; private set; }

    private string LevelName => Path.GetFileName(PathOfLevel(road.levelID));

    /// <summary>All of them. The road of a mission level knows only its own.</summary>
    private MapLibCountry[] Countries => road.Owner.Require<MapRandom>().sceneBuildIDsCountryArr is [_, ..] own ? own
        : Template.Require(EndlessRoad).Root.Require<MapRandom>().sceneBuildIDsCountryArr;

    private bool IsRace => road.startMapRandom == road.PKMapRandom;

    /// <summary>The template that holds a mission level's sequence.</summary>
    public static string PathOfLevel(int level) => $"{LevelFolder}Level{level}";

    public void ChooseEndless()
    {
        levelCountry = null;
        road.mapRandom = road.startMapRandom = rehearsed ?? road.Owner.Require<MapRandom>();
        road.mapRandomID = GroundManager.OwnSequence;
        road.Boss.AvoidSpecialStretchesOf(road.mapRandom);
    }

    /// <summary>From now on endless runs follow the sequence of another template; an unknown one brings the game's own back.</summary>
    public bool Rehearse(string path)
    {
        rehearsed?.Owner.Destroy();
        rehearsed = Template.Load(path)?.Copy(road.Owner).Get<MapRandom>();
        return rehearsed is not null;
    }

    /// <summary>
    /// Draws the country of a race as soon as the player asks for one, so that its scenery is on the way before the road is laid.
    /// </summary>
    public void ChooseRaceCountry()
    {
        var isFirstRace = PlayerUtils.GetBool(FirstRaceKey, true);
        PlayerUtils.Save(FirstRaceKey, false);
        raceCountry = isFirstRace ? GameControl.FallbackCountry : Chance.Range(0, RaceCountries);
        SpawnManager.instance?.Country.Enter(GameControl.ShownCountry(raceCountry.Value));
    }

    public void ChooseRace()
    {
        if (road.PKMapRandomPool is [])
        {
            Log.Error("The scene has no road for races.");
            return;
        }
        if (raceCountry is null)
        {
            ChooseRaceCountry();
        }
        GameControl.instance?.countryId = raceCountry!.Value;
        (raceCountry, levelCountry) = (null, null);
        road.startMapRandom = road.PKMapRandom = Chance.Pick(road.PKMapRandomPool);
        RacePieces = road.PKMapRandom.GetDistanceRoadCount();
        road.mapRandomID = GroundManager.OwnSequence;
        road.Boss.AvoidSpecialStretchesOf(road.mapRandom);
        BriscoLog.Log("初始化PK赛地图：" + road.PKMapRandom.Owner.Name);
    }

    public void ChooseLevel(int level)
    {
        road.levelID = level;
        if (road.Owner.Child(LevelName) is null)
        {
            Template.Load(PathOfLevel(level))?.Copy(road.Owner, sequence => sequence.Name = LevelName);
        }
        isBuildStatic = CheckBuildStatic();
        var needsOpening = !SpeakSystem.instance.isVisit(level) || TutorialManager.instance is { IsEnemyTutorial: true };
        road.Markers.BeginLevel(skipsOpening: !needsOpening);
        if (road.Owner.Child(LevelName)?.Get<MapRandom>() is { } sequencer)
        {
            road.mapRandomLevelMode = road.mapRandom = road.startMapRandom = sequencer;
            levelCountry = sequencer.sceneBuildIDsCountryArr is [var own]
                && Array.FindIndex(Countries, country => country.countryName == own.countryName) is >= 0 and var found ? found : null;
            road.mapRandomID = GroundManager.OwnSequence;
            road.rewardItem = road.activityType == EnvelopeRace ? sequencer.Owner.Get<RewardItem>() : null;
            road.rewardItem?.Init();
        }
    }

    /// <summary>Goes on with a sequencer of the fork list, from its start; a negative id only notes that none is in use.</summary>
    public void SwitchToFork(int id)
    {
        road.mapRandomID = id;
        if (id >= 0)
        {
            SwitchTo(id);
        }
    }

    /// <summary>Goes on with the run's own road where a fork led away from it.</summary>
    public void ReturnFromFork() => (road.mapRandomID, road.mapRandom) = (GroundManager.OwnSequence, road.startMapRandom);

    /// <summary>Like <see cref="SwitchToFork"/>, but a negative id leads back to the run's own sequencer.</summary>
    public void SwitchTo(int id)
    {
        var sequencer = id < 0
            ? road.mapRandomLevelMode ?? road.startMapRandom
            : road.mapRandomManager?.mapRandomList.ElementAtOrDefault(id);
        if (sequencer is null)
        {
            Log.ErrorOnce($"There is no fork sequence {id}.");
            return;
        }
        (road.mapRandomID, road.mapRandom) = (id, sequencer);
        sequencer.ResetMapRandom(Country, 0);
    }

    /// <summary>Draws the country of the next endless run ahead, so that its scenery is ready when the hub shows the road.</summary>
    public int ChooseNextCountry()
    {
        if (GameControl.instance is not { isLevelMode: false } control || IsRace)
        {
            return Country;
        }

        var travels = control.EndlessLevelDistanceReached || control.EndlessLevelPlayTimes > RunsAtHome;
        nextCountry ??= Whole(travels ? road.startMapRandom.GetRandomCountryID() : road.firstCountryId);
        return GameControl.ShownCountry(nextCountry.Value);
    }

    public void Restart()
    {
        (road.mapRandom, road.mapRandomID) = (road.startMapRandom, GroundManager.OwnSequence);
        FirstHour = null;
        if (GameControl.instance is { isLevelMode: false } control)
        {
            hasTravelledFar = control.EndlessLevelDistanceReached;
            if (!IsRace)
            {
                ChooseNextCountry();
                (control.countryId, nextCountry) = (Whole(nextCountry!.Value), null);
                FirstHour = hour += Chance.Range(0.6f, 2.4f);
            }
            control.EndlessLevelPlayTimes += road.isTutorial ? 0 : 1;
        }
        SpawnManager.instance?.Country.Enter(Country);
        road.mapRandom.ResetMapRandom(Country, road.isTutorial ? TutorialStyle : 0);
        ShowSkyOf(Country);
    }

    public void NoteDistance()
    {
        if (!hasTravelledFar && DynamicData.RunDistance >= TravelDistance && GameControl.instance is { isLevelMode: false } control)
        {
            hasTravelledFar = control.EndlessLevelDistanceReached = true;
        }
    }

    /// <summary>The name of the sky over a country, or over another place behind a gate.</summary>
    public string SkyOf(int place) =>
        (place == Country ? road.startMapRandom.CountryAt(place) : Countries.ElementAtOrDefault(place))?.skyboxName ?? SkyUnderTheSea;

    /// <summary>The country's music comes with its sky.</summary>
    public void ShowSkyOf(int country)
    {
        MusicManager.instance?.Run.Arrangement = country;
        if (!QualityManager.isLow)
        {
            var name = SkyOf(country);
            Atmosphere.Sky = GameControl.LoadSky(name);
            SpawnManager.instance?.Country.Hat = Template.Load(HatFolder + name);
        }
    }

    /// <summary>The country, or the one that stands in for it if something of it is missing, which is then named.</summary>
    private int Whole(int country)
    {
        var sky = road.startMapRandom.CountryAt(country)?.skyboxName;
        var missing = Material.Load(GameControl.SkyFolder + sky) is null ? sky : SpawnManager.instance?.Country.MissingIn(country);
        if (missing is null)
        {
            return country;
        }
        Log.ErrorOnce($"Country {country} lacks '{missing}', so country {GameControl.FallbackCountry} stands in.");
        return GameControl.FallbackCountry;
    }

    private bool CheckBuildStatic() => road.Owner.Get<PreloadingResources>()?.mapRandomList
        .FirstOrDefault(info => info.mapRandom?.Owner.Name == LevelName)?.buildStatic ?? true;
}
