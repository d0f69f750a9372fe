namespace Tumbleway.Engine;

/// <summary>Plays named clips, one at a time with cross-fades. A clip that ends leaves the nodes on its last frame.</summary>
public sealed class ClipPlayer : Animated
{
    /// <summary>Oldest first; the last is the current clip, the others are fading out under it.</summary>
    private readonly List<ClipState> playing = [];

    private readonly Queue<(ClipState State, float Fade)> queue = [];
    private readonly List<ClipState> states = [];

    /// <summary>The first clip if empty.</summary>
    public string DefaultClip { get; set; } = "";

    public bool PlaysWhenActivated { get; set; }

    /// <summary>For clips whose state names no mode; if this names none either, the clip's own counts.</summary>
    public WrapMode Wrap { get; set; }

    public ClipState? Current => playing.Count > 0 ? playing[^1] : null;

    public ListView<ClipState> States
    {
        get
        {
            if (states.Count == 0)
            {
                foreach (var set in Clips)
                {
                    states.EnsureCapacity(states.Count + set.All.Count);
                    for (var i = 0; i < set.All.Count; i++)
                    {
                        states.Add(new ClipState(set.All[i]));
                    }
                }
            }
            return new ListView<ClipState>(states);
        }
    }

    /// <summary>The default clip's state for an empty name; null if there is no such clip.</summary>
    public ClipState? this[string name]
    {
        get
        {
            name = name == "" ? DefaultClip : name;
            foreach (var state in States)
            {
                if (name == "" || state.Name == name)
                {
                    return state;
                }
            }
            return null;
        }
    }

    public bool IsPlaying(string? name = null) => Current is { } current && (name is null || current.Name == name);

    /// <summary>Plays from the state's time, which stopping rewinds; a clip that plays already goes on.</summary>
    /// <returns>Whether there is such a clip.</returns>
    public bool Play(string name = "", float fade = 0)
    {
        if (this[name] is not { } state)
        {
            return false;
        }
        queue.Clear();
        Begin(state, fade);
        return true;
    }

    public bool Restart(string name = "", float fade = 0)
    {
        if (this[name] is { } state)
        {
            state.Progress = state.Speed < 0 ? 1 : 0;
        }
        return Play(name, fade);
    }

    /// <summary>Plays the clip when the current one and those queued before have ended.</summary>
    public void Queue(string name, float fade = 0)
    {
        if (Current is null)
        {
            Play(name);
        }
        else if (this[name] is { } state)
        {
            queue.Enqueue((state, fade));
        }
    }

    public void Stop()
    {
        queue.Clear();
        Drop(playing.Count);
    }

    /// <summary>Poses the nodes as a clip has them at a share of its length, without playing it.</summary>
    public void Pose(string name, float share)
    {
        if (this[name] is { } state)
        {
            Rig.Begin();
            Rig.Mix(state.Clip, share * state.Length, 1);
            Rig.Apply(restoresRest: false);
        }
    }

    public override void Advance(float seconds)
    {
        if (Current is not { } current)
        {
            return;
        }
        var before = current.Progress;
        MoveOn(seconds * Speed);
        var after = current.Progress;
        if (WrapOf(current) == WrapMode.Once && (current.Speed < 0 ? after < 0 : after > 1))
        {
            PlayNext();
        }
        Cue.RaisePassed(current.Clip.Cues, before, after, WrapOf(current) == WrapMode.Loop, Owner);
    }

    public override void Rebind()
    {
        Stop();
        states.Clear();
        base.Rebind();
    }

    protected override void Created() => Rig.Reserve(Clips);

    protected override void Activated()
    {
        base.Activated();
        if (PlaysWhenActivated)
        {
            Restart();
        }
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        if (!Owner.IsActiveInWorld)
        {
            Stop();
        }
    }

    private void MoveOn(float seconds)
    {
        Rig.Begin();
        foreach (var state in playing)
        {
            state.Time += seconds * state.Speed;
            state.Weight = state.FadeSeconds > 0 ? Maths.Clamp01(state.Weight + MathF.Abs(seconds) / state.FadeSeconds) : 1;
            Rig.Mix(state.Clip, state.Clip.MomentAt(state.Time, WrapOf(state)), state == playing[0] ? 1 : state.Weight);
        }
        Rig.Apply(restoresRest: false);
        if (playing[^1].Weight >= 1)
        {
            Drop(playing.Count - 1);
        }
    }

    private void PlayNext()
    {
        if (queue.TryDequeue(out var next))
        {
            next.State.Time = 0;
            Begin(next.State, next.Fade);
        }
        else
        {
            Stop();
        }
    }

    private void Begin(ClipState state, float fade)
    {
        if (state == Current)
        {
            return;
        }
        playing.Remove(state);
        if (fade <= 0)
        {
            Drop(playing.Count);
        }
        if (state is { Speed: < 0, Time: 0 })
        {
            state.Progress = 1;
        }
        (state.Weight, state.FadeSeconds) = (0, fade);
        playing.Add(state);
    }

    private void Drop(int oldest)
    {
        for (var i = 0; i < oldest; i++)
        {
            playing[i].Time = 0;
        }
        playing.RemoveRange(0, oldest);
    }

    private WrapMode WrapOf(ClipState state) =>
        state.Wrap != WrapMode.Default ? state.Wrap : Wrap != WrapMode.Default ? Wrap : state.Clip.Wrap;
}
