namespace Tumbleway.Game;

/// <summary>A run that lasts a set time, at whose end the hero stops.</summary>
public sealed class EndlessLevelManager : Component
{
    public static EndlessLevelManager? instance;

    /// <summary>Seconds.</summary>
    public float totalTime;

    public bool IsGameOver { get; private set; }

    /// <summary>Seconds left.</summary>
    public float lastTime => IsGameOver ? 0 : totalTime - DynamicData.RunTime;

    protected override void Created() => instance = this;

    protected override void Destroyed() => instance = instance == this ? null : instance;

    protected override void Step()
    {
        if (GameHelper.isFromLoading && Master.IsGameRun && !IsGameOver && lastTime <= 0)
        {
            IsGameOver = true;
            DynamicData.RunTime = totalTime;
            PlayerControl.Instance?.StopRun();
        }
    }
}
