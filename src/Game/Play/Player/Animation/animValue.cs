namespace Tumbleway.Game;

/// <summary>A clip by name, and how it is played.</summary>
[Inline]
public sealed class animValue
{
    public string clip = "";
    public float speed = 1;
    public WrapMode wrapMode = WrapMode.Hold;

    public void ApplyTo(ClipPlayer player)
    {
        if (player[clip] is { } state)
        {
            (state.Speed, state.Wrap) = (speed, wrapMode);
        }
    }

    /// <summary>In lengths of the clip; 0 if the player lacks it.</summary>
    public float ProgressOn(ClipPlayer player) => player[clip]?.Progress ?? 0;

    /// <summary>Fades into the clip, unless it is the current one or missing.</summary>
    public void PlayOn(ClipPlayer player, float fade)
    {
        if (player[clip] is { } state && player.Current != state)
        {
            player.Restart(clip, fade);
        }
    }
}
