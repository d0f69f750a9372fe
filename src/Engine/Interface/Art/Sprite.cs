using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>
/// A drawing or picture of content/Sprites, named by its path ("Heads/Pip") or by its file name alone ("coin").
/// A ramp after a colon ("button:blue") recolours a drawing.
/// </summary>
public sealed class Sprite : Artwork, IAsset<Sprite>
{
    private const string PressedSuffix = "-pressed";

    private readonly SpriteFile file;
    private readonly Ramp? ramp;
    private readonly Dictionary<string, Sprite> recoloured = [];
    private Action<SKCanvas>? paint;

    private Sprite(string name, SpriteFile file, Ramp? ramp)
    {
        Name = name;
        this.file = file;
        this.ramp = ramp;
    }

    public string Name { get; }

    /// <summary>The size it was drawn for, without the room for its shadow.</summary>
    public override Vector2 Size => Bounds.Inset(Bleed).Size;

    /// <summary>Left, top, right, bottom: the room for its shadow outside the box it is laid into.</summary>
    public Vector4 Bleed => file.Bleed;

    /// <summary>Left, top, right, bottom: the edges that keep their size when it is stretched.</summary>
    public Vector4? Slice => file.Slice;

    /// <summary>The middle column repeats instead of stretching.</summary>
    public bool RepeatsMiddle => file.RepeatsMiddle;

    /// <summary>The drawing of the same name with "-pressed", or itself.</summary>
    public Sprite Pressed => field ??= Find(file.Name + PressedSuffix)?.In(ramp?.Name) ?? this;

    public override Rect Bounds => new(Vector2.Zero, file.Size);

    public override float MostDensity => file.MostDensity;

    /// <summary>The sprite of a name, or none.</summary>
    public static Sprite? Find(string? name) => string.IsNullOrEmpty(name) ? null : Content.Load<Sprite>(name);

    /// <summary>The same drawing in another ramp; itself when none is named.</summary>
    public Sprite In(string? rampName)
    {
        if (string.IsNullOrEmpty(rampName))
        {
            return this;
        }
        return recoloured.TryGetValue(rampName, out var sprite)
            ? sprite
            : recoloured[rampName] = Find($"{file.Name}:{rampName}") ?? this;
    }

    public override void Paint(SKCanvas canvas) => (paint ??= file.Prepare(ramp))(canvas);

    public override string ToString() => Name;

    static Sprite? IAsset<Sprite>.Read(string name)
    {
        var (alias, askedRamp) = Split(name);
        var (fileName, aliasRamp) = Split(Theme.Current.SpriteFor(alias));
        var rampName = askedRamp == "" ? aliasRamp : askedRamp;
        var ramp = Theme.Current.FindRamp(rampName);
        return (ramp is not null || rampName == "") && SpriteFile.Find(fileName) is { } file
            ? new Sprite(name, file, ramp)
            : null;
    }

    private static (string Name, string Ramp) Split(string name) =>
        name.Split(':', 2) is [var drawing, var ramp] ? (drawing, ramp) : (name, "");
}
