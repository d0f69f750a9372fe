namespace Tumbleway.Game;

/// <summary>Where a rival will appear, turn or leave.</summary>
public sealed class PlebObstacle : PlanMarker<PlebData>
{
    public PlebData plebData => GetData() ?? new();

    public void InitSpline(GoldSplineInterpolator spline) { }

    public void InitSplineSelf(GoldSplineInterpolator spline, Vector3 start) { }

    public void OnShowObstacles() { }
}
