namespace Tumbleway.Game;

/// <summary>Stand-in: the VIP offer; there is none yet, so it counts as closed at once.</summary>
public static class UIPackageNewSubScription
{
    public static void Show(CallBack_Void? closed = null) => closed?.Invoke();
}
