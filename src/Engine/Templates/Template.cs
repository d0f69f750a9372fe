using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>An object tree read from text. It stands outside the world; the game works with copies of it.</summary>
public sealed class Template : IAsset<Template>
{
    private Template(string path, XElement element)
    {
        var reader = new TemplateReader();
        Path = path;
        Root = reader.Read(path, element);
        Mistakes = reader.Mistakes;
        foreach (var mistake in Mistakes)
        {
            Log.Error(mistake);
        }
    }

    public string Path { get; }
    public string Name => Root.Name;

    /// <summary>Its components can be read, but never run.</summary>
    public SceneObject Root { get; }

    /// <summary>Each with file and line. What was right is built all the same.</summary>
    public IReadOnlyList<string> Mistakes { get; }

    public static Template? Load(string path) => Content.Load<Template>(path);

    public static Template Require(string path) =>
        Load(path) ?? throw new FileNotFoundException($"There is no usable template '{path}'.");

    public static Template Parse(string text, string path = "Template") => new(path, XmlText.Parse(text));

    static Template? IAsset<Template>.Read(string path) => XmlText.Read(path) is { } element ? new Template(path, element) : null;

    /// <inheritdoc cref="Copies.Copy(SceneObject, SceneObject?, Action{SceneObject}?)"/>
    public SceneObject Copy(SceneObject? parent = null, Action<SceneObject>? prepare = null) => Root.Copy(parent, prepare);

    public SceneObject Copy(Vector3 position, Quaternion rotation, SceneObject? parent = null) =>
        Root.Copy(position, rotation, parent);
}
