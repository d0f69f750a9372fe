using System.Runtime.InteropServices;

namespace Tumbleway.Engine;

/// <summary>One layer of a running state machine: its current state, and those still fading out under it.</summary>
internal sealed class LayerRun
{
    private const int MostFading = 4;

    private readonly StateMachinePlayer player;
    private readonly MachineLayer layer;
    private readonly Clip?[] clips;
    private readonly List<Visit> visits = [];
    private float cuesRaisedUpTo;

    public LayerRun(StateMachinePlayer player, MachineLayer layer)
    {
        (this.player, this.layer) = (player, layer);
        clips = Array.ConvertAll(layer.States, state => ClipOf(player, state));
        Restart();
    }

    public bool IsFading => visits.Count > 1;

    public StateInfo Info => new(State.Name, State.Tag, Now.Progress, LengthOf(Now.State) / MathF.Abs(State.Speed), State.Loops);

    private ref Visit Now => ref CollectionsMarshal.AsSpan(visits)[^1];
    private MachineState State => layer.States[Now.State];

    public int IndexOf(string name)
    {
        var index = layer.States.Length - 1;
        while (index >= 0 && layer.States[index].Name != name)
        {
            index--;
        }
        return index;
    }

    public void Restart() => Enter(0, 0, 0);

    public void Enter(int state, float progress, float fade)
    {
        visits.RemoveRange(0, fade > 0 ? Math.Max(0, visits.Count - MostFading) : visits.Count);
        visits.Add(new Visit { State = state, Progress = progress, FadeSeconds = fade, Weight = fade > 0 ? 0 : 1 });
        cuesRaisedUpTo = progress;
    }

    public void Advance(float seconds)
    {
        TakeTransition();
        foreach (ref var visit in CollectionsMarshal.AsSpan(visits))
        {
            var state = layer.States[visit.State];
            var rate = MathF.Abs(state.Speed) * (state.SpeedParameter < 0 ? 1 : player.Values[state.SpeedParameter]);
            visit.Progress += seconds * rate / LengthOf(visit.State);
            visit.Weight = visit.Weight >= 1 ? 1 : Maths.Clamp01(visit.Weight + seconds / visit.FadeSeconds);
        }
        if (Now.Weight >= 1)
        {
            visits.RemoveRange(0, visits.Count - 1);
        }
    }

    public void MixInto(Rig rig)
    {
        for (var i = 0; i < visits.Count; i++)
        {
            var (visit, state) = (visits[i], layer.States[visits[i].State]);
            var share = state.Loops ? Maths.Repeat(visit.Progress, 1) : Maths.Clamp01(visit.Progress);
            var time = (state.Speed < 0 ? 1 - share : share) * LengthOf(visit.State);
            rig.Mix(clips[visit.State], time, i == 0 ? 1 : Maths.SmoothStep(0, 1, visit.Weight), layer.Adds);
        }
        rig.NextLayer();
    }

    public void RaiseCues()
    {
        var (state, clip, from, to) = (State, clips[Now.State], cuesRaisedUpTo, Now.Progress);
        cuesRaisedUpTo = to;
        Cue.RaisePassed(state.Cues, from, to, state.Loops, player.Owner);
        Cue.RaisePassed(clip?.Cues ?? [], from, to, state.Loops, player.Owner);
    }

    private static Clip? ClipOf(StateMachinePlayer player, MachineState state)
    {
        var clip = player.FindClip(state.ClipName);
        if (clip is null && state.ClipName != "")
        {
            Log.ErrorOnce($"The state '{state.Name}' on '{player.Owner.Name}' lacks its clip '{state.ClipName}'.");
        }
        return clip;
    }

    private float LengthOf(int state) => clips[state]?.Length ?? layer.States[state].Length;

    private void TakeTransition()
    {
        foreach (var transition in State.Transitions)
        {
            if (Now.Progress >= transition.After && player.TryConsume(transition.Conditions))
            {
                Enter(transition.Target, transition.KeepsProgress ? Maths.Repeat(Now.Progress, 1) : 0, transition.Fade);
                return;
            }
        }
    }

    private struct Visit
    {
        public int State;
        public float Progress, Weight, FadeSeconds;
    }
}
