namespace Tumbleway.Engine;

/// <summary>A value between two bounds, shown by a filled image. With a <see cref="SliderGrip"/> the player can set it.</summary>
public sealed class Slider : Element
{
    private float value;

    public Signal Changed { get; set; } = new();

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    public bool WholeNumbers { get; set; }

    public Image? Fill { get; set; }

    /// <summary>Rides along the width of its parent.</summary>
    public LayoutRect? Handle { get; set; }

    /// <summary>The bar takes about this long to catch up with a new value; 0 shows it at once.</summary>
    public float GlideSeconds { get; set; }

    [Authored]
    public float Value
    {
        get => MathF.Max(Min, MathF.Min(Max, WholeNumbers ? MathF.Round(value) : value));
        set
        {
            var before = Value;
            this.value = value;
            if (Value != before && IsCreated)
            {
                Changed.Raise(Owner);
            }
        }
    }

    /// <summary>The value as a share of the way from Min to Max.</summary>
    public float Share
    {
        get => Max > Min ? (Value - Min) / (Max - Min) : 0;
        set => Value = float.Lerp(Min, Max, value);
    }

    private float ShownShare
    {
        get;
        set
        {
            field = value;
            Fill?.FillAmount = value;
            if (Handle is not null)
            {
                Handle.AnchorMin = Handle.AnchorMax = new Vector2(value, 0.5f);
            }
        }
    }

    protected override void Activated() => ShownShare = Share;

    protected internal override void LateStep()
    {
        const float TimeConstants = 4;
        const float NearEnough = 0.002f;
        var pull = GlideSeconds > 0 ? MathF.Min(1, TimeConstants * Clock.StepLength / GlideSeconds) : 1;
        ShownShare = MathF.Abs(ShownShare - Share) < NearEnough ? Share : float.Lerp(ShownShare, Share, pull);
    }
}
