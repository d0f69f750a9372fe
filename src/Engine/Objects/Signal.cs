using System.Globalization;

namespace Tumbleway.Engine;

/// <summary>
/// An event that code listens to and templates bind by name: "OnClose" or "Buy(3); Refresh" calls those operations on the
/// nearest object, from the sender upwards, that has them.
/// </summary>
public sealed class Signal
{
    private readonly (string Name, object? Argument)[] bound;
    private Action? listeners;

    public Signal() : this([])
    {
    }

    private Signal((string, object?)[] bound) => this.bound = bound;

    public bool IsEmpty => bound.Length == 0 && listeners is null;

    public static Signal Parse(string text) =>
        new([.. text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(ParseCall)]);

    public void Add(Action listener) => listeners += listener;

    public void Remove(Action listener) => listeners -= listener;

    /// <summary>Removes the listeners added in code; what the template bound stays.</summary>
    public void Clear() => listeners = null;

    public void Raise(SceneObject sender)
    {
        foreach (var (name, argument) in bound)
        {
            Receiver(sender, name, argument)?.Send(name, argument);
        }
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            Log.Guard(listener, sender);
        }
    }

    /// <summary>Reads "Name" or "Name(argument)"; the argument is a number, true, false or else a text.</summary>
    internal static (string Name, object? Argument) ParseCall(string call)
    {
        if (call.Split('(', 2, StringSplitOptions.TrimEntries) is not [var name, [.. var text, ')']])
        {
            return (call, null);
        }
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var whole))
        {
            return (name, whole);
        }
        if (float.TryParse(text, CultureInfo.InvariantCulture, out var number))
        {
            return (name, number);
        }
        return (name, bool.TryParse(text, out var flag) ? flag : text);
    }

    internal Signal WithoutListeners() => new(bound);

    internal IEnumerable<string> Unanswered(SceneObject sender) =>
        bound.Where(call => Receiver(sender, call.Name, call.Argument) is null).Select(call => call.Name);

    private static SceneObject? Receiver(SceneObject sender, string name, object? argument)
    {
        for (var next = sender; next is not null; next = next.Parent)
        {
            foreach (var component in next.Components)
            {
                if (Messages.Understands(component, name, argument))
                {
                    return next;
                }
            }
        }
        return null;
    }
}
