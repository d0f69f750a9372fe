namespace Tumbleway.Game;

/// <summary>Scales models smoothly. Each has at most one worker, which sits on the model.</summary>
public sealed class ModelScaler
{
    public static ModelScaler instance { get; } = new();

    /// <param name="curve">The share of the change by seconds; without one it is even and takes a second.</param>
    public void ScaleMode(SceneObject model, Vector3 size, Curve? curve) =>
        model.GetOrAdd<ModelScaleUtils>().ScaleModel(size, curve);

    /// <summary>Leaves the model at the size it has.</summary>
    public void CheckIsNeedBreak(SceneObject model) => model.Get<ModelScaleUtils>()?.IsOn = false;
}

/// <summary>Takes its object to a size along a curve, then switches itself off.</summary>
public sealed class ModelScaleUtils : Component
{
    private static readonly Curve Evenly = Curve.Linear(0, 0, 1, 1);

    private Curve scaleCurve = Evenly;
    private Vector3 originalScaleVec;
    private Vector3 targetSize;
    private float elapsed;

    public void ScaleModel(Vector3 size, Curve? curve) =>
        (originalScaleVec, targetSize, scaleCurve, elapsed, IsOn) = (Owner.LocalScale, size, curve ?? Evenly, 0, true);

    // Ends with the curve, not on reaching the size: a springy curve passes through it on the way.
    protected override void Step()
    {
        elapsed += Clock.Delta;
        Owner.LocalScale = Vector3.Lerp(originalScaleVec, targetSize, scaleCurve.Evaluate(MathF.Min(elapsed, scaleCurve.EndTime)));
        IsOn = elapsed < scaleCurve.EndTime;
    }
}
