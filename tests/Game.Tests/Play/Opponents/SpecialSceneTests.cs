namespace Tumbleway.Game.Tests;

/// <summary>A staged scene at the end of a level: its clip brings characters, and a boss who runs away.</summary>
public class SpecialSceneTests : HeroTest
{
    [Fact]
    public void ASceneEndsWhenItsShowSaysSoAfterTheBossHasRunAway()
    {
        WriteContent("Test/Show.xml", """
            <Clips><Clip name="show" length="3"><Cue at="0.1" call="PlayBossAnim(back|round)" /><Cue at="0.2" call="End" /><Cue at="0.9" call="HideScene" /></Clip></Clips>
            """);
        WriteContent("Test/Boss.xml", """
            <Clips><Clip name="back" length="0.5" /><Clip name="round" length="0.2" /><Clip name="away" length="1" wrap="Loop" /></Clips>
            """);
        var scene = new SceneObject { Active = false }.Add<GameSpecialScene>();
        var stage = new SceneObject("Stage", scene.Owner) { Active = false };
        var container = new SceneObject("Boss", stage) { LocalPosition = Vector3.One };
        var boss = Template.Parse("<Object><ClipPlayer clips='Test/Boss' /></Object>").Copy();
        boss.SetParent(new SceneObject("Body", container), keepWorldPose: false);
        var show = Template.Parse("""
            <Object><ClipPlayer clips="Test/Show" />
              <GameSpecialSceneHelper backAniName="back" roundAniName="round" escapeAniName="away" backSpeed="2" backLoopCount="2" escapeSpeed="10" escapeDistance="5" />
            </Object>
            """).Copy(prepare: copy => copy.Require<GameSpecialSceneHelper>().bossAnim = boss.Require<ClipPlayer>());
        show.SetParent(stage, keepWorldPose: false);
        scene.m_animatorShow = show.Require<ClipPlayer>();
        stage.Active = true;

        Road.m_speicalScene = scene;
        var hasEnded = false;
        Road.ShowSpeicalScene(() => hasEnded = true);
        Run(0.5f);
        Assert.Equal("back", boss.Require<ClipPlayer>().Current?.Name);
        Run(2);
        Assert.Equal((false, "away"), (hasEnded, boss.Require<ClipPlayer>().Current?.Name));
        Assert.InRange(container.LocalPosition.Z, 6.8f, 7.3f);
        RunUntil(() => hasEnded, limit: 3);
        Step();
        Assert.Equal((true, false, true, false), (hasEnded, scene.Exists, GameSpecialScene.instance is null, Road.isSpeicalScene));
    }

    [Fact]
    public void AFightIsWonAsSoonAsItsClosingSceneBeginsAndItsLastPictureStays()
    {
        var level = new SceneObject("Rules").Add<LevelModelManager>();
        (level.type, level.preType) = (LevelType.Boss, LevelType.Boss);
        var scene = Template.Require("Special/SnoozeGoes").Copy().Require<GameSpecialScene>();
        scene.Show(() => { });
        Assert.True(level.Outcome is { IsWon: true });
        Run(1);

        scene.Hide();
        Run(0.5f);
        Assert.True(scene.Exists);
        RunUntil(() => !scene.Exists, limit: 2);
    }
}
