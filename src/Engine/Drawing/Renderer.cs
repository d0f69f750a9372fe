namespace Tumbleway.Engine;

/// <summary>A component that cameras draw while it is active.</summary>
public abstract class Renderer : Component
{
    private Material? material;
    private bool ownsMaterial;

    /// <summary>The material as it is shared: changing it changes every renderer that uses it.</summary>
    [Authored]
    public Material Material
    {
        get => material ??= Material.Require(DefaultMaterialPath);
        set => (material, ownsMaterial) = (value, ownsMaterial && value == material);
    }

    /// <summary>A copy of the material for this renderer alone, made at the first use. It costs a draw call of its own.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (!ownsMaterial)
            {
                (material, ownsMaterial) = (Material.Copy(), true);
            }

            return Material;
        }
    }

    /// <summary>The sky whose swaps hold for it; null for the one overhead.</summary>
    public Material? OwnSky { get; set; }

    public bool CastsShadow { get; set; } = true;

    /// <summary>Among see-through things, higher numbers are drawn later, whatever their distance.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Which picture of baked light belongs to it, or -1. It is only carried along: no such light is drawn.</summary>
    public int LightmapIndex { get; set; } = -1;

    /// <summary>The share of that picture, then where in it the share begins.</summary>
    public Vector4 LightmapScaleOffset { get; set; } = new(1, 1, 0, 0);

    /// <summary>The box round what is drawn, in the world.</summary>
    public Bounds Bounds => MeasureBounds();

    /// <summary>Whether some camera has it in view now. This needs no window.</summary>
    public bool IsVisible
    {
        get
        {
            if (!IsLive || !HasAnythingToDraw)
            {
                return false;
            }

            var bounds = Bounds;
            for (var i = 0; i < Camera.All.Count; i++)
            {
                if (Camera.All[i].Draws(Owner) && Camera.All[i].View.Sees(bounds.Centre, bounds.HalfSize.Length()))
                {
                    return true;
                }
            }

            return false;
        }
    }

    internal static Roster<Renderer> All { get; } = new(room: 4096);

    internal abstract bool HasAnythingToDraw { get; }

    protected virtual string DefaultMaterialPath => "Materials/Toy";

    protected abstract Bounds MeasureBounds();

    protected override void Activated() => All.Add(this);

    protected override void Deactivated() => All.Remove(this);
}
