namespace Tumbleway.Game.Tests;

public class FlightSkillTests : HubTest
{
    private static SkillV2 Flight => SkillConfigManager.getSkill(1)!;
    private static GameRunSkillButton Button => GameRunUI.instance!.m_skillUI!.m_buttonSkill;

    /// <summary>As a child meets it: lent on the road, bought at home, then started by its button until it needs a rest.</summary>
    [Fact]
    public void AFlightIsLentThenBoughtThenStartedByItsButton()
    {
        OpenHub();
        TutorialManager.instance!.IsFlyTutorial = true;
        Gameplay.InitNormalGround();
        Give(ItemID.Diamond, 30 - GameHelper.s_itemDiamond.Count);
        Play("press Start");
        RunUntil(() => Hero.character.isFly, limit: 40);
        RunUntil(() => !Hero.character.isFly && Button.Owner.IsActiveInWorld, limit: 20);
        Play("press Flight; wait 0.2");
        Assert.False(Hero.character.isFly);

        Gameplay.EndGame();
        UIMain.Show(false, 1, RoleAni.Select, true, false, false);
        Run(0.5f);
        Play("press Gear; wait 0.5; press Skill; wait 0.5; press Buy; press OK; wait 0.5; key Escape; wait 0.5");
        Assert.Equal((true, 0), (Flight.isGet(), GameHelper.s_itemDiamond.Count));

        StartRun();
        Run(1);
        GameHelper.ShowRefusal(SkillRefusals.FlightWhileBouncing);
        Play("key Z");
        RunUntil(() => Hero.character.isFly, limit: 2);
        Assert.DoesNotContain(UIManager.instance.Tips.Owner.GetAllInChildren<UIAlertItem>(), static tip => !tip.IsLeaving);
        RunUntil(() => !Hero.character.isFly, limit: 8);
        var rest = Button.m_time;
        Assert.InRange(rest, 40, 58);
        Assert.Equal((Seating.Rest, $"{MathF.Ceiling(rest)}"), (Button.Seating, Button.m_textCD!.Text));
        Assert.InRange(Button.Owner.LocalScale.X, 0.7f, 0.8f);
        Play("key Z; wait 0.5");
        Assert.False(Hero.character.isFly);
        Assert.True(Button.m_time < rest);
    }

    [Fact]
    public void ATriedSkillLastsOneRun()
    {
        OpenHub();
        Flight.isTryUse = true;
        StartRun();
        Run(0.5f);
        Assert.True(Button.isGet());
        Gameplay.EndGame();
        Assert.False(Flight.isTryUse);
    }

    /// <summary>There is no flight in a race, and whoever only looks at the line hasn't run at all.</summary>
    [Theory]
    [InlineData("key Escape; until UIMain")]
    [InlineData("press Start; until GameRunPanel; wait 4; key Escape; wait 0.5; press Home; wait 0.5; press No")]
    public void ATriedSkillWaitsForARunThatHasItsButton(string race)
    {
        OpenHub();
        Flight.isTryUse = true;
        Play($"press Play; wait 0.5; press Race; until PKRunStartPanel; wait 1; {race}; wait 1");
        Assert.Equal((UIMain.c_name, true), (TopPanel, Flight.isTryUse));
    }

    [Fact]
    public void NobodyWatchesAVideoForTheSkillOfAHeroWhoCannotRun()
    {
        OpenHub(hero: Luma);
        Play("press Gear; wait 0.5; press Skill; wait 0.5");
        Assert.Equal((UIRoleSkill.c_name, false), (TopPanel, UIRoleSkill.instance!.commonTryUseBtn.Owner.Active));
    }

    [Fact]
    public void WhoeverOftenLooksWithoutBuyingIsOfferedTheTrialOnlyNowAndThen()
    {
        OpenHub();
        var offers = Enumerable.Range(0, 40).Select(_ => IsTrialOffered()).ToList();
        Assert.DoesNotContain(false, offers.Take(5));
        Assert.InRange(offers.Skip(5).Count(isOffered => isOffered), 5, 30);

        UIRoleSkill.instance!.OnClickBuy();
        Assert.True(IsTrialOffered());

        static bool IsTrialOffered()
        {
            UIRoleSkill.Show(Roles.getRoleAttrsByIndex(1)!, Flight.skillID, null);
            return UIRoleSkill.instance!.commonTryUseBtn.Owner.Active;
        }
    }
}
