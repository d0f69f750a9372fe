using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>The file that is being read, with the values that its parameters have in this use.</summary>
internal sealed class TemplateScope(string path, TemplateScope? user, List<string> mistakes, ValuePlaces? places)
{
    private static readonly Regex Placeholder = new(@"\$\((\w+)\)");

    public Dictionary<string, string> Parameters { get; } = [];

    public bool IsWithin(string otherPath) => path == otherPath || (user?.IsWithin(otherPath) ?? false);

    public TemplateScope Enter(string usedPath) => new(usedPath, this, mistakes, places);

    /// <summary>Sets a parameter to a value that its user has written.</summary>
    public void Give(XAttribute parameter, string text, TemplateScope writer)
    {
        Parameters[parameter.Name.LocalName] = text;
        places?.NoteParameter(this, parameter, writer);
    }

    /// <summary>Tells whoever wants to know where a value comes from.</summary>
    public void NoteValue(object target, string member, XObject node) => places?.NoteValue(target, member, node, this);

    /// <summary>The text of an attribute or element, with each "$(name)" replaced.</summary>
    public string TextOf(XObject node)
    {
        var text = node is XAttribute attribute ? attribute.Value : ((XElement)node).Value.Trim();
        return !text.Contains("$(") ? text : Placeholder.Replace(text, match =>
            Parameters.GetValueOrDefault(match.Groups[1].Value)
                ?? throw new FormatException($"there is no parameter {match.Value}"));
    }

    /// <summary>Does a piece of the reading; if it fails, notes why and where, and lets the rest go on.</summary>
    public void Try(XObject node, Action read)
    {
        try
        {
            read();
        }
        catch (Exception failure)
        {
            var usedBy = user is null ? "" : $" (used by {user})";
            mistakes.Add($"{this}({node.Line()}): {(failure.InnerException ?? failure).Message}{usedBy}");
        }
    }

    public override string ToString() => path + ".xml";
}
