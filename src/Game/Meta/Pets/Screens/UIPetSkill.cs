namespace Tumbleway.Game;

/// <summary>Shows what a pet's skill does in a run, and sells the pet or its next form.</summary>
public sealed class UIPetSkill : SkillPanel<UIPetSkill>
{
    public const string c_name = "UIPetSkill";

    private const int Depth = 1000;

    private PetAttribute m_payData = null!;
    private SkillV2 m_skill = null!;

    public override IPayData Offered => m_payData;

    /// <param name="callback">Called once, when the panel closes.</param>
    public static void Show(PetAttribute pet, int skillId, CallBack_Void? callback = null)
    {
        // A damaged table may lack it.
        if (SkillConfigManager.getSkill(skillId) is null)
        {
            callback?.Invoke();
            return;
        }

        GameHelper.ShowPanelPoor<UIPetSkill>(c_name, UIManager.instance.GetTopPanelZ() + Depth).init(pet, skillId, callback);
    }

    public void init(PetAttribute pet, int skillId, CallBack_Void? callback)
    {
        (m_payData, m_skill) = (pet, SkillConfigManager.getSkill(skillId)!);
        Board.OpenStage().ShowPet(pet);
        MusicManager.instance?.PlaySkillSound(m_skill.Iitem.itemId - (int)ItemIDCustom.Skill);
        Open(callback);
    }

    /// <summary>There is nothing left to buy, so the button only closes.</summary>
    public override void OnClickBuy()
    {
        if (Deals.Main is null)
        {
            OnClose();
        }
        else
        {
            base.OnClickBuy();
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        var (pet, isMine) = (m_payData, m_payData.isGet());
        (Board.Name.Text, Board.About.Text) = (m_skill.Iitem.name, m_skill.Iitem.description);
        Board.Bearer.Text = pet.Iitem.NameIn(GameHelper.getRebornCount(pet));

        // Before the pet is bought, its first level stands beside its last.
        var last = pet.GetAllLevelCount();
        var (rest, reach) = isMine ? (GameHelper.getLevel(pet), pet.DurationLevel) : (1, 1);
        Board.Benefits.More = isNext =>
        [
            new("clock", "PetRest", pet.RestAt(LevelShown(rest, isNext))),
            new(pet.ReachPicture, pet.ReachName, pet.ReachAt(LevelShown(reach, isNext))),
        ];
        Board.Benefits.init(null, 0, 1);

        int LevelShown(int level, int isNext) => isNext == 0 ? level : isMine ? Math.Min(level + 1, last) : last;
    }

    protected override void ShowExample()
    {
        if (PetManager.instance.getPetAttributeByIndex(1) is { Skill: { } skill } pet)
        {
            init(pet, skill.skillID, null);
        }
    }

    /// <summary>A pet that has just been bought waits on its screen.</summary>
    protected override void OnPaid(Deal deal)
    {
        base.OnPaid(deal);
        if (deal.Reason == DealReason.Unlock)
        {
            PetManager.instance.ICurrentID = m_payData.Iitem.itemId;
            OnClose();
        }
    }
}
