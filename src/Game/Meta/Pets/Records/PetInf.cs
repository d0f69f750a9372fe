namespace Tumbleway.Game;

/// <summary>Why the pets ask for a payment.</summary>
public enum PetPayReason
{
    None,
    Buy_Food_1,
    Buy_Food_2,
    Buy_Pet_Net,
    Evolue_Pet,
    Evolue_Pet_Super,
    Buy_Egg_Normal,
    Buy_Egg_Super,
}

/// <summary>What the pets ask of the game around them. The registry relies on the skill's name and cooldown only.</summary>
public interface PetInf
{
    void AddCoin();
    void AddDiamond();
    void StartPay(PetPayReason reason, int itemId, int num, CallBack_Void callBack);
    void ShowNoticeUI(string message, int itemId, int depth) { }

    /// <summary>Empty without such a skill.</summary>
    string GetSkillName(int skillId);

    /// <summary>Seconds.</summary>
    float GetSkillCDTime(int skillId, int evoLevel);

    void OpenShop();
    int getWeaponId(int itemID) => -1;
    void PlaySelectPet(int petId) { }
    int getWeaponIndex(int roleId) => -1;
    bool isWeaponMax() => false;
    void PlayDanChouEnd() { }
    void PlayTenChouStart() { }
    void showWeapon(int roleId, SceneObject parent) { }
    void refreshWeaponPage() { }
    void UpdateBeforeWeapon(int weaponId) { }
}
