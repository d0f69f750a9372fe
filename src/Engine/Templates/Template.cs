using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>An object tree read from text. It stands outside the world; the game works with copies of it.</summary>
public sealed class Template : IAsset<Template>
{
    private Template(string path, XElement element, bool isForeign = false)
    {
        var reader = new TemplateReader(used => isForeign ? null : XmlText.Read(used)) { OnlyShows = isForeign };
        Path = path;
        Root = reader.Read(path, element);
        Mistakes = reader.Mistakes;
        foreach (var mistake in Mistakes)
        {
            Log.Error(mistake);
        }
        IsComplete = Mistakes.Count == 0;
        if (!IsComplete && !isForeign && SoundSpare(path) is { } spare)
        {
            IsComplete = true;
            Log.Error($"{path}.xml can't be used as it is; the copy inside the program takes its place.");
            Root = spare;
        }
    }

    public string Path { get; }
    public string Name => Root.Name;

    /// <summary>Its components can be read, but never run.</summary>
    public SceneObject Root { get; }

    /// <summary>Each with file and line. Unless there is a sound spare, what was right is built all the same.</summary>
    public IReadOnlyList<string> Mistakes { get; }

    /// <summary>It has no mistakes, or its spare has taken its place.</summary>
    public bool IsComplete { get; }

    public static Template? Load(string path) => Content.Load<Template>(path);

    public static Template Require(string path) =>
        Load(path) ?? throw new FileNotFoundException($"There is no usable template '{path}'.");

    public static Template Parse(string text, string path = "Template") => new(path, XmlText.Parse(text));

    /// <summary>
    /// Reads a template that comes from outside the game. It may show things, but run no code of the game and use none of its
    /// templates.
    /// </summary>
    public static Template ParseForeign(string text, string path) => new(path, XmlText.Parse(text), isForeign: true);

    static Template? IAsset<Template>.Read(string path) => XmlText.Read(path) is { } element ? new Template(path, element) : null;

    /// <inheritdoc cref="Copies.Copy(SceneObject, SceneObject?, Action{SceneObject}?)"/>
    public SceneObject Copy(SceneObject? parent = null, Action<SceneObject>? prepare = null) => Root.Copy(parent, prepare);

    public SceneObject Copy(Vector3 position, Quaternion rotation, SceneObject? parent = null, string? name = null) =>
        Root.Copy(position, rotation, parent, name);

    private static SceneObject? SoundSpare(string path)
    {
        var reader = new TemplateReader(Spares.FindXml);
        var root = Spares.FindXml(path) is { } element ? reader.Read(path, element) : null;
        return reader.Mistakes.Count == 0 ? root : null;
    }
}
