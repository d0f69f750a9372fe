/*
 * Builds a detached object tree by walking down a template's elements. Read starts at the root;
 * Build handles an element's attributes and then its children; AddChild sends nested objects back
 * to Build and other elements to AddComponent. Use builds another template into the same object,
 * under a scope of its own, before the user's attributes and children alter the result. One
 * MemberFiller serves the whole walk, so that Read can resolve its queued references at the end.
 * Failures are gathered in Mistakes by the scopes' Try, and reading goes on.
 */
using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>Builds the object tree that a template's elements describe; content/README.md tells how they are written.</summary>
/// <param name="readUsed">Gives the root element of a template that another uses.</param>
internal sealed class TemplateReader(Func<string, XElement?> readUsed)
{
    /// <summary>
    /// All that a template from outside may name. Each of these only shows something, and neither calls nor loads other templates.
    /// </summary>
    private static readonly Type[] Shows =
    [
        typeof(LayoutRect), typeof(LineUp), typeof(Group), typeof(Mask), typeof(Image), typeof(Label), typeof(Gradient), typeof(Model),
        typeof(MeshRenderer), typeof(ParticleEmitter), typeof(Trail), typeof(Lamp),
    ];

    private readonly MemberFiller filler = new();

    /// <summary>The templates that were used so far: a panel has dozens of buttons.</summary>
    private readonly Dictionary<string, XElement?> known = [];

    /// <summary>
    /// Each scope of a read writes to this same list, nested ones included, and it is not emptied
    /// between reads.
    /// </summary>
    public List<string> Mistakes { get; } = [];

    /// <summary>Set to learn where the values stand.</summary>
    public ValuePlaces? Places { get; init; }

    /// <summary>Refuses what a template from outside must not do.</summary>
    public bool OnlyShows { get; init; }

    public SceneObject Read(string path, XElement element)
    {
        // "UI/Menu" gives "Menu"; without a slash, LastIndexOf gives -1 and the whole path is the
        // name.
        var root = SceneObject.Detached(path[(path.LastIndexOf('/') + 1)..]);
        var scope = new TemplateScope(path, null, Mistakes, Places);
        DeclareParameters(element, scope);
        scope.Try(element, () => Build(root, element, scope));
        // Try has caught any failure of the build, so references queued before it are still
        // resolved.
        filler.ResolveReferences();
        return root;
    }

    private static void DeclareParameters(XElement root, TemplateScope scope)
    {
        // Defaults are stored as written: a "$(name)" inside one is not replaced, neither here nor
        // when the default is put in.
        foreach (var parameter in root.Elements("Parameters").Attributes())
        {
            scope.Give(parameter, parameter.Value, scope);
        }
    }

    private static string Required(XElement element, string attribute, TemplateScope scope) =>
        scope.TextOf(element.Attribute(attribute) ?? throw new FormatException($"<{element.Name}> needs '{attribute}'"));

    private void Build(SceneObject target, XElement element, TemplateScope scope)
    {
        // Use does its whole work inside this switch, so the attributes it hands back are set
        // after those of the used template and override them.
        var attributes = element.Name.LocalName switch
        {
            "Object" or "Scene" => element.Attributes(),
            "At" => element.Attributes().Where(attribute => attribute.Name != "path"),
            "Use" => Use(target, element, scope),
            var other => throw new FormatException($"a template starts with <Object>, <Use> or <Scene>, not <{other}>"),
        };
        foreach (var attribute in attributes)
        {
            scope.Try(attribute, () => SetAttribute(target, attribute, scope));
        }

        // Lists what the object had before its child elements: components from a used template,
        // from attributes, or from earlier building if this is an At. AddComponent alters these
        // first. If a used template has one Image and its user writes two, the first changes it
        // and the second adds another.
        List<Component> inherited = [.. target.Components];
        foreach (var child in element.Elements())
        {
            scope.Try(child, () => AddChild(target, child, scope, inherited));
        }
    }

    /// <returns>The attributes that are no parameters, and so belong to the object.</returns>
    private IEnumerable<XAttribute> Use(SceneObject target, XElement element, TemplateScope scope)
    {
        var path = Required(element, "template", scope);
        // Without this, a template that uses itself, directly or through others, would be built
        // without end.
        if (scope.IsWithin(path))
        {
            throw new FormatException($"'{path}' would contain itself");
        }
        if (!known.TryGetValue(path, out var used))
        {
            // A missing template is remembered as null, so it isn't looked up again, yet each use
            // of it is reported.
            known[path] = used = readUsed(path);
        }
        if (used is null)
        {
            throw new FormatException($"there is no template '{path}'");
        }
        var inner = scope.Enter(path);
        DeclareParameters(used, inner);

        // Only names that the used template declares count as parameters, so its defaults must be
        // declared first. A declared parameter hides an object attribute of the same name.
        var given = element.Attributes().Where(attribute => attribute.Name != "template")
            .ToLookup(attribute => inner.Parameters.ContainsKey(attribute.Name.LocalName));
        foreach (var parameter in given[true])
        {
            // The text is resolved in the user's scope, since a "$(name)" written there means the
            // user's parameter, and then replaces the default.
            inner.Give(parameter, scope.TextOf(parameter), scope);
        }

        // The used root may set a name, which would rename the object in its user's tree. The old
        // name is put back, and a name attribute of the user is set afterwards.
        var ownName = target.Name;
        // The inner scope reports failures under the used file's path, where the line belongs.
        inner.Try(used, () => Build(target, used, inner));
        target.Name = ownName;
        return given[false];
    }

    private void SetAttribute(SceneObject target, XAttribute attribute, TemplateScope scope)
    {
        var text = scope.TextOf(attribute);
        switch (attribute.Name.LocalName)
        {
            case "name":
                target.Name = text;
                break;
            case "tag":
                target.Tag = text;
                break;
            case "layer":
                target.SetLayerOfTree(TextValues.Parse<Layer>(text));
                break;
            case "active":
                target.Active = TextValues.Parse<bool>(text);
                break;
            case "keep":
                target.SurvivesSceneLoads = TextValues.Parse<bool>(text);
                break;
            case "position":
                target.LocalPosition = TextValues.Parse<Vector3>(text);
                break;
            case "rotation":
                target.LocalRotation = TextValues.Parse<Quaternion>(text);
                break;
            case "scale":
                target.LocalScale = TextValues.Parse<Vector3>(text);
                break;
            case var name:
                // Other names belong to members of an implied component. It is added if the object
                // has none that fits; an element of that exact type further down then fills the
                // same component.
                var type = ComponentTypes.ImpliedBy(name) ?? throw new FormatException($"an object has no '{name}'");
                var component = target.Components.FirstOrDefault(type.IsInstanceOfType) ?? target.Add(type);
                filler.FillMember(component, name, attribute, target, scope);
                break;
        }
    }

    private void AddChild(SceneObject target, XElement element, TemplateScope scope, List<Component> inherited)
    {
        switch (element.Name.LocalName)
        {
            case "Parameters":
                break;
            case "Object" or "Use":
                // "UI/Button" gives "Button". This is only a start, which a name attribute
                // replaces in Build.
                var name = element.Attribute("template")?.Value.Split('/')[^1] ?? "Object";
                // The layer is handed on here because the parent's layer attribute was set before
                // this child existed.
                Build(new SceneObject(name, target) { Layer = target.Layer }, element, scope);
                break;
            case "At":
                var path = Required(element, "path", scope);
                // Children are read in order, so the object must have been built by an earlier
                // sibling or a used template.
                var found = MemberFiller.FindBelow(target, path);
                Build(found ?? throw new FormatException($"there is no object '{path}'"), element, scope);
                break;
            default:
                AddComponent(target, element, scope, inherited);
                break;
        }
    }

    private void AddComponent(SceneObject target, XElement element, TemplateScope scope, List<Component> inherited)
    {
        var type = ComponentTypes.Find(element.Name.LocalName)
            ?? throw new FormatException($"there is no component {element.Name}");
        // Checked before Add, so a refused component is not created. The exact type counts, not a
        // base type.
        if (OnlyShows && !Shows.Contains(type))
        {
            throw new FormatException($"a template from outside can't have a {element.Name}");
        }
        var existing = inherited.Find(component => component.GetType() == type);
        var component = existing ?? target.Add(type);
        // Once altered it leaves the list, so the next element of this type adds a component; for
        // a new one this does nothing.
        inherited.Remove(component);
        filler.Fill(component, element, target, scope);
        // An inherited component built its children when it was first added, and a second call
        // would bring them twice. Plain values are filled by now, but references are still queued,
        // so BuildChildren can't rely on them.
        if (existing is null)
        {
            (component as IBuildsChildren)?.BuildChildren();
        }
    }
}
