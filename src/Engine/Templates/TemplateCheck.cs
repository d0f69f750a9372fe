using System.Xml;

namespace Tumbleway.Engine;

/// <summary>Loads every template and scene of the content and names each mistake.</summary>
public static class TemplateCheck
{
    /// <summary>The paths of all XML files whose root makes them a template or scene, and of those too damaged to tell.</summary>
    public static IEnumerable<string> AllPaths() => Content.List("", ".xml").Where(MayBeTemplate);

    /// <param name="inspect">Finds the wrong values of a component, or of a record in it.</param>
    public static IEnumerable<string> MistakesOf(string path, Func<object, IEnumerable<WrongValue>>? inspect = null) =>
        Template.Load(path) is { } template
            ? [.. template.Mistakes, .. Unfilled(template), .. UnansweredSignals(template), .. inspect is null ? [] : WrongValues(template, inspect)]
            : [$"{path}.xml: can't be read"];

    /// <summary>Only a template with wrong values is read once more, to learn where they stand.</summary>
    private static IEnumerable<string> WrongValues(Template template, Func<object, IEnumerable<WrongValue>> inspect)
    {
        if (!Holders(template.Root).SelectMany(inspect).Any())
        {
            return [];
        }
        var reader = new TemplateReader(used => XmlText.Read(used)) { Places = new() };
        var root = reader.Read(template.Path, XmlText.Read(template.Path)!);
        return Holders(root).SelectMany(inspect)
            .Select(wrong => $"{reader.Places.Find(wrong.Holder, wrong.Member) ?? template.Path + ".xml"}: {wrong.Complaint}");
    }

    private static IEnumerable<object> Holders(SceneObject root) =>
        root.GetAllInChildren<Component>(includeInactive: true).SelectMany(WithRecords);

    private static IEnumerable<object> WithRecords(object holder) => AuthoredMember.Of(holder.GetType())
        .Where(member => AuthoredMember.IsInline(AuthoredMember.ElementType(member.Type) ?? member.Type))
        .Select(member => member.Get(holder))
        .SelectMany(value => (value as IEnumerable<object?> ?? [value]).OfType<object>())
        .SelectMany(WithRecords)
        .Prepend(holder);

    /// <summary>What a component declares as never null is left to its template.</summary>
    private static IEnumerable<string> Unfilled(Template template) =>
        from component in template.Root.GetAllInChildren<Component>(includeInactive: true)
        from holder in WithRecords(component)
        from member in AuthoredMember.Of(holder.GetType())
        where member.IsRequired && member.Get(holder) is null
        select $"{template.Path}.xml: {holder.GetType().Name} of '{component.Owner.Path}' needs its {member.Name}";

    private static IEnumerable<string> UnansweredSignals(Template template) =>
        from component in template.Root.GetAllInChildren<Component>(includeInactive: true)
        from member in AuthoredMember.Of(component.GetType())
        where member.Type == typeof(Signal) && !IsBuildingBlock(template.Path)
        from name in (member.Get(component) as Signal)?.Unanswered(component.Owner) ?? []
        select $"{template.Path}.xml: nothing at or above '{component.Owner.Path}' has the operation {name}";

    // A block's signals are answered by the template that uses it, and are checked there.
    private static bool IsBuildingBlock(string path) => path.Contains("/Kit/") || path.Contains("/Parts/");

    private static bool MayBeTemplate(string path)
    {
        try
        {
            using var reader = XmlReader.Create(Content.FindFile(path, ".xml")!, XmlText.SafeSettings);
            reader.MoveToContent();
            return reader.Name is "Object" or "Use" or "Scene";
        }
        catch (XmlException)
        {
            return true;
        }
    }
}
