namespace Tumbleway.Engine.Tests;

public class AnimationTests : EngineTest
{
    public AnimationTests()
    {
        WriteContent("Moves.xml", """
            <Clips>
              <Clip name="rise"><Move node="Lid" keys="0: 0; 1: 0 10 0" linear="true" /><Cue at="1" call="Ping" /></Clip>
              <Clip name="aside" wrap="Loop"><Move node="Lid" keys="0: 4 0 0; 1: 4 0 0" /><Cue at="0" call="Note(round)" /></Clip>
              <Clip name="nod"><Move node="Lid" keys="0: 7; 1: 7 7 9" linear="true" /></Clip>
            </Clips>
            """);
        WriteContent("Machine.xml", """
            <StateMachine clips="Moves" fade="0">
              <Parameters triggers="Go, Nod" flags="Held" numbers="Pace=1" />
              <To state="Rise" when="Go, not Held" />
              <State name="Aside" clip="aside" loops="true" speedBy="Pace" />
              <State name="Rise" clip="rise" tag="Air"><To state="Aside" fade="0.5" /></State>
              <Layer adds="true">
                <State name="Still"><To state="Nod" when="Nod" /></State>
                <State name="Nod" clip="nod" />
              </Layer>
            </StateMachine>
            """);
    }

    [Fact]
    public void ClipsPlayToTheirEndCallTheirCuesAndHandOverToTheQueue()
    {
        var (player, lid, diary) = Make<ClipPlayer>("<ClipPlayer clips='Moves' />");
        player.Play("rise");
        player.Queue("aside");
        Run(0.5f);
        AssertNear(new Vector3(0, 5, 0), lid.LocalPosition);

        Run(2);
        Assert.True(player.IsPlaying("aside"));
        Assert.Equal("started ping round round", diary.Read());
    }

    [Fact]
    public void AClipPlaysBackwardsAndCrossFades()
    {
        var (player, lid, _) = Make<ClipPlayer>("<ClipPlayer clips='Moves' />");
        player["rise"]!.Speed = -1;
        player.Play("rise");
        Run(0.5f);
        player.Restart("rise");
        Run(0.25f);
        AssertNear(new Vector3(0, 7.5f, 0), lid.LocalPosition);

        player.Play("aside", fade: 0.5f);
        Run(0.25f);
        AssertNear(new Vector3(2, 2.5f, 0), lid.LocalPosition);
        Assert.False(player.Play("unknown"));
    }

    [Fact]
    public void ATriggerWaitsForItsConditionsActsWithoutTimePassingAndIsUsedUp()
    {
        var (player, lid, _) = Make<StateMachinePlayer>("<StateMachinePlayer machine='Machine' />");
        player.SetFlag("Held", true);
        player.SetTrigger("Go");
        player.SetNumber("Pace", 2);
        Run(1.25f);
        Assert.Equal(("Aside", 2.5f), (player.State.Name, MathF.Round(player.State.Progress, 2)));

        player.SetFlag("Held", false);
        player.Advance(0);
        Assert.Equal("Air", player.State.Tag);
        Run(1.25f);
        Assert.Equal(("Aside", true), (player.State.Name, player.IsFading));
        AssertNear(new Vector3(2, 5, 0), lid.LocalPosition, 0.6f);
    }

    [Fact]
    public void AnAddingLayerMovesOnTopOfTheFirst()
    {
        var (player, lid, _) = Make<StateMachinePlayer>("<StateMachinePlayer machine='Machine' />");
        player.SetTrigger("Nod");
        Run(0.5f);
        AssertNear(new Vector3(4, 0, 1), lid.LocalPosition);
    }

    [Fact]
    public void AMachineWithAMistakeNamesItsLine()
    {
        WriteContent("Bad.xml", "<StateMachine>\n<State name='A'><To state='B' /></State></StateMachine>");
        Assert.Null(Content.Load<StateMachine>("Bad"));
        ExpectError("'Bad' can't be read: line 2: there is no state 'B'");
    }

    private static (T Player, SceneObject Lid, Diary Diary) Make<T>(string component) where T : Animated
    {
        var root = Template.Parse($"<Object><Diary />{component}<Object><Object name='Lid' /></Object></Object>").Copy();
        root.Require<Diary>().Read();
        return (root.Require<T>(), root.Descendant("Lid")!, root.Require<Diary>());
    }
}
