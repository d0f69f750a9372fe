namespace Tumbleway.Game;

/// <summary>The page of the developer's overlay on which parts of a run are tried out, and a line for commands.</summary>
public sealed class TestPage : Component
{
    private const float FlightSeconds = 10;
    private const float GiantSeconds = 3;

    public InputField Command = null!;
    public Label Answer = null!;
    public DebugMapInfo MapInfo = null!;
    public Label Distance = null!;
    public Label Enemies = null!;

    private static PlayerControl? Hero => Master.IsGameRun ? PlayerControl.Instance : null;

    public void StartFlight() => Hero?.skillControl.StartFly(FlightSeconds, 0);

    public void EndFlight() => Hero?.skillControl.EndFly();

    public void Grow()
    {
        if (Hero is { } hero)
        {
            GameEventDispatcher.dispatcherEvent(hero, new CharacterGrowUpEvent(GiantSeconds));
        }
    }

    public void Ride() => Hero?.shipsContrl.PlayerSliderCtrl?.StartSlide();

    /// <summary>Another hero runs on.</summary>
    public void ChangeHero()
    {
        if (Hero?.shipsContrl is { } rig)
        {
            rig.Relay((rig.playerId + 1) % HeroCarousel.Count);
        }
    }

    /// <summary>All enemies that come from now on fall at the first blow, or are themselves again.</summary>
    public void WeakenEnemies()
    {
        TestEnemyHP.IsWeak = !TestEnemyHP.IsWeak;
        Enemies.Text = TestEnemyHP.IsWeak ? "TestStrong" : "TestWeak";
    }

    /// <summary>Opens the page, with the piece of road that the hero runs on.</summary>
    public static void ShowMapOfRun()
    {
        BriscoToolView.Show();
        BriscoToolView.instance?.Turn((int)ToolViewType.TEST);
        BriscoToolView.instance?.Owner.GetInChildren<TestPage>(includeInactive: true)?.MapInfo.Owner.Active = true;
    }

    /// <summary>The pieces round the hero, then the distance, then neither.</summary>
    public void ShowMap()
    {
        var wasShown = MapInfo.Owner.Active;
        MapInfo.Owner.Active = !wasShown || MapInfo.type == DebugMapInfo.DebugType.地图信息;
        MapInfo.type = wasShown ? DebugMapInfo.DebugType.奔跑距离 : DebugMapInfo.DebugType.地图信息;
    }

    public void Run() => Answer.Text = DeveloperCommands.Run(Command.Text);

    protected override void Step() => Distance.SetNumber((int)DynamicData.RunDistance, "米数:");

    protected override void Created() => Owner.GetOrAdd<UILogCollect>();
}
