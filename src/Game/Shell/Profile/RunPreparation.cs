namespace Tumbleway.Game;

/// <summary>Copies what the player chose in the menus into the slots of the run.</summary>
public static class RunPreparation
{
    private const int RaceMode = 5;

    // The places in the slot Skin_Index.
    private const int RoleSkin = 0;
    private const int WeaponStage = 1;
    private const int PetStage = 2;

    private static IPayData? firstMech;

    extension(DataController profile)
    {
        public static bool isPkMode => GameDataManager.GetCurrentGameMode() == RaceMode;

        /// <summary>The race mode, or a level that is one.</summary>
        public static bool IsRace => DataController.isPkMode || LevelModelManager.Instance is { type: LevelType.BuffPropMatch };

        public RoleAttr? CurrentRole => GameHelper.getDataCurrent(RoleManager.instance) as RoleAttr;
        public bool isModelMech => (firstMech ??= MechManage.instance.getMechByItemId((int)ItemIDCustom.Mech))?.isGet() ?? false;

        public void SetHeroID(int id) => GameDataManager.setVal(G_DataType.Role_Id, id);

        /// <param name="isRunWeapon">The weapon is one lent in the run, at the stage that its overlay shows.</param>
        /// <param name="isRunPet">The pet is the one of the run, not the one on board.</param>
        /// <param name="isFromPetPurchase">Leaves the hero's slots as they are.</param>
        public void SaveGameData(bool isRunWeapon = false, bool isRunPet = false, bool isFromPetPurchase = false)
        {
            var gameplay = LTUIInterface.instance;
            (gameplay.IsTestPet, gameplay.DisCheck, gameplay.IsPre1000) = (false, 1, true);
            GameDataManager.setVal(G_DataType.Box, 0);
            ChoosePet(isRunPet);
            if (profile.CurrentRole is not { } role)
            {
                return;
            }

            if (!isFromPetPurchase)
            {
                profile.SetHeroID(role.itemID - RoleManager.FirstRoleId);
                GameDataManager.setVal(G_DataType.Health_Max, role.getBlood(GameHelper.getLevel(role)));
                GameDataManager.setVal(G_DataType.Skin_Index, RoleSkin, role.skinIds.ElementAtOrDefault(role.SelectedSkin));
            }
            ChooseWeapon(role.equipmentConfig, isRunWeapon);
            DataController.s_isShowWing = role.wingConfig?.isGet() ?? false;
            gameplay.SelectRole(role.itemID);
        }

        /// <summary>Has the hub's hero built.</summary>
        /// <param name="index">The hero's place in the carousel, from 1; -1 for the current one.</param>
        public void ShowInitRole(bool isShowUnlock, int index, RoleAni roleAni)
        {
            var locked = GameHelper.getListAvailableUnlock(RoleManager.instance);
            if (isShowUnlock && ProfileTuning.s_randomOpen && locked.Count > 0 && !ProfileValues.s_firstGame)
            {
                index = ((RoleAttr)Chance.Pick(locked)).showIndex;
            }
            else if (index == -1)
            {
                index = profile.CurrentRole?.showIndex ?? 1;
            }
            ProfileValues.s_firstGame = false;
            profile.SetHeroID(index - 1);
            LTUIInterface.instance.mInf?.ShowMainModelUI(roleAni);
        }
    }

    private static void ChoosePet(bool isRunPet)
    {
        var (pets, buttons) = (PetManager.SharedPetManager, isRunPet ? GameRunUI.instance?.m_skillUI : null);
        var petId = buttons?.getPetID() ?? pets.m_OnBoatPetId;
        var stage = buttons?.getPetSkinID() ?? (pets.getPetAttributeByItemID(petId) is { } pet ? GameHelper.getRebornCount(pet) : 0);
        GameDataManager.setVal(G_DataType.Pet_ID, petId < 0 ? GameDataManager.NoneChosen : petId - (int)ItemIDCustom.Pet);
        GameDataManager.setVal(G_DataType.Skin_Index, PetStage, stage);
    }

    private static void ChooseWeapon(IPayData? weapon, bool isRunWeapon)
    {
        var (itemId, stage) = weapon switch
        {
            not null when isRunWeapon => (weapon.Iitem.itemId, GameRunEquipmentUI.s_isShowStrenthID - 1),
            not null when weapon.isGet() => (weapon.Iitem.itemId, GameHelper.getRebornCount(weapon)),
            _ => (GameDataManager.NoneChosen, 0),
        };
        GameDataManager.setVal(G_DataType.Weapon_Id, itemId);
        GameDataManager.setVal(G_DataType.Skin_Index, WeaponStage, stage);
    }
}
