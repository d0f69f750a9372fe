namespace Tumbleway.Game;

/// <summary>Waits for one text from the platform, hands it on, and is gone.</summary>
public sealed class ADStringCallback : Component
{
    public const string METHOD = "OnResult";

    private Action<string>? callback;

    public static ADStringCallback newInstance(string tag, Action<string>? callback)
    {
        var waiting = new SceneObject($"{tag}_Result_Callback_{Clock.Now.Ticks}").Add<ADStringCallback>();
        waiting.Owner.SurvivesSceneLoads = true;
        waiting.callback = callback;
        return waiting;
    }

    public void OnResult(string data)
    {
        callback?.Invoke(data);
        Owner.Destroy();
    }
}
