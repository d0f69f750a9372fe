/*
 * Copies a coin template along a curve that GoldSplineController lays through the marker objects.
 * CreateGolds sets the curve up anew from splinePoints and then samples it at even shares of its
 * time. The markers can be swapped for stored positions with HideSplineController and rebuilt with
 * ShowSpineController. Coins and rebuilt markers are both children of the owner.
 */
namespace Tumbleway.Game;

/// <summary>Lays a line of coins along a smooth curve through markers, the first and the last coin on their markers.</summary>
public sealed class GoldCreater : Component
{
    private static readonly Quaternion MarkerRotation = Rotations.FromEuler(90, 0, 0);

    public Template? goldParcel;
    public GoldSplineController splineController = new();
    public List<SceneObject> splinePoints = [];
    public int goldNum = 10;

    private readonly List<SceneObject> golds = [];
    private List<Vector3> splinePointsPos = [];
    private int localGoldNum;

    public bool isCreatedGold => golds.Count > 0;

    /// <summary>The markers are stored away, as positions only.</summary>
    public bool isHideSpline => splinePointsPos.Count > 0;

    public void SetupSplineController(IEnumerable<SceneObject> markers)
    {
        splinePoints = [.. markers];
        splineController.SetupSplineController(splinePoints);
    }

    public void ClearSplineController() => splineController.Clear();

    public IReadOnlyList<SceneObject> GetSplinePoints() => splinePoints;

    /// <summary>A device of low quality gets half as many.</summary>
    public bool CreateGolds()
    {
        // Halving starts from the count saved at creation, so repeated calls do not shrink it
        // further: 10 gives 5 each time.
        goldNum = DataController.isQualityLow ? localGoldNum / 2 : goldNum;
        if (goldParcel is null || goldNum <= 0 || splinePoints.Count < 2)
        {
            return false;
        }

        splineController.SetupSplineController(splinePoints);
        splineController.Setup(isRot: true, new GoldSplineInterpolator());
        golds.Clear();
        for (var i = 0; i < goldNum; i++)
        {
            // Ten coins get the shares 0, 1/9 and so on up to 1. A single coin gets 0, as the Max
            // avoids dividing zero by zero.
            var share = i / MathF.Max(1, goldNum - 1);
            golds.Add(goldParcel.Copy(splineController.getPoint(share), splineController.getQuaternion(share), Owner));
            golds[i].Name = $"Gold{i + 1}";
        }
        return true;
    }

    /// <summary>
    /// The numbers run up to the count of all children, so with markers among them the last entries
    /// have no coin.
    /// </summary>
    public SceneObject?[] GetGolds() => [.. Enumerable.Range(1, Owner.Children.Count).Select(number => Owner.Child($"Gold{number}"))];

    public void HideSplineController()
    {
        // Positions must be read before the markers are destroyed. Rotations are not kept; rebuilt
        // markers all get MarkerRotation.
        splinePointsPos = [.. splinePoints.Select(marker => marker.LocalPosition)];
        splinePoints.ForEach(marker => marker.DestroyNow());
        splinePoints.Clear();
    }

    public void ShowSpineController()
    {
        splinePoints.AddRange(splinePointsPos.Select(
            (position, i) => new SceneObject($"point_{i}", Owner) { LocalPosition = position, LocalRotation = MarkerRotation }));
        splinePointsPos.Clear();
    }

    /// <summary>Destroys all children, the markers among them too.</summary>
    public void ClearGolds()
    {
        while (Owner.Children.Count > 0)
        {
            Owner.Children[0].DestroyNow();
        }
        golds.Clear();
        // Markers that stand under another parent survive the loop above and stay in the list.
        splinePoints.RemoveAll(marker => !marker.Exists);
    }

    public void Clear()
    {
        HideSplineController();
        // Drops the positions that the call above has just stored, so isHideSpline ends up false.
        splinePointsPos.Clear();
        ClearGolds();
        ClearSplineController();
    }

    protected override void Created() => localGoldNum = goldNum;
}
