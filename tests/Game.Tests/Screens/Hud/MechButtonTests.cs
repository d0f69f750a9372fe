namespace Tumbleway.Game.Tests;

/// <summary>The mech's button in a run, and the ride that it starts.</summary>
public class MechButtonTests : HudTest
{
    private static readonly int Rumble = (int)ItemIDCustom.Mech;

    private static GameRunSkillButton Button => Overlay.m_skillUI.m_buttonSkillMech!;

    private static void StartOwning(bool mech)
    {
        TutorialManager.SkipLessons();
        PlayerUtils.Save(nameof(TutorialManager.IsMechaTutorial), false);
        StartEmptyRun();
        if (mech)
        {
            Hold(Rumble, 1);
        }
        Overlay.m_skillUI.RefreshButton(true);
        RunScreens.ShowSkillButtons();
        Step();
    }

    [Fact]
    public void ARideTakesTheHeroInChangesItsFormAndRestsAfterwards()
    {
        StartOwning(mech: true);
        Play("key X; wait 1.2");
        Assert.True(Hero.IsMechaCar);
        Assert.True(Hero.GetCurrentSpeed() > 10);
        Assert.Equal("player", Hero.characterModelCtrl!.Owner.Parent!.Name);

        Play("key Up; wait 0.1");
        Assert.True(Hero.shipsContrl.m_mechControl!.m_animator!.IsIn("CarToMecha"));
        Play("wait 1");
        Assert.True(Hero.IsMechaPerson);
        Play("key X; wait 0.1");
        Assert.True(Hero.IsMechaCar);
        Assert.Equal(0, Flags.healthy.time);

        RunUntil(() => !Hero.ISMechaState);
        Assert.Equal("PlayerContainer", Hero.characterModelCtrl!.Owner.Parent!.Name);
        Assert.True(Button.m_time > 80);
        Assert.True(Flags.healthy.isInvincible);
        Play("key X; wait 0.5");
        Assert.False(Hero.ISMechaState);
    }

    [Fact]
    public void AFlightThatHasToWaitForTheEndOfARideLooksIt()
    {
        StartOwning(mech: true);
        SkillConfigManager.getSkill(1)!.isTryUse = true;
        Overlay.m_skillUI.RefreshButton(true);
        var flight = Overlay.m_skillUI.m_buttonSkill;
        Play("key X; wait 1.2");
        Assert.Equal((true, 0), Looks());
        Play("key Z; wait 0.5");
        Assert.False(Flags.isFly);
        Assert.Contains(World.All<UIAlertItem>(), static tip => !tip.IsLeaving);

        // What it has answered goes with its reason.
        Hero.EndChangeToMecha();
        RunUntil(() => !Hero.ISMechaState);
        Run(0.5f);
        Assert.Equal((false, 1), Looks());
        Assert.DoesNotContain(World.All<UIAlertItem>(), static tip => !tip.IsLeaving);

        (bool, float) Looks() => (flight.Owner.Require<Button>().IsPale, flight.Owner.GetInChildren<KeyCap>()!.Owner.Require<Group>().Alpha);
    }

    [Fact]
    public void APauseHoldsTheRideAndTheEndOfTheRunEndsIt()
    {
        StartOwning(mech: true);
        Play("key X; wait 2; key Escape; wait 20; key Escape; wait 4");
        Assert.True(Hero.ISMechaState);

        Flags.healthy.HealthyValue = 0;
        Hero.OnDead(DeathType.Land);
        Step(3);
        Assert.False(Hero.ISMechaState);
        Assert.True(Flags.isCanControl);
        Assert.Equal("PlayerContainer", Hero.characterModelCtrl!.Owner.Parent!.Name);
        Assert.Equal(GameState.Die, Master.GameState);
    }

    [Fact]
    public void WhoLacksTheMechIsOfferedItAndTheRunWaits()
    {
        StartOwning(mech: false);
        Hold((int)ItemID.Pet1, 1);
        Hold((int)ItemID.Pet3, 1);
        PetManager.instance.ICurrentID = (int)ItemID.Pet1;
        Hold((int)ItemID.Diamond, 20);
        Button.OnClickSkill();
        Play("wait 0.5");
        Assert.True(IsShown(UIMechBuy.c_name));
        Assert.Equal(GameState.Pause, Master.GameState);

        Play("press Buy; wait 0.5");
        Assert.True(IsShown(UIShortfall.c_name));
        Play("key Escape; wait 0.5; key Escape; wait 0.5");
        Assert.Equal((GameState.Running, 20), (Master.GameState, Diamonds));

        Hold((int)ItemID.Diamond, 200);
        Button.OnClickSkill();
        Play("wait 0.5; press Buy; press OK; wait 1.5");
        Assert.True(Hero.ISMechaState);
        Assert.Equal((95, GameState.Running), (Diamonds, Master.GameState));
        Assert.Equal((int)ItemID.Pet1, PetManager.instance.ICurrentID);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    public void MissionLevelsHaveItUnlessOneSlashesOrRaces(int level, bool isThere)
    {
        TutorialManager.SkipLessons();
        StartServices();
        Unfolding.ShowAll();
        Hold(Rumble, 1);
        StartLevel(level);
        RunUntil(() => GameRunUI.instance is { IsLive: true });
        Assert.Equal((isThere, false), (Button.IsLive, Overlay.m_skillUI.m_buttonSkill.IsLive));
        if (isThere)
        {
            Play("key X; wait 1");
            Assert.True(Hero.ISMechaState);
        }
    }

    [Fact]
    public void TheRoadsLessonObeysBothSwipesAndIsGivenAgainIfItIsCutShort()
    {
        StartOwning(mech: false);
        Button.Owner.Active = false;
        Overlay.m_skillUI.ShowGamePush(GameRunSkillUI.MechGrant);
        (Hero.isMechaSkillTutorial, Hero.mechaSkillTutorialState) = (true, 0);
        Play("wait 0.8; key Up; wait 0.1");
        Assert.True(Hero.IsMechaPerson);
        Hero.ForceEndMecha();
        Assert.True(TutorialManager.instance!.IsMechaTutorial);

        TutorialManager.instance.IsMechaTutorial = false;
        Overlay.m_skillUI.ShowGamePush(GameRunSkillUI.MechGrant);
        (Hero.isMechaSkillTutorial, Hero.mechaSkillTutorialState) = (true, 0);
        Play("wait 0.8; key Up; wait 1; key Down; wait 0.1");
        Assert.True(Hero.IsMechaCar);
        Hero.ForceEndMecha();
        Assert.False(TutorialManager.instance.IsMechaTutorial);
    }

    [Fact]
    public void ThereIsNoRoomInItForATigerOrAGiant()
    {
        StartOwning(mech: true);
        Hero.skillControl.startDriverTiger();
        Play("key X; wait 1.5");
        Hero.skillControl.startDriverTiger();
        Hero.Animate(AnimatorEventType.Run);
        Run(0.2f);
        Assert.Equal((true, false, true), (Hero.IsMechaCar, Flags.isDriverTiger, Hero.HeroAnimation!.HasTag("Seat")));

        var eye = CameraFollow.Instance!.Owner.Position.Y;
        Hero.skillControl.GrowUp(60);
        Run(2);
        Assert.InRange(CameraFollow.Instance.Owner.Position.Y, eye - 1, eye + 1);
        RunUntil(() => !Hero.ISMechaState);
        Run(1);
        Assert.Equal(2, Hero.skillControl.Giant.Size, 1);
    }

    [Fact]
    public void ItsButtonAlsoStandsAlone()
    {
        StartServices();
        var corner = Template.Require("UI/Hud/Parts/MechCorner").Copy(UIManager.instance.UIRoot).Require<GameRunMechUI>();
        corner.Show();
        Assert.Equal((Rumble, true), (corner.m_skillButton.m_config!.Iitem.itemId, corner.m_skillButton.m_objectGetNot!.Active));
        corner.Hide();
        Assert.False(corner.m_skillButton.IsLive);
    }

    /// <summary>Whoever has watched a video for a ride needn't find a button, and loses nothing to a flight over all lanes.</summary>
    [Fact]
    public void OneOnTrialComesByItselfUntilTheWholeRideIsOver()
    {
        StartOwning(mech: false);
        MechManage.StartTrial(MechManage.instance.getMechByItemId(Rumble)!);
        var seconds = 0f;
        RunUntil(() => Hero.ISMechaState);
        Assert.Contains(World.All<UIAlertItem>(), static tip => tip.Says("Rumble is yours for one ride!"));
        foreach (var cutShort in new Action[] { Hero.ForceEndMecha, Hero.EndChangeToMecha, () => { } })
        {
            Play("wait 3");
            Assert.True(Hero.ISMechaState);
            cutShort();
        }
        for (; Hero.ISMechaState; seconds += Clock.Delta)
        {
            Step();
        }
        Assert.InRange(seconds, 8, 12);
        Assert.False(Button.isGet());
        Run(3);
        Assert.False(Hero.ISMechaState);
    }

    [Fact]
    public void OneOnTrialWaitsForWhoIsOnASkateboard()
    {
        StartOwning(mech: false);
        var board = Hero.shipsContrl.PlayerSliderCtrl!;
        board.StartSlide();
        MechManage.StartTrial(MechManage.instance.getMechByItemId(Rumble)!);
        Run(board.Dur - 1);
        Assert.True(board.IsSliding && !Hero.ISMechaState);
        RunUntil(() => Hero.ISMechaState, limit: 4);
    }

    /// <summary>Less than half a ride counts as none.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(12, false)]
    public void AFallLeavesATrialThatHardlyBeganForTheNextRun(float seconds, bool isLeft)
    {
        StartOwning(mech: false);
        MechManage.StartTrial(MechManage.instance.getMechByItemId(Rumble)!);
        RunUntil(() => Hero.ISMechaState);
        Run(seconds);
        Fall();
        Hero.Reset();
        Assert.Equal(isLeft, MechManage.IsRideLent);
    }

    private static Character Flags => Hero.character;
}
