namespace Tumbleway.Game;

/// <summary>Answers another module's request for more of a currency with the shortfall dialog.</summary>
public sealed class CostCurrencyListener
{
    private const int GrantedAtOnce = 100;

    /// <summary>A request without a message gets no answer.</summary>
    public void OnCost(int reqCode, ItemID itemId, int requestCount, string? message, CallBack_Void_B? onResult)
    {
        if (string.IsNullOrEmpty(message))
        {
            return;
        }

        if (reqCode == GrantedAtOnce)
        {
            onResult?.Invoke(true);
            return;
        }

        ShortfallDialog.Show(itemId, answer: agreed =>
        {
            UIUniversalView.Hide();
            if (agreed && DataController.instance.isNoCharge)
            {
                StoreUI.Show();
            }
            onResult?.Invoke(agreed && !DataController.instance.isNoCharge);
        });
    }
}
