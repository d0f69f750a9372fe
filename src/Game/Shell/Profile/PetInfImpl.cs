namespace Tumbleway.Game;

/// <summary>The game's answers to the pets.</summary>
public sealed class PetInfImpl : PetInf
{
    /// <summary>The completion of the last <see cref="StartPay"/>, which nobody calls.</summary>
    public CallBack_Void? callback { get; private set; }

    public void AddCoin() => StoreUI.Show();

    public void AddDiamond() => StoreUI.Show();

    public void StartPay(PetPayReason reason, int itemId, int num, CallBack_Void callBack) => callback = callBack;

    public string GetSkillName(int skillId) =>
        LTUIInterface.instance.mInf?.getSkillItemId(skillId) is > 0 and var itemId ? ItemManager.instance.GetItem(itemId).name : "";

    public float GetSkillCDTime(int skillId, int evoLevel) => LTUIInterface.instance.mInf?.GetSkillCDTime(skillId, evoLevel) ?? 0;

    public void OpenShop()
    {
        BriscoLog.Log("OpenShop");
        StoreUI.Show();
    }

    public int getWeaponIndex(int roleId) => 1;
}
