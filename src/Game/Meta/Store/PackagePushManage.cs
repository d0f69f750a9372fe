namespace Tumbleway.Game;

/// <summary>Stand-in: chooses an offer to show between two screens; there is none yet.</summary>
public static class PackagePushManage
{
    public static void Show(TypePos pos, CallBack_Void? callback = null) => callback?.Invoke();
}
