namespace Tumbleway.Engine;

/// <summary>Named values for shaders. Numbers, vectors and colours share their names; what was never set reads as zero.</summary>
public class PropertySet
{
    private readonly Dictionary<string, Vector4> values = [];
    private readonly Dictionary<string, Texture?> textures = [];

    public bool Has(string name) => values.ContainsKey(name) || textures.ContainsKey(name);

    public bool TryGet(string name, out Vector4 value) => values.TryGetValue(name, out value);

    public float GetNumber(string name) => GetVector(name).X;

    public Vector4 GetVector(string name) => values.GetValueOrDefault(name);

    /// <summary>A colour that was never set is white, as it is for the shaders.</summary>
    public Colour GetColour(string name) => TryGet(name, out var value) ? Colour.FromVector(value) : Colour.White;

    public Texture? GetTexture(string name) => textures.GetValueOrDefault(name);

    public void SetNumber(string name, float value) => values[name] = new(value, 0, 0, 0);

    public void SetVector(string name, Vector4 value) => values[name] = value;

    public void SetColour(string name, Colour value) => values[name] = value.ToVector();

    public void SetTexture(string name, Texture? texture) => textures[name] = texture;

    public void Clear()
    {
        values.Clear();
        textures.Clear();
    }

    protected void CopyFrom(PropertySet other)
    {
        foreach (var (name, value) in other.values)
        {
            values[name] = value;
        }

        foreach (var (name, texture) in other.textures)
        {
            textures[name] = texture;
        }
    }
}
