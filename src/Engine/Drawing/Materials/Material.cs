using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>A shader, by its name in content/Shaders, with the values of its properties.</summary>
public sealed class Material(string shader = "Toy") : PropertySet, IAsset<Material>
{
    private readonly Dictionary<Material, Material> swaps = [];

    static Material() => World.WasReset += Globals.Clear;

    /// <summary>Values for all materials that don't set them, and for the bend: "_CurvatureX", "_CurvatureY".</summary>
    public static PropertySet Globals { get; } = new();

    public string Name { get; set; } = "";

    public string Shader { get; set; } = shader;

    public Blend Blend { get; set; }

    public bool TwoSided { get; set; }

    /// <summary>Far scenery: neither bent nor fogged, only as hazy as "_Haze" says.</summary>
    public bool IsBackdrop { get; set; }

    /// <summary>Among see-through materials, higher numbers are drawn later.</summary>
    public int Queue { get; set; }

    public Colour Colour
    {
        get => GetColour("_Color");
        set => SetColour("_Color", value);
    }

    public Texture? MainTexture
    {
        get => GetTexture("_MainTex");
        set => SetTexture("_MainTex", value);
    }

    /// <summary>Shifts the main texture; 1 is its whole width or height.</summary>
    public Vector2 TextureOffset
    {
        get => new(Tiling.Z, Tiling.W);
        set => SetVector("_MainTex_Tiling", Tiling with { Z = value.X, W = value.Y });
    }

    public bool IsSeeThrough => Blend != Blend.Solid || Colour.A < 1 || (TryGet("_Alpha", out var alpha) && alpha.X < 1);

    internal bool IsGround => Shader is "Road" or "Track" or "Aloft";

    /// <summary>Whether it can come out of the fog little by little, by the shader's "emerging".</summary>
    internal bool CanEmerge => Shader is "Toy" or "Fading" or "Aloft" && !IsBackdrop;

    internal int SortNumber { get; } = SortNumbers.Next();

    private Vector4 Tiling => TryGet("_MainTex_Tiling", out var tiling) ? tiling : new(1, 1, 0, 0);

    /// <summary>Stands in for materials that are missing or damaged.</summary>
    private static Material Fallback { get; } = new();

    public static Material? Load(string path) => Content.Load<Material>(path);

    /// <summary>A material that is missing is reported, and a plain one takes its place.</summary>
    public static Material Require(string path)
    {
        var material = Load(path);
        if (material is null)
        {
            Log.ErrorOnce($"There is no usable material '{path}'.");
        }

        return material ?? Fallback;
    }

    static Material? IAsset<Material>.Read(string path)
    {
        if (XmlText.Read(path) is not { } root)
        {
            return null;
        }

        var like = root.Attribute("like")?.Value;
        var material = like is null ? new() : Named(like).Copy();
        material.Name = Path.GetFileName(path);
        foreach (var attribute in root.Attributes())
        {
            material.ReadAttribute(attribute);
        }

        foreach (var swap in root.Elements("Swap"))
        {
            material.swaps[Named(swap.Attribute("material")?.Value)] = Named(swap.Attribute("for")?.Value);
        }

        return material;
    }

    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, Blend = Blend, TwoSided = TwoSided, IsBackdrop = IsBackdrop, Queue = Queue };
        copy.CopyFrom(this);
        return copy;
    }

    /// <summary>For a sky: what is drawn under it in place of a material, such as wet asphalt for dry.</summary>
    public Material Swapped(Material material) => swaps.GetValueOrDefault(material, material);

    private static Material Named(string? path) => Load(path ?? "") ?? throw new FormatException($"there is no material '{path}'");

    private void ReadAttribute(XAttribute attribute)
    {
        var (name, text) = (attribute.Name.LocalName, attribute.Value);
        try
        {
            switch (name)
            {
                case "like":
                    break;
                case "shader":
                    Shader = Content.FindFile($"Shaders/{text}.frag") is null
                        ? throw new FormatException($"there is no shader '{text}'")
                        : text;
                    break;
                case "blend":
                    Blend = TextValues.Parse<Blend>(text);
                    break;
                case "twoSided":
                    TwoSided = TextValues.Parse<bool>(text);
                    break;
                case "isBackdrop":
                    IsBackdrop = TextValues.Parse<bool>(text);
                    break;
                case "queue":
                    Queue = TextValues.Parse<int>(text);
                    break;
                case ['_', ..]:
                    SetFromText(name, text);
                    break;
                default:
                    throw new FormatException($"a material has no '{name}'");
            }
        }
        catch (FormatException mistake)
        {
            throw new FormatException($"line {attribute.Line()}: {mistake.Message}");
        }
    }

    private void SetFromText(string name, string text)
    {
        if (text is ['#', ..])
        {
            SetColour(name, Colour.Parse(text));
        }
        else if (text == "" || char.IsLetter(text[0]))
        {
            SetTexture(name, text == "" ? null : Texture.Load(text) ?? throw new FormatException($"there is no texture '{text}'"));
        }
        else
        {
            SetVector(name, new([.. TextValues.Numbers(text), 0, 0, 0, 0]));
        }
    }
}
