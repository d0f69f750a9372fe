namespace Tumbleway.Game.Tests;

/// <summary>Whatever a hero rides, wears or becomes can begin while another such thing lasts. Afterwards he runs on as before.</summary>
public sealed class FeaturesMeetTests : RunTest
{
    private const float Seconds = 4;
    private const float LongestRide = 16;

    private static readonly Dictionary<string, Action> Features = new()
    {
        ["board"] = static () =>
        {
            Hero.shipsContrl.PlayerSliderCtrl!.AddEnergy(1000);
            Gameplay.UseSlide();
        },
        ["mech"] = static () => Hero.StartChangeToMecha(Seconds),
        ["flight"] = static () => Hero.skillControl.StartFly(Seconds, FlightKind.Skill),
        ["giant"] = static () => Hero.skillControl.GrowUp(Seconds),
        ["tiger"] = static () => Hero.skillControl.startDriverTiger(),
        ["magnet"] = static () => Hero.skillControl.UseMagnet(Seconds, SkillLauncher.PLAYER),
        ["shield"] = static () => Hero.skillControl.EquipShield(Seconds),
        ["boost"] = static () => Gameplay.OnPlayerEnergySpeedUp(Seconds),
        ["relay"] = static () => Hero.shipsContrl.Relay(Hero.shipsContrl.playerId == 0 ? 1 : 0),
        ["jump"] = static () => Input.FeedKeyStroke(Key.Up),
    };

    private static string State
    {
        get
        {
            var (flags, model, eye) = (Hero.character, Hero.characterModelCtrl!.Owner, CameraFollow.Instance!.cam);
            (string Name, bool IsOn)[] marks =
            [
                ("flies", flags.isFly || flags.isFlyReward), ("giant", flags.isGrowUp),
                ("mech", flags.isChangeToMecha || Hero.ISMechaState),
                ("board", flags.IsSlider || flags.IsSlideDown), ("tiger", flags.isDriverTiger || flags.isRide), ("magnet", flags.isMagnet),
                ("shield", flags.isShield), ("held", !flags.isCanControl || !flags.isCanShift || flags.isAutoMove),
                ("safe", flags.isInvicinble),
            ];
            var view = eye.Owner.Position - Hero.Owner.Position;
            return $"{string.Join(' ', marks.Where(static mark => mark.IsOn).Select(static mark => mark.Name))} in {model.Parent?.Name}, "
                + $"size {model.LocalScale.X * Hero.Owner.LocalScale.X:0}, shown {model.Active}, seen from {view.Y:0} and {view.Z:0} at {eye.FieldOfView:0}";
        }
    }

    [Theory]
    [InlineData(0.05f)]
    [InlineData(2)]
    public void AnyTwoEndCleanly(float gap)
    {
        RunOnAnEmptyRoad();
        var usual = State;
        foreach (var (first, begin) in Features)
        {
            foreach (var (second, follow) in Features)
            {
                begin();
                Run(gap);
                follow();
                Run(LongestRide);
                Run(Gameplay.SkateboardIsUsing() ? LongestRide : 0); // a board has waited for the other ride
                Assert.True(State == usual, $"{first}, then {second}: {State} for {usual}");
            }
        }
    }

    [Fact]
    public void WhoEndsARaceWithAllOfThemBeginsTheNextRunWithNone()
    {
        RunOnAnEmptyRoad();
        var usual = State;
        OpenMainScene();
        StartRace();
        var turn = 0;
        RunUntil(() =>
        {
            Hero.character.healthy.HealthyValue = 3;
            if (++turn % Clock.StepsPerSecond == 0)
            {
                Features.Values.ElementAt(turn / Clock.StepsPerSecond % Features.Count)();
            }
            return !Master.IsGameRun;
        }, limit: 300);
        Run(5);

        ShowHubStage();
        RunOnAnEmptyRoad();
        Assert.Equal(usual, State);
    }

    private static void RunOnAnEmptyRoad()
    {
        StartRun();
        LayRoad(Piece(0));
        Run(5);
    }
}
