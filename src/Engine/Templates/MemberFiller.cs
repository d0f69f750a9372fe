/*
 * Turns the attributes and child elements of a template into values of members, found by name on
 * the target's type. Fill walks over the nodes, FillMember finds the member, and Read chooses
 * between list, record and plain text, calling itself for the entries of a list. Members that
 * refer to objects or components are only queued; whoever owns the filler has to call
 * ResolveReferences once the tree stands, or they stay unset. Failures are thrown as exceptions
 * and caught by the scope's Try around each node.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>Fills the members of components and records from attributes and elements.</summary>
internal sealed class MemberFiller
{
    private const string PlaceName = "id";

    /// <summary>
    /// Shared by the fillers of all reads, hence concurrent. A null is stored too, so that a type
    /// without a loader is searched for its interfaces just once.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, Func<string, object?>?> Loaders = [];

    private readonly Queue<Action> references = [];

    /// <summary>The object at that path below <paramref name="start"/>; the path's first name may stand at any depth.</summary>
    public static SceneObject? FindBelow(SceneObject start, string path) =>
        start.Tree().Select(candidate => candidate.Child(path)).FirstOrDefault(found => found is not null);

    /// <summary>
    /// Each node has a Try of its own, so a bad value costs only its own member. Attributes come
    /// before elements, and of two that name the same plain member the later one wins.
    /// </summary>
    public void Fill(object target, XElement element, SceneObject owner, TemplateScope scope, string? except = null)
    {
        foreach (var attribute in element.Attributes().Where(attribute => attribute.Name != except))
        {
            scope.Try(attribute, () => FillMember(target, attribute.Name.LocalName, attribute, owner, scope));
        }
        foreach (var child in element.Elements())
        {
            scope.Try(child, () => FillMember(target, child.Name.LocalName, child, owner, scope));
        }
    }

    public void FillMember(object target, string name, XObject node, SceneObject owner, TemplateScope scope)
    {
        var member = AuthoredMember.Find(target.GetType(), name)
            ?? throw new FormatException(
                $"{target.GetType().Name} has no public field, auto-property or [Authored] property '{name}'");
        void Assign() => member.Set(target, Read(member.Type, node, owner, scope));
        scope.NoteValue(target, member.Name, node);

        // For a list the entry type decides, so a List of components waits as a whole.
        if (IsReference(AuthoredMember.ElementType(member.Type) ?? member.Type))
        {
            // The Try around FillMember has long returned when this runs, so the queued action
            // brings its own; otherwise one dead path would end the whole loop of
            // ResolveReferences.
            references.Enqueue(() => scope.Try(node, Assign));
        }
        else
        {
            Assign();
        }
    }

    /// <summary>References may lead to objects further down in the file, so they are filled last.</summary>
    public void ResolveReferences()
    {
        while (references.TryDequeue(out var resolve))
        {
            resolve();
        }
    }

    private static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsInterface;

    /// <summary>Some entries say their places by ids, which no neighbour that comes or goes can change.</summary>
    private static bool HasPlaces(XElement list, Type entryType) =>
        !entryType.IsValueType && AuthoredMember.Find(entryType, PlaceName) is null
        && list.Elements().Any(entry => entry.Attribute(PlaceName) is not null);

    /// <summary>Reads assets of a type from their paths; null for a type that is none.</summary>
    private static Func<string, object?>? LoaderOf(Type type) => Loaders.GetOrAdd(type, static type =>
        type.GetInterfaces().Any(face => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IAsset<>))
            ? typeof(Content).GetMethod(nameof(Content.Load))!.MakeGenericMethod(type).CreateDelegate<Func<string, object?>>()
            : null);

    private static object? FromText(Type type, string text, SceneObject owner)
    {
        if (IsReference(type))
        {
            // Empty text clears a reference or an asset, while a path that leads to nothing is a
            // mistake.
            return text == "" ? null : Reference(type, text, owner);
        }
        if (LoaderOf(type) is { } load)
        {
            return text == "" ? null : load(text) ?? throw new FormatException($"there is no usable {type.Name} '{text}'");
        }
        return TextValues.Parse(type, text);
    }

    private static object Reference(Type type, string path, SceneObject owner)
    {
        var found = path switch
        {
            "." => owner,
            ".." => owner.Parent,
            ['@', .. var template] => Template.Load(template)?.Root,
            _ => FindNearest(owner, path),
        } ?? throw new FormatException($"'{path}' leads nowhere");

        // Takes the first component that fits, which may be of a derived type or, for an
        // interface, any that implements it.
        return type == typeof(SceneObject)
            ? found
            : found.Components.FirstOrDefault(type.IsInstanceOfType) ?? throw new FormatException($"'{path}' has no {type.Name}");
    }

    /// <summary>
    /// Searches below the start, then below its parent, and so on upwards, so that the closest
    /// match wins. For "Title" seen from Menu/Panel/Button, that is below Button, below Panel,
    /// below Menu. The topmost object is below nothing, so its own name is compared last.
    /// </summary>
    private static SceneObject? FindNearest(SceneObject start, string path) =>
        FindBelow(start, path) ?? (start.Parent is { } parent ? FindNearest(parent, path) : start.Name == path ? start : null);

    private object? Read(Type type, XObject node, SceneObject owner, TemplateScope scope)
    {
        if (AuthoredMember.ElementType(type) is { } entryType)
        {
            return ReadList(type, entryType, node, owner, scope);
        }
        // An inline type gets a record even from an empty element, with its default values. A
        // struct written as bare text falls through to FromText.
        if (node is XElement element && (element.HasAttributes || element.HasElements || AuthoredMember.IsInline(type)))
        {
            return type.IsValueType || AuthoredMember.IsInline(type)
                ? ReadRecord(type, element, owner, scope)
                : throw new FormatException($"{type.Name} is not marked [Inline]");
        }
        return FromText(type, scope.TextOf(node), owner);
    }

    private object ReadRecord(Type type, XElement element, SceneObject owner, TemplateScope scope, string? except = null)
    {
        var record = Activator.CreateInstance(type)!;
        Fill(record, element, owner, scope, except);
        return record;
    }

    /// <summary>Entry 1 comes first; one without an id follows the one before, and ids that nobody took stay empty.</summary>
    private object?[] ReadPlaced(Type entryType, XElement list, SceneObject owner, TemplateScope scope)
    {
        // Sorted, so that the last key is the highest place. Gaps become null, which is why
        // HasPlaces turns value types away.
        SortedDictionary<int, object?> placed = [];
        var id = 0;
        foreach (var entry in list.Elements())
        {
            scope.Try(entry, () =>
            {
                // Entries without id, with id 4 and without id get 1, 4 and 5; the list then has
                // five entries, with null at 2 and 3.
                id = (int?)entry.Attribute(PlaceName) ?? id + 1;
                // The place is taken with null before the entry is read. If reading fails, the
                // entry leaves a gap and its neighbours keep their places. Of two equal ids, the
                // first entry stays.
                if (id < 1 || !placed.TryAdd(id, null))
                {
                    throw new FormatException($"the id {id} {(id < 1 ? "is below 1" : "is taken twice")}");
                }
                // The id must be left out, as the entry type has no such member and Fill would
                // report it.
                placed[id] = AuthoredMember.IsInline(entryType)
                    ? ReadRecord(entryType, entry, owner, scope, except: PlaceName)
                    : FromText(entryType, scope.TextOf(entry), owner);
            });
        }
        // With no place taken the last key is 0, and the range is empty.
        return [.. Enumerable.Range(1, placed.Keys.LastOrDefault()).Select(place => placed.GetValueOrDefault(place))];
    }

    private object ReadList(Type type, Type entryType, XObject node, SceneObject owner, TemplateScope scope)
    {
        // "a, b; c" gives three entries, and empty text gives an empty list. Outside ReadPlaced,
        // an entry that throws fails the whole list, because only the member's Try catches it.
        object?[] entries = node is XElement { HasElements: true } element
            ? HasPlaces(element, entryType)
                ? ReadPlaced(entryType, element, owner, scope)
                : [.. element.Elements().Select(entry => Read(entryType, entry, owner, scope))]
            : [.. scope.TextOf(node)
                .Split([',', ';'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(text => FromText(entryType, text, owner))];

        // The array needs the exact entry type: it is either the member's value itself or the
        // argument of the list's constructor. Array.Copy casts or unboxes each entry on the way.
        var array = Array.CreateInstance(entryType, entries.Length);
        Array.Copy(entries, array, entries.Length);
        // The brackets make the array one argument; an array of a reference type passed bare would
        // be taken for the argument list itself.
        return type.IsArray ? array : (IList)Activator.CreateInstance(type, [array])!;
    }
}
