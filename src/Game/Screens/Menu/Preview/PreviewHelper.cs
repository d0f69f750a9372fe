namespace Tumbleway.Game;

/// <summary>A panel's hold on the <see cref="ScenesPreview"/>: what it shows goes when the panel does.</summary>
public sealed class PreviewHelper : Component
{
    public const int None = -1;

    public PreviewPlayer? m_player => PreviewPlayer.instance;

    public PreviewPet? m_pet => PreviewPet.instance;

    public PreviewSkill? m_skill => PreviewSkill.instance;

    public PreviewMech? m_mech => PreviewMech.instance;

    /// <summary>Shows a hero with a thrower's trick, a pet, or both. Each is left out with <see cref="None"/>.</summary>
    /// <param name="equipID">The form of the thrower, from 0.</param>
    /// <param name="skinPetID">The stage of the pet.</param>
    /// <param name="skillEquipment">The item id of the thrower.</param>
    /// <param name="isWing">The hero flies.</param>
    /// <param name="isRole">The hero does not fly.</param>
    public void init(
        int itemRole, int equipID, int PetID, int skinPetID, int skillEquipment,
        bool isWing = false, bool isGold = false, bool isRole = true)
    {
        if (!Owner.IsActiveInWorld)
        {
            return;
        }

        ScenesPreview.Show(isWing, isMech: false);
        m_player?.init(itemRole, equipID, isWing || !isRole);
        m_pet?.init(PetID, skinPetID);
        m_mech?.init(None);
        m_skill?.init(itemRole, PetID, skillEquipment, equipID);
        ScenesPreview.instance?.ShowEquipment(skillEquipment, equipID);
    }

    /// <summary>Shows how a hero flies.</summary>
    public void InitRole(int itemRole) => init(itemRole, None, None, 0, None, isWing: true);

    /// <summary>Shows what a mech can do on the road.</summary>
    public void initMech(int itemID)
    {
        init(None, 0, None, 0, None);
        if (Owner.IsActiveInWorld)
        {
            ScenesPreview.Show(isWing: false, isMech: true);
            m_mech?.init(itemID);
        }
    }

    /// <summary>Shows what a pet's skill does.</summary>
    public void ShowPet(PetAttribute pet)
    {
        init(None, None, pet.Iitem.itemId, GameHelper.getRebornCount(pet), None, isRole: false);
        ScenesPreview.FilmPet();
    }

    protected override void Deactivated() => ScenesPreview.Hide();
}
