namespace Tumbleway.Game;

/// <summary>A yes or no about a collectable.</summary>
public delegate bool Callback_B_IPayData(IPayData data);

/// <summary>Charges a deal whose price has a part in money, and answers whether it is paid.</summary>
public delegate void GPDOCharge(
    DealReason reason, IPayData payData, bool isBuyItem, int itemId, int consumePath, Action<bool>? callback, LogPageId logpageid);

/// <summary>The facade's hooks that have to do with payments.</summary>
public static class PaymentHooks
{
    private static GPDOCharge? charge;

    extension(GameHelper)
    {
        public static GPDOCharge? evtGPDocharge
        {
            get => charge;
            set => charge = value;
        }

        /// <summary>Gives the start-up a reason to ask for a registry, which loads its table.</summary>
        public static void initManager(IManager manager)
        {
        }
    }
}
