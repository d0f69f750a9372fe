namespace Tumbleway.Game.Tests;

public class ThrowerSwitchTests : HubTest
{
    private const int PipsThrower = (int)ItemIDCustom.Equip_Start;

    /// <summary>Whoever has only one thrower is offered another, while the run waits.</summary>
    [Fact]
    public void TheButtonOffersAnotherThrowerAndTheRunGoesOnAfterIt()
    {
        OpenHub();
        ItemManager.instance.AddItem(PipsThrower, 1);
        Give(ItemID.Coin, 8000 - Coins);
        StartRun();
        Game_EquipmentProperty.SaveAndAnnounce();
        Run(1);
        var part = Template.Parse("""
            <Object><GameRunEquipmentUI m_equipmentSwitchingButton="Next" m_objectEquipmentTips="Tip" m_textEquipmentTips="Tip" />
              <Object name="Next"><GameRunEquipmentSwitchingButton m_imageNext="." /><Image /></Object>
              <Object name="Tip"><Label /></Object>
            </Object>
            """).Copy(GameRunUI.instance!.Owner).Get<GameRunEquipmentUI>()!;
        part.Show();
        var next = part.m_equipmentSwitchingButton.m_payDataNext!;
        Assert.Equal((true, false), (next.Iitem.itemId != PipsThrower, next.isGet()));
        part.ShowTips(next.Iitem.itemId);
        Assert.True(part.m_objectEquipmentTips.Active);

        part.m_equipmentSwitchingButton.OnClickSwicthing();
        Run(1);
        Assert.Equal((UIStrenthen.c_name, false), (TopPanel, LTUIInterface.instance.IsGameRunState()));
        Play("press Buy; wait 2");
        Assert.Equal((true, 0), (next.isGet(), Coins));
        Assert.NotEqual(UIStrenthen.c_name, TopPanel);
        RunUntil(LTUIInterface.instance.IsGameRunState, limit: 5);
    }
}
