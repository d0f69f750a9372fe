using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tumbleway.Game.Tests;

/// <summary>Remembers the static fields of an assembly, and what they lead to, so that all of it can be put back.</summary>
public sealed class StaticState
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly List<Action> restorers = [];
    private readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    private readonly Assembly assembly;

    public StaticState(Assembly assembly, Type except)
    {
        this.assembly = assembly;
        var types = assembly.GetTypes().SelectMany(WithBases).Distinct()
            .Where(type => type.Assembly == assembly && type != except && !type.ContainsGenericParameters && !type.IsEnum && !IsGenerated(type));
        foreach (var field in types.SelectMany(type => type.GetFields(Own | BindingFlags.Static)).Where(field => !field.IsLiteral))
        {
            Remember(field, null);
        }
    }

    public void Restore() => restorers.ForEach(restore => restore());

    private static IEnumerable<Type> WithBases(Type type) => type.BaseType is { } parent ? [type, .. WithBases(parent)] : [type];

    private static bool IsGenerated(Type type) =>
        type.IsDefined(typeof(CompilerGeneratedAttribute)) || (type.DeclaringType is { } outer && IsGenerated(outer));

    private void Remember(FieldInfo field, object? owner)
    {
        var value = field.GetValue(owner);
        if (!field.IsInitOnly)
        {
            restorers.Add(() => field.SetValue(owner, value));
        }
        RememberInside(value);
    }

    private void RememberInside(object? value)
    {
        if (value is null or ValueType || !seen.Add(value))
        {
            return;
        }
        if (value is Array array)
        {
            var entries = (Array)array.Clone();
            restorers.Add(() => Array.Copy(entries, array, entries.Length));
            foreach (var entry in array)
            {
                RememberInside(entry);
            }
        }
        else if (value.GetType().Assembly == assembly || value is System.Collections.IEnumerable and not string)
        {
            foreach (var field in WithBases(value.GetType()).SelectMany(type => type.GetFields(Own | BindingFlags.Instance)))
            {
                Remember(field, value);
            }
            // A dictionary keeps its values inside structures, where the walk above doesn't look.
            foreach (var entry in (value as System.Collections.IDictionary)?.Values ?? Array.Empty<object>())
            {
                RememberInside(entry);
            }
        }
    }
}
