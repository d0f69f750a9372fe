/*
 * Collects the concrete component classes of each registered assembly under their bare class
 * names; the static constructor enters the engine's own assembly before anything can be looked up.
 */
using System.Reflection;

namespace Tumbleway.Engine;

/// <summary>The component classes that templates may name.</summary>
public static class ComponentTypes
{
    private static readonly Dictionary<string, Type> ByName = [];
    private static readonly List<Type> Implied = [];

    static ComponentTypes() => Register(typeof(Component).Assembly);

    /// <summary>Of two classes with one name, the one registered later counts.</summary>
    public static void Register(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract))
        {
            ByName[type.Name] = type;
            // Registering an assembly twice adds no second entry. An heir of an implied class
            // needs a mark of its own.
            if (type.IsDefined(typeof(ImpliedAttribute), inherit: false) && !Implied.Contains(type))
            {
                Implied.Add(type);
            }
        }
    }

    public static Type? Find(string name) => ByName.GetValueOrDefault(name);

    /// <summary>
    /// The match registered first wins here, unlike in Find. Capitals may differ, as
    /// AuthoredMember.Find allows it.
    /// </summary>
    internal static Type? ImpliedBy(string memberName) => Implied.Find(type => AuthoredMember.Find(type, memberName) is not null);
}
