namespace Tumbleway.Game.Tests;

public class ModelSlotTests : GameTest
{
    private const string Clips = """
        <Clips>
          <Clip name="JumpFromWater"><Move node="Body" keys="0: 1 -1 0; 0.5: 0 0 0" /></Clip>
          <Clip name="AwaitLocal" wrap="Loop"><Turn node="Body" keys="0: 0 0 0; 1: 0 9 0" /></Clip>
          <Clip name="fly"><Move node="Body" keys="0: 0 0 0; 1: 0 9 0" /></Clip>
          <Clip name="Idle" wrap="Loop"><Turn node="Body" keys="0: 0 0 0; 1: 0 9 0" /></Clip>
          <Clip name="Idle2"><Turn node="Body" keys="0: 0 0 0; 1: 9 0 0" /></Clip>
        </Clips>
        """;

    public ModelSlotTests() => StartServices();

    private static UIModelShow Showcase => UIModelShow.instance!;
    private static UIModelHelper Slot => Showcase.m_model0;
    private static int? HeroInSlot => Slot.getModel()?.Require<PlayerModelController>().m_roleID;

    [Fact]
    public void ASlotLoadsTheLastItemOfAStepOnceAndKeepsItWhileItStays()
    {
        UIModelShow.Show();
        var loads = 0;
        Slot.ModeLoadComplete += () => loads++;
        Slot.init(100);
        Slot.init(101);
        Step();
        Assert.Equal((1, 1), (HeroInSlot, loads));

        Slot.init(102);
        Slot.init(102);
        Step();
        Slot.init(102);
        Step();
        Assert.Equal((2, 2), (HeroInSlot, loads));
        Assert.Single(Slot.Owner.Require<ModelView>().Stage.Children);

        Slot.init((int)ItemID.Coin);
        Step();
        Assert.Null(HeroInSlot);
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 0)]
    public void AHeroGreetsEverySixSecondsUnlessStandingBy(bool standsBy, int expected)
    {
        UIModelShow.Show();
        Slot.init(100);
        if (standsBy)
        {
            Slot.PlayRoleStandBy();
        }

        var greetings = 0;
        for (var i = 0; i < 4; i++)
        {
            Run(i == 0 ? 1 : 3);
            greetings += Slot.getModel()!.GetInChildren<AnimatorControl>()!.IsUISelect() ? 1 : 0;
        }
        Assert.Equal(expected, greetings);
    }

    [Fact]
    public void TheStandSlidesMakesRoomForAPetAndAnswersOnlyTheLastCaller()
    {
        List<string> answers = [];
        UIModelShow.ShowBackground("pet", () => answers.Add("pet"));
        UIModelShow.ShowBackground("Wing", () => answers.Add("wing"));
        Showcase.init(ItemManager.instance.GetItem(100), ItemManager.instance.GetItem(31));
        Run(0.5f);
        Assert.Equal(["wing"], answers);
        AssertNear(Showcase.m_vec3ToWing, Showcase.m_transformStand.LocalPosition);
        AssertNear(Showcase.m_offset0, Slot.Owner.LocalPosition);

        UIModelShow.Hide();
        Assert.Null(HeroInSlot);
    }

    [Fact]
    public void AnAdvertHidesWhatThePlayerHasNotFoundOrCannotPayAndOtherwiseNamesWhatCanBeDone()
    {
        ModelButton.Families.Clear();
        var advert = new SceneObject("Advert");
        var caption = advert.Add<Label>();
        var button = advert.Add<ModelButton>(it => (it.m_textButton, it.m_stringUnlock, it.m_stringUpgrade) = (caption, "Get", "Grow"));
        Assert.False(advert.Active);

        ModelButton.Families[RoleManager.instance] = "Upgrades";
        advert.Active = true;
        Assert.False(advert.Active);

        Unfolding.ShowAll();
        ItemManager.instance.AddItem(ItemID.Coin, -GameHelper.s_itemCoin.Count);
        ItemManager.instance.AddItem(ItemID.Diamond, -GameHelper.s_itemDiamond.Count);
        advert.Active = true;
        Assert.False(advert.Active);

        ItemManager.instance.AddItem(ItemID.Coin, 2400);
        advert.Active = true;
        Assert.Equal(button.m_data!.isGet() ? "Grow" : "Get", caption.Text);
        ItemManager.instance.AddItem(ItemID.Coin, -2400);
        Assert.False(advert.Active);
    }

    [Fact]
    public void TheSideshowsPlayTheirClipsInOrder()
    {
        WriteContent("Test/Clips.xml", Clips);
        WriteContent("Test/Actor.xml", """<Object><ClipPlayer clips="Test/Clips" /><Object name="Body" /></Object>""");
        WriteContent("UI/DemoSceneManager.xml", """
            <Object>
              <DemoSceneManager m_UIModelHelper="Host" m_RoleAnimation="Host" m_CameraAnimation="Host"
                                m_Camera="Host" m_Guest2Model="Frog" />
              <Use template="Test/Actor" name="Host"><UIModelHelper /></Use>
              <Use template="Test/Actor" name="Frog"><StartSceneFlog ani="." child="Body" /></Use>
              <Use template="Test/Actor" name="Monkey"><StartSceneMonkey ani="." /></Use>
            </Object>
            """);
        var demo = DemoSceneManager.instance!;
        demo.PlayIdle(101);
        Run(0.2f);
        Assert.Equal(["Idle2", "JumpFromWater", null], Playing());
        Run(2);
        Assert.Equal(["Idle", "AwaitLocal", "fly"], Playing());

        IEnumerable<string?> Playing() => demo.Owner.Children.Select(actor => actor.Require<ClipPlayer>().Current?.Name);
    }
}
