namespace Tumbleway.Game;

/// <summary>The page of the developer's overlay on which parts of a run are tried out, and a line for commands.</summary>
public sealed class TestPage : Component
{
    private const float FlightSeconds = 10;
    private const float GiantSeconds = 3;

    public InputField Command = null!;
    public Label Answer = null!;
    public SceneObject MapInfo = null!;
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
        BriscoToolView.instance?.Owner.GetInChildren<TestPage>(includeInactive: true)?.MapInfo.Active = true;
    }

    public void ShowMap() => MapInfo.Active = !MapInfo.Active;

    public void Run() => Answer.Text = DeveloperCommands.Run(Command.Text);

    protected override void Created() => Owner.GetOrAdd<UILogCollect>();
}
