/*
 * Copies a scene object in two passes. CopyStructure first makes all objects and components and
 * notes in a dictionary which twin belongs to which original; only then are the components'
 * members filled, since a member may refer to an object that comes later in the tree. Both Copy
 * methods get such a detached tree and then bring it into the world. The caches and the spare
 * dictionary are static and unlocked, so copies must be made on one thread at a time.
 */
using System.Collections;

namespace Tumbleway.Engine;

/// <summary>Copies object trees. References within the tree lead to the copy's own objects; all others are shared.</summary>
public static class Copies
{
    /// <summary>A dictionary that had to hold more isn't kept for the next copy.</summary>
    private const int UsualTwins = 1000;

    private static readonly Dictionary<Type, bool> InlineTypes = [];
    private static readonly Dictionary<Type, MemberCopier> Copiers = [];
    private static Dictionary<object, object>? spareTwins;

    /// <summary>
    /// Makes a copy named "Name(Clone)" with the same local pose. <paramref name="prepare"/> runs before any of its hooks, and may
    /// rename, fill or deactivate it.
    /// </summary>
    public static SceneObject Copy(this SceneObject original, SceneObject? parent = null, Action<SceneObject>? prepare = null)
    {
        var copy = Detached(original);
        prepare?.Invoke(copy);
        copy.EnterWorld(parent);
        return copy;
    }

    /// <summary>Makes a copy that stands at a world pose when its first hook runs.</summary>
    public static SceneObject Copy(
        this SceneObject original, Vector3 position, Quaternion rotation, SceneObject? parent = null, string? name = null)
    {
        var copy = Detached(original, name);
        // A world pose depends on the parent, so the parent comes first. RefreshComponents stays
        // last, because hooks must find the pose set.
        copy.Arrive(parent);
        copy.SetPose(position, rotation);
        copy.RefreshComponents();
        return copy;
    }

    internal static SceneObject Detached(SceneObject original, string? name = null)
    {
        var twins = spareTwins ?? new(ReferenceEqualityComparer.Instance);
        // Taken away while in use: a copy started by a constructor or setter during this one then
        // gets a dictionary of its own.
        spareTwins = null;
        var copy = SceneObject.Detached(name ?? original.Name + SceneObject.CopySuffix);
        CopyStructure(original, copy, twins);
        // Nothing may be added to the twins during this loop, as that would break the enumeration.
        // Scene objects are skipped because CopyStructure has already filled them.
        foreach (var (source, twin) in twins)
        {
            if (source is Component)
            {
                CopyMembers(source, twin, twins);
            }
        }
        if (twins.Count < UsualTwins)
        {
            // Emptied at once, so that the spare doesn't keep the copied objects alive.
            twins.Clear();
            spareTwins = twins;
        }
        return copy;
    }

    private static void CopyStructure(SceneObject original, SceneObject copy, Dictionary<object, object> twins)
    {
        twins[original] = copy;
        copy.ExpectAsManyAs(original);
        (copy.Tag, copy.Layer, copy.Active) = (original.Tag, original.Layer, original.Active);
        copy.SurvivesSceneLoads = original.SurvivesSceneLoads;
        copy.SetLocalPose(original.LocalPosition, original.LocalRotation, original.LocalScale);
        foreach (var component in original.Components)
        {
            // Still has its initial values; Detached fills it once the whole tree exists.
            twins[component] = copy.Add(component.GetType());
        }
        foreach (var child in original.Children)
        {
            // Children keep their plain names; only the root gets the suffix.
            CopyStructure(child, new SceneObject(child.Name, copy), twins);
        }
    }

    private static object CopyMembers(object source, object twin, Dictionary<object, object> twins)
    {
        var type = source.GetType();
        if (!Copiers.TryGetValue(type, out var copier))
        {
            Copiers[type] = copier = new MemberCopier(type);
        }
        copier.Copy(source, twin, twins);
        return twin;
    }

    internal static List<T>? CopyList<T>(List<T>? list, Dictionary<object, object> twins) =>
        list is null ? null : (List<T>)CopyEntries(new List<T>(list), twins);

    /// <summary>
    /// A reference to a child within the tree becomes the copy's child, while one to an object
    /// outside has no twin and stays as it is. Arrays of several dimensions are kept out of the
    /// list case, whose constructor call wouldn't fit them, and are shared. An inline class needs a
    /// parameterless constructor, and its copies aren't noted as twins, so two members that hold
    /// the same one get one each.
    /// </summary>
    internal static object? CopyValue(object? value, Dictionary<object, object> twins) => value switch
    {
        null or string or ValueType => value,
        SceneObject or Component => twins.GetValueOrDefault(value, value),
        Signal signal => signal.WithoutListeners(),
        Array { Rank: 1 } array => CopyEntries((IList)array.Clone(), twins),
        IList list when AuthoredMember.ElementType(list.GetType()) is not null && list is not Array =>
            CopyEntries((IList)Activator.CreateInstance(list.GetType(), list)!, twins),
        _ when IsInline(value.GetType()) => CopyMembers(value, Activator.CreateInstance(value.GetType())!, twins),
        _ => value,
    };

    /// <summary>
    /// Changes the list in place, so it must be handed a fresh copy. Entries of a value type came
    /// over with that copy and need no loop; others go through CopyValue, which also copies lists
    /// within lists.
    /// </summary>
    private static IList CopyEntries(IList list, Dictionary<object, object> twins)
    {
        if (AuthoredMember.ElementType(list.GetType()) is { IsValueType: false })
        {
            for (var i = 0; i < list.Count; i++)
            {
                list[i] = CopyValue(list[i], twins);
            }
        }
        return list;
    }

    private static bool IsInline(Type type)
    {
        if (!InlineTypes.TryGetValue(type, out var isInline))
        {
            InlineTypes[type] = isInline = AuthoredMember.IsInline(type);
        }
        return isInline;
    }
}
