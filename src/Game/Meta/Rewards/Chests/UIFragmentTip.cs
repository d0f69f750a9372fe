namespace Tumbleway.Game;

/// <summary>Tells what came for jigsaw pieces that the player had already. They were paid when the chest was opened.</summary>
public sealed class UIFragmentTip : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UITipFragment";

    private const int DepthAboveTop = 1000;

    public Label InstruMess = null!;

    // On the pictures of the pieces and of the coins that came for them.
    public Label Pieces = null!;
    public Label Coins = null!;

    private CallBack_Void? callback;

    public static void Show(int num, CallBack_Void? closed)
    {
        var tip = GameHelper.ShowPanelPoor<UIFragmentTip>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        tip.callback = closed;
        tip.SetMessage(num);
    }

    public void SetMessage(int num)
    {
        var coins = num * ChestBoxManager.CoinsForASpare;
        InstruMess.Text = GameHelper.Format("KeyTipFragment", num, coins);
        Pieces.SetNumber(num, "×");
        Coins.SetNumber(coins, "+");
    }

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        (var closed, callback) = (callback, null);
        closed?.Invoke();
    }

    void IPreviewed.Preview() => SetMessage(2);
}
