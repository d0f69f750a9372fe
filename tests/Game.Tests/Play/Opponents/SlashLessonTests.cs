namespace Tumbleway.Game.Tests;

/// <summary>The first level with toys teaches to slash, in the level itself.</summary>
public class SlashLessonTests : RunTest
{
    [Fact]
    public void TheHeroWaitsBeforeEachGroupUntilItIsSlashedOrLosesInterest()
    {
        StartLevel(2);
        var lesson = EnemyManager.Instance!;

        // No power runs out meanwhile.
        WaitForGroup(1);
        SkillManager.Instance!.UseProp(TypeProp.Shield, 10);
        var clock = GameRunUI.instance!.m_propUI.m_listButton.Single(static button => button.m_itemID == (int)TypeProp.Shield);
        var (left, shown) = (Hero.skillControl.Shield.TimeLeft, clock.m_time);
        Run(1);
        Assert.Equal((left, shown), (Hero.skillControl.Shield.TimeLeft, clock.m_time));
        Input.FeedKeyStroke(Key.Space);
        RunUntil(() => lesson.tutorialIndex == 1, limit: 2);

        WaitForGroup(2);
        RunUntil(() => lesson.tutorialIndex == 2, limit: 40);

        WaitForGroup(3);
        var place = Hero.Slash.NearestPlace()!.Value;
        foreach (var x in Enumerable.Range(0, 12))
        {
            Input.FeedPointer(new Vector2(60 * x + 30, place.Y), true);
            Step();
        }
        RunUntil(() => lesson.CheckTutorialEnd, limit: 2);
        Assert.False(TutorialManager.instance!.IsEnemyTutorial);
        RunUntil(() => Hero.GetCurrentSpeed() > 10, limit: 5);

        void WaitForGroup(int size)
        {
            RunUntil(() => Hero.isStopRun && Hero.GetCurrentSpeed() < 1);
            Assert.Equal(size, lesson.enemyTutorialList.Count);
            Assert.All(lesson.enemyTutorialList, enemy => Assert.True(enemy.IsMarked));
        }
    }
}
