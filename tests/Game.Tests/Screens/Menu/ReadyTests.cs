namespace Tumbleway.Game.Tests;

/// <summary>The last stop before a run, played through its buttons.</summary>
public class ReadyTests : HubTest
{
    private const string GetReady = "press Play; wait 0.5; press Ready; until UIReady; wait 2.5";

    private const int LateInTheGame = 50;

    private static MechConfig Rumble => MechManage.instance.getMechByIndex(1)!;

    [Fact]
    public void AMechIsTriedForAVideoAndRunsAlong()
    {
        OpenHub();
        var runs = DataController.instance.TotalEnterGameTimes;
        Play(GetReady + "; press Try; wait 7");
        Assert.Equal((true, false, false), (MechManage.isFreeUse(Rumble.itemID), Rumble.isGet(), CanPress("Try")));
        Assert.True(CanPress("Unlock"));

        Play("press Start; key Enter; until GameRunPanel; wait 2; key X; wait 2");
        Assert.Equal((int)GameModel.Adventure, GameDataManager.getVali(G_DataType.Game_Mode));
        Assert.Equal(runs + 1, DataController.instance.TotalEnterGameTimes);
        Assert.True(Hero.character.isChangeToMecha);
    }

    [Fact]
    public void WhoTurnsBackAndOpensAScreenAllTheSameStaysThere()
    {
        OpenHub();
        Play(GetReady + "; press Back");
        UIReady.instance!.OnClickPet();
        Run(2);
        Assert.Equal((UIPet.c_name, false), (TopPanel, Hub.IsLive));
    }

    [Fact]
    public void TheHubDoesNotCoverWhatWhoTurnsBackHasBoughtAllTheSame()
    {
        OpenHub();
        Give(ItemID.Diamond, 1000);
        Play(GetReady + "; press Back; press Unlock; wait 0.1; press OK; wait 2");
        Assert.Equal((UIUnlocked.c_name, false, true), (TopPanel, Hub.IsLive, Rumble.isGet()));
        Play("key Enter; wait 1; press Start; until GameRunPanel");
    }

    [Fact]
    public void WhoCannotPayForTheMechAndWantsToRunForItRuns()
    {
        OpenHub();
        Give(ItemID.Diamond, -GameHelper.s_itemDiamond.Count);
        Play(GetReady);
        UIReady.instance!.OnClickUpgrade();
        Play("wait 1; press Run; until GameRunPanel; wait 1");
        Assert.True(Master.IsGameRun);
    }

    /// <summary>Only a run that nothing came before offers the mech itself.</summary>
    [Theory]
    [InlineData("press Start", true)]
    [InlineData(GetReady + "; press Start", false)]
    [InlineData(GetReady + "; key Escape; wait 2; key Escape; wait 1; press Start", false)]
    public void WhoeverRefusedTheMechRunsWithoutItsOffer(string way, bool isOffered)
    {
        OpenHub();
        Unfolding.Step = LateInTheGame;
        Give(ItemID.Diamond, 1000);
        Play(way + "; until GameRunPanel; wait 1");
        Assert.Equal(isOffered, GameRunUI.instance!.m_skillUI.m_buttonSkillMech!.IsPromised);
    }

    [Fact]
    public void APackInvitesWhoCanPayForItUntilTheFirstNo()
    {
        OpenHub(hero: Bo);
        Unfolding.Step = LateInTheGame;
        ItemManager.instance.AddItem(Bo, 1);
        Play(GetReady);
        Assert.Empty(Inviting());
        Give(ItemID.Diamond, 1000);
        for (var draw = 0; draw < 20; draw++)
        {
            UIReady.instance!.RefreshPackage();
            Assert.True(Assert.Single(Inviting()) is not (OfferPanel.UIPackageRole or OfferPanel.UIPackageBastiron));
        }

        Play($"press {UIReady.instance!.m_packageList.Find(static pack => pack.Owner.Active)!.Owner.Name}; wait 1; press Decline; wait 1");
        Assert.Equal(UIReady.c_name, TopPanel);
        Assert.Empty(Inviting());

        static List<OfferPanel> Inviting() =>
            [.. UIReady.instance!.m_packageList.Where(static pack => pack.Owner.Active).Select(static pack => pack.m_itemID)];
    }

    /// <summary>Once a mech is owned, the same place sells the rest of its levels, and then nothing.</summary>
    [Fact]
    public void AMechIsBoughtAndGrows()
    {
        OpenHub();
        MechManage.StartTrial(Rumble);
        Give(ItemID.Diamond, 1000);
        Play(GetReady);
        Buy("Unlock");
        Play("wait 3; key Enter; wait 1");
        Assert.True(Rumble.isGet());
        Buy("Top");
        Run(1);
        Assert.True(GameHelper.isMaxLevel(Rumble));
        Assert.Equal((false, false, false), (CanPress("Try"), CanPress("Unlock"), CanPress("Top")));
    }

    /// <summary>Nobody has to wait for the car: neither who starts at once nor who turns back.</summary>
    [Fact]
    public void ThereIsNothingToWaitFor()
    {
        OpenHub();
        Play("press Play; wait 0.5; press Ready; wait 0.2; key Escape; wait 2");
        Assert.Equal((UIMain.c_name, false), (TopPanel, Hero.HeroAnimation!.animator!.State.Tag == "Seat"));
        Play("press Ready; wait 0.2; press Start; until GameRunPanel; wait 2");
        Assert.True(Master.IsGameRun);
        Assert.Null(Hero.shipsContrl.m_mechControl);
    }

    /// <summary>Whatever was changed on the way, the hero of the hub is the one who runs.</summary>
    [Fact]
    public void VisitingAnotherScreenKeepsTheHero()
    {
        OpenHub(hero: Bo);
        ItemManager.instance.AddItem(Bo, 1);
        Play(GetReady + "; press Wings; wait 1; press Next; wait 1; key Escape; wait 2; press Start; until GameRunPanel; wait 2");
        Assert.Equal(Bo, HeroOnStage);
    }

    [Fact]
    public void WhatIsGotOnTheWayComesAlongAtOnce()
    {
        OpenHub();
        Play(GetReady);
        var (wings, pet) = (WingManager.instance.WingOfRole(Pip)!, PetManager.instance.getPetAttributeByIndex(2)!);
        ItemManager.instance.AddItem(wings.itemID, 1);
        ItemManager.instance.AddItem(pet.Iitem.itemId, 1);
        ItemManager.instance.UpgradeItemTo(pet.Iitem.itemId, pet.getMaxLevel() + 1);
        PetManager.instance.ICurrentID = pet.Iitem.itemId;

        Play("press Start; until GameRunPanel; wait 1");
        Assert.Equal((pet.Iitem.itemId, 1), (GameDataManager.getCurrentPetId(), Hero.shipsContrl.petModelCtrl!.petLevel));
        Assert.True(DataController.s_isShowWing);
    }
}
