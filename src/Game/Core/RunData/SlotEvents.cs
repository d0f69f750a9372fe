namespace Tumbleway.Game;

/// <summary>The coins of the run changed.</summary>
public sealed class G_CollectionCoinEvent() : GameEvent(Tag)
{
    public const string Tag = "G_CollectionCoinEvent";
}

/// <summary>A prop was used.</summary>
public sealed class G_ConsumeEvent() : GameEvent(Tag)
{
    public const string Tag = "G_ConsumeEvent";

    public int itemId;
}

/// <summary>The game status changed.</summary>
public sealed class G_GameStatusEvent() : GameEvent(Tag)
{
    public const string Tag = "G_GameStatusEvent";
}

/// <summary>The hit points changed.</summary>
public sealed class G_HealthEvent() : GameEvent(Tag)
{
    public const string Tag = "G_HealthEvent";
}

/// <summary>The number of beaten rivals and bosses changed.</summary>
public sealed class G_KillNpcEvent() : GameEvent(Tag)
{
    public const string Tag = "G_KillNpcEvent";
}

/// <summary>The task of the run made progress.</summary>
public sealed class G_TaskProgressChangeEvent() : GameEvent(Tag)
{
    public const string Tag = "G_TaskProgressChangeEvent";
}

/// <summary>The time left changed.</summary>
public sealed class G_TimeRemainChangeEvent() : GameEvent(Tag)
{
    public const string Tag = "TimeRemainChangeEvent";
}

/// <summary>A run outside the mission levels starts.</summary>
public sealed class G_StartGameEvent() : GameEvent(EVT_TAG)
{
    public const string EVT_TAG = "G_StartGameEvent";

    public int curLevelId = -999;
}
