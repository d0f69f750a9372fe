namespace Tumbleway.Game;

/// <summary>Leafs through all mechs. Each comes with its hero, who becomes the chosen one. No door leads here.</summary>
public sealed class UIMech : CollectionScreen
{
    public const string c_name = "MechUI";

    protected override IReadOnlyList<IPayData> Pages => MechManage.instance.IData;

    protected override string Showcase => ModelFamily.Mech;

    private MechConfig Mech => (MechConfig)Shown;

    /// <param name="index">The mech's number, from 1.</param>
    public static void Show(int index)
    {
        UIModelShow.ShowBackground(ModelFamily.Mech, null);
        GameHelper.ShowPanelPoor<UIMech>(c_name).Open(MechManage.instance.getMechByIndex(index), BackToHub);
    }

    protected override void TurnTo(IPayData? data)
    {
        base.TurnTo(data);
        DataController.instance.SetHeroID(Mech.index - 1);
    }

    protected override void Redraw()
    {
        Board.Benefits.More = level => MechFacts.At(Mech, level);
        base.Redraw();
    }

    private static void BackToHub() => UIMain.Show(
        isShowUnlock: false, UIMain.ChosenHero, RoleAni.Select, isSkipAnim: false, isUIGameover: false, openRankUI: false);
}
