namespace Tumbleway.Game.Tests;

/// <summary>The small components that play clips on things beside the road.</summary>
public class ClipComponentTests : HeroTest
{
    private const string TwoClips = """
        <Clips>
          <Clip name="one"><Move node="Part" keys="0: 0 0 0; 1: 1 0 0" /></Clip>
          <Clip name="two"><Move node="Part" keys="0: 0 0 0; 0.5: 0 1 0" /></Clip>
        </Clips>
        """;

    [Fact]
    public void TwoOfAKindDoNotMoveInStep()
    {
        var states = Enumerable.Range(0, 4).Select(_ => Make("<PlayRandomAniFrame />").Get<ClipPlayer>()!.Current!.Progress % 1);
        Assert.True(states.Distinct().Count() > 2);
    }

    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(0, 1, false)]
    public void ClipsAreDrawnByTheirWeights(int first, int second, bool isFirstPossible)
    {
        var clips = Make($"""<RandomAnimation anims="one, two" p="{first}, {second}" />""").Require<RandomAnimation>();
        var drawn = Enumerable.Range(0, 300).Select(_ => clips.GetNextAnimId()).ToList();
        Assert.Contains(1, drawn);
        Assert.Equal(isFirstPossible, drawn.Count(id => id == 0) > 50);
    }

    [Fact]
    public void ACreatureAnswersHitsAndGoesBackToIdling()
    {
        var creature = Make("""
            <Animations>
              <Idles><clip clip="one" wrapMode="Loop" /></Idles>
              <Beaten><clip clip="two" ifNor="true" /></Beaten>
            </Animations>
            """).Require<Animations>();
        creature.HasHit_Anim("", 2);
        Run(0.2f);
        Assert.Equal(21, creature.AnimID);
        Run(0.6f);
        Assert.Equal(1, creature.AnimID);
        creature.PlayerState = playerStates.Player_03;
        creature.HasHit_Anim("", 2);
        Assert.Equal((0, 31), (creature.HealthyValue, creature.PlayAnimID));
    }

    [Fact]
    public void ASmallSceneGoesWhenBothItsClipsHavePlayed()
    {
        var scene = Make("""<NormalCGAnims playID="1"><cg1 clip="one" /><cg2 clip="two" /></NormalCGAnims>""");
        Run(1.3f);
        Assert.True(scene.Exists);
        Run(0.6f);
        Assert.False(scene.Exists);
    }

    [Fact]
    public void AMoverFromTheHerosPlaceCoversItsWayAndSwitchesItselfOff()
    {
        var mover = new SceneObject().Add<RoadMoveBase>(made => (made.rightGap, made.upGap) = (0, 0));
        mover.Init(1, 40, new(0, 0, -10));
        var start = mover.trackInfo.GetCurrentPosition().Z;
        Assert.Equal(Feet.Z - 10, start, tolerance: 1);
        Run(0.9f);
        Assert.Equal(start + 36, mover.Owner.Position.Z, tolerance: 1.5f);
        Run(0.2f);
        Assert.False(mover.Owner.Active);
    }

    private SceneObject Make(string components)
    {
        WriteContent("Test/Clips.xml", TwoClips);
        return Template.Parse($"""<Object>{components}<ClipPlayer clips="Test/Clips" /><Object name="Part" /></Object>""").Copy();
    }
}
