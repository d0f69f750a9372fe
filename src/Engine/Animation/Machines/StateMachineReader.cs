/*
 * Turns a state machine's XML into a StateMachine of clip sets, parameters and layers. Read fills
 * the parameter list first, because states and conditions refer to parameters by their index in
 * it. Each layer then makes its states before its transitions, since a transition holds its
 * target's index among that layer's states. A name that matches nothing, or a layer without
 * states, ends the reading with an exception.
 */
using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>Reads a state machine's text; content/README.md tells how it is written.</summary>
internal sealed class StateMachineReader(XElement root)
{
    private const float UsualFade = 0.15f;

    private readonly List<MachineParameter> parameters = [];

    public StateMachine Read()
    {
        foreach (var element in root.Elements("Parameters"))
        {
            parameters.AddRange(Entries(element, "triggers").Select(name => new MachineParameter(name, IsTrigger: true, 0)));
            // Flags are kept as floats like numbers, so a condition can test either against 0.
            parameters.AddRange(Entries(element, "flags").Concat(Entries(element, "numbers")).Select(ReadParameter));
        }
        var clips = Entries(root, "clips")
            .Select(path => Content.Load<ClipSet>(path) ?? throw root.Mistake($"there are no clips '{path}'"));
        // The root is itself the first layer, so it needs State elements of its own even when
        // Layer elements follow.
        return new StateMachine([.. clips], [.. parameters], [.. root.Elements("Layer").Prepend(root).Select(ReadLayer)]);
    }

    private static string[] Entries(XElement element, string attribute) =>
        element.Optional(attribute, "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// "speed=1.5" starts at 1.5 and "speed" at 0. Only an entry with exactly one '=' is split;
    /// otherwise the whole text is the name.
    /// </summary>
    private static MachineParameter ReadParameter(string entry) =>
        entry.Split('=', StringSplitOptions.TrimEntries) is [var name, var value]
            ? new MachineParameter(name, IsTrigger: false, TextValues.Parse<float>(value))
            : new MachineParameter(entry, IsTrigger: false, 0);

    /// <summary>The states that a list names; "#Tag" stands for all with that tag.</summary>
    private static IEnumerable<MachineState> Named(MachineState[] states, XElement element, string attribute) =>
        Entries(element, attribute).SelectMany(name =>
            Array.FindAll(states, state => state.Name == name || "#" + state.Tag == name) is { Length: > 0 } found
                ? found
                : throw element.Mistake($"there is no state '{name}'"));

    private MachineLayer ReadLayer(XElement layer)
    {
        XElement[] elements = [.. layer.Elements("State")];
        var states = elements.Length > 0 ? Array.ConvertAll(elements, ReadState) : throw layer.Mistake("there are no states");

        foreach (var shared in layer.Elements("To"))
        {
            var transition = ReadTransition(shared, states);
            // Without a from list the transition leaves from each state but its target; it leads
            // from a state to itself only if from names that state.
            var sources = shared.Attribute("from") is null
                ? states.Where(state => state != states[transition.Target])
                : Named(states, shared, "from");
            // Except also drops repeats: with from "Run, #Ground", a Run tagged Ground gets the
            // transition once. The sources share one Transition object.
            foreach (var source in sources.Except(Named(states, shared, "except")))
            {
                source.Transitions.Add(transition);
            }
        }
        // A state's own transitions land behind the shared ones in its list.
        foreach (var (element, state) in elements.Zip(states))
        {
            state.Transitions.AddRange(element.Elements("To").Select(own => ReadTransition(own, states)));
        }
        return new MachineLayer(states, layer.Optional("adds", false));
    }

    /// <summary>
    /// For speedBy, -1 stands for none, as 0 is a valid parameter index.
    /// </summary>
    private MachineState ReadState(XElement state) => new(
        state.Required<string>("name"),
        state.Optional("tag", ""),
        state.Optional("clip", ""),
        state.Optional("length", 1f),
        state.Optional("speed", 1f),
        state.Attribute("speedBy") is { } by ? ParameterIndex(by.Value, state) : -1,
        state.Optional("loops", false),
        Cue.ReadAll(state));

    private Transition ReadTransition(XElement to, MachineState[] states)
    {
        var name = to.Required<string>("state");
        var target = Array.FindIndex(states, state => state.Name == name) is >= 0 and var index
            ? index
            : throw to.Mistake($"there is no state '{name}'");
        Condition[] conditions = [.. Entries(to, "when").Select(text => ReadCondition(text, to))];
        // Without conditions the transition waits for progress 1. With them the default is
        // negative infinity, which any progress has passed, so the conditions alone decide.
        var after = to.Optional("after", conditions.Length == 0 ? 1 : float.NegativeInfinity);
        var fade = to.Optional("fade", root.Optional("fade", UsualFade));
        return new Transition(target, conditions, after, fade, to.Optional("keepsProgress", false));
    }

    private Condition ReadCondition(string text, XElement to)
    {
        switch (TextValues.Words(text))
        {
            case [var flag]:
                return new Condition(ParameterIndex(flag, to), value => value != 0);
            case ["not", var flag]:
                return new Condition(ParameterIndex(flag, to), value => value == 0);
            case [var name, var comparison, var number]:
                var limit = TextValues.Parse<float>(number);
                // The comparison is picked while reading, so an unknown word fails here and not
                // during play. The limit itself is left out: "speed over 3" is false at 3.
                return new Condition(ParameterIndex(name, to), comparison switch
                {
                    "is" => value => value == limit,
                    "isn't" => value => value != limit,
                    "over" => value => value > limit,
                    "under" => value => value < limit,
                    _ => throw to.Mistake($"'{comparison}' is none of is, isn't, over, under"),
                });
            default:
                throw to.Mistake($"'{text}' is no condition");
        }
    }

    /// <summary>
    /// Of two parameters with one name the first is found; within a Parameters element triggers
    /// come before flags, and flags before numbers.
    /// </summary>
    private int ParameterIndex(string name, XElement user) =>
        parameters.FindIndex(parameter => parameter.Name == name) is >= 0 and var index
            ? index
            : throw user.Mistake($"there is no parameter '{name}'");
}
