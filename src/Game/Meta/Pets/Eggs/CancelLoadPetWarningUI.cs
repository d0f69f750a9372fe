namespace Tumbleway.Game;

/// <summary>Asks whether a pet that is still on its way shall stay away. Nothing opens it.</summary>
public sealed class CancelLoadPetWarningUI : Component
{
    public const string Name = "CancelLoadPetWarningPanel";

    private CallBack_Void_B? onCloseCallback;

    public static CancelLoadPetWarningUI? instace { get; private set; }

    /// <param name="callback">Hears the answer once.</param>
    public static void Show(CallBack_Void_B callback) => GameHelper.ShowPanelPoor<CancelLoadPetWarningUI>(Name).ShowPage(callback);

    public void ShowPage(CallBack_Void_B callback) => onCloseCallback = callback;

    public void OnConfirm() => Answer(isConfirmed: true);

    public void OnClose() => Answer(isConfirmed: false);

    protected override void Created() => instace = this;

    private void Answer(bool isConfirmed)
    {
        GameHelper.HidePanelPoor(Name);
        (var callback, onCloseCallback) = (onCloseCallback, null);
        callback?.Invoke(isConfirmed);
    }
}
