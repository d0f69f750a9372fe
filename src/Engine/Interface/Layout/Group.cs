namespace Tumbleway.Engine;

/// <summary>Fades, greys or locks an object with everything under it.</summary>
public sealed class Group : Element, IFading
{
    public float Alpha { get; set; } = 1;

    public bool Grey { get; set; }

    /// <summary>When off, the pointer passes through the whole group.</summary>
    public bool Interactable { get; set; } = true;

    float IFading.Opacity
    {
        get => Alpha;
        set => Alpha = value;
    }
}
