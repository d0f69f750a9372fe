namespace Tumbleway.Game;

/// <summary>A run that lasts a set time, at whose end the hero stops.</summary>
public sealed class EndlessLevelManager : OnlyOne<EndlessLevelManager>
{
    /// <summary>Seconds.</summary>
    public float totalTime;

    public bool IsGameOver { get; private set; }

    /// <summary>Seconds left.</summary>
    public float lastTime => IsGameOver ? 0 : totalTime - DynamicData.RunTime;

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
