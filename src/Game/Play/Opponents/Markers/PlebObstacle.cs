namespace Tumbleway.Game;

/// <summary>Where a rival will appear, turn or leave.</summary>
public sealed class PlebObstacle : PlanMarker<PlebData>
{
    public PlebData plebData => GetData() ?? new();

    public void InitSpline(GoldSplineInterpolator spline) => StartSpline(spline, plebData.points);

    /// <summary>For a rival who arrives from elsewhere, the path begins at the marker itself.</summary>
    public void InitSplineSelf(GoldSplineInterpolator spline) => StartSpline(spline, [Vector3.Zero, .. plebData.points]);

    public void OnShowObstacles() { }

    private void StartSpline(GoldSplineInterpolator spline, Vector3[] points)
    {
        float[] legs = [.. points.Zip(points.Skip(1), Vector3.Distance)];
        spline.Reset();
        foreach (var (index, point) in points.Index())
        {
            var share = index == 0 ? 0 : legs.Take(index).Sum() / legs.Sum();
            spline.AddPoint(Owner.PointToWorld(point), Quaternion.Identity, share * plebData.splineTime, Vector2.UnitY);
        }
        spline.StartInterpolation(bRotations: false, GoldeWrapMode.ONCE);
    }
}
