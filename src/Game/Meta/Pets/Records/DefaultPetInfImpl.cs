namespace Tumbleway.Game;

/// <summary>Stands in for a game that gives the pets no answers.</summary>
public sealed class DefaultPetInfImpl : PetInf
{
    public void AddCoin() => BriscoLog.Warning("默认实现添加金币"); // coins

    public void AddDiamond() => BriscoLog.Warning("默认实现添加钻石"); // diamonds

    public void StartPay(PetPayReason reason, int itemId, int num, CallBack_Void callBack) => BriscoLog.Warning("默认实现计费"); // a payment

    public string GetSkillName(int skillId) => Unanswered("");

    public float GetSkillCDTime(int skillId, int evoLevel) => Unanswered(0f);

    public void OpenShop() => BriscoLog.Log("OpenShop");

    private static T Unanswered<T>(T answer)
    {
        BriscoLog.Warning("默认实现");
        return answer;
    }
}
