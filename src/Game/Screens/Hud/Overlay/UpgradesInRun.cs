namespace Tumbleway.Game;

/// <summary>What is bought or upgraded in the middle of a run serves the hero at once.</summary>
internal sealed class UpgradesInRun(GameRunUI overlay)
{
    public void Apply(int itemId)
    {
        var role = overlay.m_roleAttr;
        GameRunUI.s_equipmentProperty.init();
        if (itemId == role.itemID)
        {
            GameDataManager.setVal(G_DataType.Health_Max, (int)overlay.GetRoleAttrBlood());
            overlay.Refresh();
        }

        var isHeroOrWing = itemId == role.itemID || itemId == role.wingConfig?.Iitem.itemId;
        if (isHeroOrWing)
        {
            RoleManager.instance.setCurRoleItemID(role.itemID);
        }
        // Small numbers are places among the pets to their registry, but coins and props here.
        if (PetManager.instance.getPetAttributeByItemID(itemId) is { } pet && pet.m_Config.m_PetId == itemId && pet.isGet())
        {
            PetManager.instance.ICurrentID = itemId;
            DataController.instance.SaveGameData(isFromPetPurchase: true);
            GameEventDispatcher.dispatcherEvent(overlay, new PetLevelUpEvent());
        }
        if (isHeroOrWing || itemId == role.equipmentConfig?.Iitem.itemId)
        {
            Game_EquipmentProperty.SaveAndAnnounce();
        }
        overlay.m_skillUI.RefreshButton(false);
    }
}
