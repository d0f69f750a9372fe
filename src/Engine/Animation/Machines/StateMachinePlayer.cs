namespace Tumbleway.Engine;

/// <summary>
/// Runs a <see cref="StateMachine"/> on the nodes below its object. Parameters and states that the machine lacks are ignored, so
/// that one piece of code can drive different machines. It starts afresh when its object was deactivated.
/// </summary>
public sealed class StateMachinePlayer : Animated
{
    private readonly List<string> pulses = new(capacity: 4);
    private LayerRun[]? layers;
    private float[]? values;
    private (StateMachine? Machine, LayerRun[]? Layers, float[]? Values) resting;

    [Authored]
    public StateMachine? Machine
    {
        get;
        set
        {
            field = value;
            (layers, values) = (null, null);
        }
    }

    /// <summary>Of the first layer.</summary>
    public StateInfo State => Layers.Length > 0 ? Layers[0].Info : StateInfo.None;

    public bool IsFading => Layers.Length > 0 && Layers[0].IsFading;

    internal float[] Values => values ??= Array.ConvertAll(Machine?.Parameters ?? [], parameter => parameter.Initial);

    private LayerRun[] Layers => layers ??= StartLayers();

    /// <summary>The component's own clips come before the machine's, which is how one model swaps some.</summary>
    public Clip? FindClip(string name) => ClipSet.Find(Clips, name) ?? ClipSet.Find(Machine?.Clips, name);

    public float GetNumber(string name) => IndexOf(name) is { } index ? Values[index] : 0;

    public bool GetFlag(string name) => GetNumber(name) != 0;

    public void SetNumber(string name, float value)
    {
        if (IndexOf(name) is { } index)
        {
            Values[index] = value;
        }
    }

    public void SetFlag(string name, bool value) => SetNumber(name, value ? 1 : 0);

    /// <summary>A trigger stays set until a transition uses it up.</summary>
    public void SetTrigger(string name) => SetNumber(name, 1);

    public void ResetTrigger(string name) => SetNumber(name, 0);

    /// <summary>Sets a parameter for the next advance only, after which it is 0 again, used or not.</summary>
    public void Pulse(string name, float value = 1)
    {
        SetNumber(name, value);
        pulses.Add(name);
    }

    /// <summary>
    /// Another machine takes over, with the flags and numbers that both have. The last one is kept ready for its return.
    /// </summary>
    public void Exchange(StateMachine machine)
    {
        var (last, next) = ((Machine, layers, Values), resting);
        Machine = machine;
        if (next.Machine == machine)
        {
            (layers, values) = (next.Layers, next.Values);
            Restart();
        }
        for (var i = 0; i < last.Values.Length; i++)
        {
            if (last.Machine!.Parameters[i] is { IsTrigger: false } parameter)
            {
                SetNumber(parameter.Name, last.Values[i]);
            }
        }
        resting = last;
    }

    public bool HasState(string name) => Array.Exists(Layers, layer => layer.IndexOf(name) >= 0);

    /// <summary>Whether some layer is in that state.</summary>
    public bool IsIn(string name)
    {
        foreach (var layer in Layers)
        {
            if (layer.Info.Name == name)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Enters a state in whichever layer holds it. Without a progress, a state that is current already goes on.</summary>
    /// <returns>Whether there is such a state.</returns>
    public bool Play(string name, float? progress = null, float fade = 0)
    {
        foreach (var layer in Layers)
        {
            if (layer.IndexOf(name) is >= 0 and var state)
            {
                if (progress is not null || layer.Info.Name != name)
                {
                    layer.Enter(state, progress ?? 0, fade);
                }
                return true;
            }
        }
        return false;
    }

    /// <summary>Takes a transition that is due, also when no time passes.</summary>
    public override void Advance(float seconds)
    {
        var running = Layers;
        Rig.Begin();
        foreach (var layer in running)
        {
            layer.Advance(seconds * Speed);
            layer.MixInto(Rig);
        }
        Rig.Apply(restoresRest: true);
        foreach (var name in pulses)
        {
            SetNumber(name, 0);
        }
        pulses.Clear();
        foreach (var layer in running)
        {
            layer.RaiseCues();
        }
    }

    /// <summary>Back to the first states and the parameters' first values.</summary>
    public void Restart()
    {
        for (var i = 0; i < values?.Length; i++)
        {
            values[i] = Machine!.Parameters[i].Initial;
        }
        foreach (var layer in layers ?? [])
        {
            layer.Restart();
        }
    }

    public override void Rebind()
    {
        (layers, values, resting) = (null, null, default);
        base.Rebind();
    }

    /// <summary>If all conditions hold, uses up their triggers.</summary>
    internal bool TryConsume(Condition[] conditions)
    {
        foreach (var condition in conditions)
        {
            if (!condition.Holds(Values[condition.Parameter]))
            {
                return false;
            }
        }
        foreach (var condition in conditions)
        {
            if (Machine!.Parameters[condition.Parameter].IsTrigger)
            {
                Values[condition.Parameter] = 0;
            }
        }
        return true;
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        if (!Owner.IsActiveInWorld)
        {
            Restart();
        }
    }

    private LayerRun[] StartLayers()
    {
        Rig.Reserve([.. Clips, .. Machine?.Clips ?? []]);
        return Array.ConvertAll(Machine?.Layers ?? [], layer => new LayerRun(this, layer));
    }

    private int? IndexOf(string name) =>
        Machine is not null && Machine.ParameterIndexes.TryGetValue(name, out var index) ? index : null;
}
