using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>
/// Where the values of a template are written, as "UI/Menu.xml(12)". A value that came through a parameter stands where the
/// parameter was given.
/// </summary>
internal sealed class ValuePlaces
{
    private readonly Dictionary<(object Holder, string Member), string> values = [];
    private readonly Dictionary<(TemplateScope Scope, string Name), string> parameters = [];

    public string? Find(object holder, string member) => values.GetValueOrDefault((holder, member));

    public void NoteValue(object holder, string member, XObject node, TemplateScope scope) =>
        values[(holder, member)] = PlaceOf(node, scope);

    public void NoteParameter(TemplateScope used, XAttribute parameter, TemplateScope writer) =>
        parameters[(used, parameter.Name.LocalName)] = PlaceOf(parameter, writer);

    private string PlaceOf(XObject node, TemplateScope scope)
    {
        var text = node is XAttribute attribute ? attribute.Value : ((XElement)node).Value;
        return parameters.GetValueOrDefault((scope, text.Trim(' ', '$', '(', ')'))) is { } given && text.Contains("$(")
            ? given
            : $"{scope}({node.Line()})";
    }
}
