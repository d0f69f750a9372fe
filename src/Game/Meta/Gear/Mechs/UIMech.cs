namespace Tumbleway.Game;

/// <summary>Leafs through all mechs. Each comes with its hero, who becomes the chosen one. No door leads here.</summary>
public sealed class UIMech : CollectionScreen
{
    public const string c_name = "MechUI";

    /// <summary>Can't be put together from pieces.</summary>
    private const int WithoutJigsaw = 4;

    private const int FirstPicture = 1;

    /// <summary>Whose mech it is.</summary>
    public Label Hero = null!;

    /// <summary>Leads to what the mech can do.</summary>
    public Button Skill = null!;

    public SceneObject m_ObjectPuzzle = null!;

    /// <summary>Marks the mech that may be tried.</summary>
    public SceneObject m_useTip = null!;

    protected override IReadOnlyList<IPayData> Pages => MechManage.instance.IData;

    protected override string Showcase => ModelFamily.Mech;

    private MechConfig Mech => (MechConfig)Shown;

    /// <param name="index">The mech's number, from 1.</param>
    public static void Show(int index)
    {
        UIModelShow.ShowBackground(ModelFamily.Mech, null);
        GameHelper.ShowPanelPoor<UIMech>(c_name).Open(MechManage.instance.getMechByIndex(index), UIMain.ShowAgain);
    }

    public void OnClickSkill() => Visit(back => UIMechSkillPush.Show(Mech.index, back));

    public void OnClickPuzzle() => Visit(back => LightPuzzleUI.Show(Mech.index - FirstPicture, PuzzleType.mecha, back));

    protected override void TurnTo(IPayData? data)
    {
        base.TurnTo(data);
        DataController.instance.SetHeroID(Mech.index - 1);
        MusicManager.instance?.PlayerRiderByMecha(Mech.index - 1);
        MusicManager.instance?.PlayerTransformToMecha(Mech.index - 1);
    }

    protected override void Redraw()
    {
        base.Redraw();
        Hero.Text = Mech.heroName;
        Skill.Owner.GetInChildren<Label>()!.Text = Mech.Skill!.Iitem.name;
        GameHelper.SetSpriteCustom(Skill.Owner.Child("Icon")?.Get<Image>(), Mech.Skill.Iitem.spriteName);
        m_ObjectPuzzle.Active = !Mech.isGet() && Mech.index != WithoutJigsaw;
        m_useTip.Active = MechManage.isFreeUse(Mech.itemID);
    }

    protected override IEnumerable<Benefit> FactsAt(int level) => MechFacts.At(Mech, level);

    protected override void Activated()
    {
        base.Activated();
        GameHelper.addListenerCount(OnCount);
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        GameHelper.removeListenerCount(OnCount);
    }

    /// <summary>A pack may have brought the mech.</summary>
    private void OnCount(int itemId)
    {
        if (ItemManager.instance.GetItem(itemId).tag == ModelFamily.Package)
        {
            Redraw();
        }
    }
}
