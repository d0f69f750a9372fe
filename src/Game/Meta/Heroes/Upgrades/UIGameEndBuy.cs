namespace Tumbleway.Game;

/// <summary>The panel that strengthens a collectable, as the end of a run would show it: in its next form. Nothing opens it.</summary>
public sealed class UIGameEndBuy : UIStrenthen
{
    public new const string c_name = "UIGameEndBuy";

    public static void Show(IPayData data, CallBack_Void_B? callback, bool other) =>
        GameHelper.ShowPanelPoor<UIGameEndBuy>(c_name).init(data, callback, other, PayPosCustom.AUTO);

    protected override void RefreshModel() => Board.ShowModel(
        Offered.Iitem, Offered.isGet() ? Math.Min(GameHelper.getRebornCount(Offered) + 1, Offered.getRebornMaxCount()) : 0);
}
