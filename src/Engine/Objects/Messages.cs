/*
 * Turns a name and an optional argument into a method call on components. Send walks an object's
 * components and hands each created one to Receive, while SendUpwards and SendDownwards repeat
 * Send along the tree. Receive gets the method from Find, which has Resolve search by reflection
 * once per combination of receiver type, name and argument type and keeps the answer in Known.
 */
using System.Reflection;

namespace Tumbleway.Engine;

/// <summary>Calls operations by name. Components that lack the operation, or were not created yet, are passed over.</summary>
public static class Messages
{
    /// <summary>
    /// A null value records that the type lacks the operation, so a miss isn't searched for again
    /// either.
    /// </summary>
    private static readonly Dictionary<(Type Receiver, string Name, Type? Argument), Operation?> Known = [];

    extension(SceneObject target)
    {
        /// <returns>Whether any component of the object had the operation.</returns>
        public bool Send(string name, object? argument = null)
        {
            var received = false;
            for (var i = 0; i < target.Components.Count;)
            {
                var component = target.Components[i];
                received |= component.IsCreated && component.Receive(name, argument);
                // The operation may remove or move components, so the next place is worked out
                // afterwards: if the one at 2 has gone, its successor is now at 2 and i stays.
                i = target.Components.IndexAfter(component, i);
            }
            return received;
        }

        /// <summary>Sends to the object and to all above it.</summary>
        public void SendUpwards(string name, object? argument = null)
        {
            for (var next = target; next is not null; next = next.Parent)
            {
                next.Send(name, argument);
            }
        }

        /// <summary>Sends to the object and to all below it.</summary>
        public void SendDownwards(string name, object? argument = null)
        {
            target.Send(name, argument);
            for (var i = 0; i < target.Children.Count;)
            {
                var child = target.Children[i];
                child.SendDownwards(name, argument);
                i = target.Children.IndexAfter(child, i);
            }
        }
    }

    /// <summary>Calls one component's operation, of any visibility. An operation that is a routine is started.</summary>
    public static bool Receive(this Component receiver, string name, object? argument = null)
    {
        if (Find(receiver.GetType(), name, argument?.GetType()) is not { } operation)
        {
            return false;
        }
        try
        {
            if (operation.Call(receiver, argument) is IEnumerator<Wait> steps)
            {
                receiver.StartRoutine(steps, name);
            }
        }
        catch (Exception failure)
        {
            receiver.ReportFailure(failure);
        }
        // True means the operation was found, even if it threw.
        return true;
    }

    internal static bool Understands(Component receiver, string name, object? argument) =>
        Find(receiver.GetType(), name, argument?.GetType()) is not null;

    private static Operation? Find(Type receiver, string name, Type? argument)
    {
        if (!Known.TryGetValue((receiver, name, argument), out var operation))
        {
            Known[(receiver, name, argument)] = operation = Resolve(receiver, name, argument);
        }
        return operation;
    }

    private static Operation? Resolve(Type receiver, string name, Type? argument)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var methods = new List<MethodInfo>();
        // Goes from the receiver's own class up and stops before Component, so derived methods
        // come first and those Component declares can't be reached by name.
        for (var type = receiver; type != typeof(Component); type = type.BaseType!)
        {
            // Asked for all its methods, the type would keep a description of each for good.
            methods.AddRange(type.GetMember(name, MemberTypes.Method, Own).Cast<MethodInfo>().Where(method => !method.IsGenericMethod));
        }

        // A method whose one parameter accepts the argument wins over a parameterless one,
        // wherever each is declared. The parameterless one is the fallback, and Call then drops
        // the argument.
        var best = methods.Find(method => method.GetParameters() is [var only] && Accepts(only, argument))
            ?? methods.Find(method => method.GetParameters().Length == 0);
        return best is null ? null : new Operation(MethodInvoker.Create(best), best.GetParameters().FirstOrDefault());
    }

    /// <summary>
    /// Without an argument the parameter has to be optional, which lets Call fill in DefaultValue.
    /// An int also fits a float parameter: IsAssignableFrom denies that pair, although the invoker
    /// can widen the value.
    /// </summary>
    private static bool Accepts(ParameterInfo parameter, Type? argument) => argument is null
        ? parameter.IsOptional
        : parameter.ParameterType.IsAssignableFrom(argument)
            || (argument == typeof(int) && parameter.ParameterType == typeof(float));

    private sealed record Operation(MethodInvoker Invoker, ParameterInfo? Parameter)
    {
        public object? Call(Component receiver, object? argument) =>
            Parameter is null ? Invoker.Invoke(receiver) : Invoker.Invoke(receiver, argument ?? Parameter.DefaultValue);
    }
}
