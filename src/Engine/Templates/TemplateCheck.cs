using System.Xml;

namespace Tumbleway.Engine;

/// <summary>Loads every template and scene of the content and names each mistake.</summary>
public static class TemplateCheck
{
    /// <summary>The paths of all XML files whose root makes them a template or scene, and of those too damaged to tell.</summary>
    public static IEnumerable<string> AllPaths() => Content.List("", ".xml").Where(MayBeTemplate);

    public static List<string> Run() => [.. AllPaths().SelectMany(MistakesOf)];

    public static IEnumerable<string> MistakesOf(string path) => Template.Load(path) is { } template
        ? template.Mistakes.Concat(UnansweredSignals(template))
        : [$"{path}.xml: can't be read"];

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
