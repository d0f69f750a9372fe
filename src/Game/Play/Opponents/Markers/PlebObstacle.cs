namespace Tumbleway.Game;

/// <summary>Where a rival will appear, turn or leave.</summary>
public sealed class PlebObstacle : PlanMarker<PlebData>
{
    private bool isArmed;

    public PlebData plebData => GetData() ?? new();

    /// <summary>Whether it sends the rival along a curve. Points that all lie in one place are none.</summary>
    public bool HasPath =>
        plebData is { isSpline: true } plan && (plan.isIn ? plan.points : [Vector3.Zero, .. plan.points]).Distinct().Count() > 1;

    public void InitSpline(GoldSplineInterpolator spline) => StartSpline(spline, plebData.points);

    /// <summary>For a rival who arrives from elsewhere, the path begins at the marker itself.</summary>
    public void InitSplineSelf(GoldSplineInterpolator spline) => StartSpline(spline, [Vector3.Zero, .. plebData.points]);

    public void OnShowObstacles() => isArmed = true;

    /// <summary>It acts once, when the hero or the rival comes near.</summary>
    protected override void Step()
    {
        if (!isArmed || !Master.IsGameRun || PlayerControl.Instance is not { } hero || PlebManager.Instance is not { } manager)
        {
            return;
        }
        if (Vector3.Dot(Owner.Position - hero.Owner.Position, hero.Owner.Forward) < 0)
        {
            isArmed = false;
        }
        else if ((plebData.isHitNpc && manager.HasPleb(plebData.plebId) && manager.GetPleb(plebData.plebId) is { Owner.Active: true, Away.isHitFly: false } pleb && IsNear(pleb))
            || (plebData.isHitPlayer && IsNear(hero)))
        {
            isArmed = false;
            Apply(manager);
        }
    }

    private bool IsNear(CharacterControl runner) => Vector3.Distance(runner.Owner.Position, Owner.Position) < plebData.hitDistance;

    /// <summary>Who has been beaten stays away, also where a road begins anew.</summary>
    private void Apply(PlebManager manager)
    {
        var known = manager.HasPleb(plebData.plebId) ? manager.GetPleb(plebData.plebId) : null;
        if (known is { IsBeaten: true } || (known is null && !plebData.isIn))
        {
            return;
        }
        var isBack = plebData.isIn && known is { Owner.Active: false };
        var pleb = plebData.isIn ? manager.ShowPleb(plebData.plebId) : known;
        if (isBack)
        {
            pleb?.ComeBack(Owner.Position + plebData.points.FirstOrDefault());
        }
        pleb?.Follow(this);
        if (plebData.isOut && !HasPath)
        {
            manager.HidePleb(plebData.plebId);
        }
    }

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
