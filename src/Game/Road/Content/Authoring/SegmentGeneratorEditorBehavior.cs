namespace Tumbleway.Game;

/// <summary>
/// Holds the road of a place in a scene or template: a file of Segments, or a segment of its own as text. An author can take it apart
/// into objects; see <see cref="DataSerializableBehavior"/>.
/// </summary>
public sealed class SegmentGeneratorEditorBehavior : DataSerializableBehavior
{
    private const float TiltLength = 3;
    private const float GuideRadius = 0.5f;

    /// <summary>The name of a file in Segments.</summary>
    public string SegmentName = "";

    private static readonly Vector3 Above = new(0, 0.1f, 0);
    private static readonly Colour Middle = new(1, 1, 1);
    private static readonly Colour Edge = new(0.2f, 0.4f, 1);
    private static readonly Colour Guided = new(0, 1, 0);
    private static readonly Colour Tilt = new(1, 0, 0);

    private Segment? segment;

    public Segment? segmentGenerator => segment ??= SegmentName == "" ? null : AssetManager.LoadRoadSystemSegment(SegmentName);

    public override IDataSerializableFactory GetFactory() => SegmentFactory.Instance;

    public override IDataSerializable? GetDataSerializable() => segment;

    public override void SetDataSerializable(IDataSerializable? data) => segment = data as Segment;

    /// <summary>Destroys the marker's object and answers an empty one with the same local pose.</summary>
    public SceneObject ReplaceBy(string name, SceneObject? parent)
    {
        var model = new SceneObject(name, parent);
        model.SetLocalPose(Owner.LocalPosition, Owner.LocalRotation, Owner.LocalScale);
        Owner.DestroyNow();
        return model;
    }

    /// <summary>Brings the records in line with what the author has done to their objects.</summary>
    /// <returns>Whether anything has changed.</returns>
    public new bool EditUpdate()
    {
        var isDirty = Owner.GetAllInChildren<DataSerializableArrayBehavior>().FindAll(array => array.EditUpdate()).Count > 0;
        var proxies = Owner.GetAllInChildren<DataSerializableProxyBehavior>();
        isDirty |= proxies.FindAll(proxy => proxy.EditUpdate()).Count > 0;
        if (isDirty)
        {
            SaveProxyGameObjects(isSaveButton: false);
            proxies.ForEach(proxy => proxy.EditUpdate());
            UpdateEncodedDataThroughSerializedObject();
        }
        return isDirty;
    }

    /// <summary>The middle and the edges of the road as it is run on, and at each row its tilt and its profile.</summary>
    public void DrawLines(MarkerPen pen)
    {
        var sequence = segment as SegmentSequence;
        foreach (var chunk in Enumerable.Range(0, sequence?.GetTrackCount() ?? 0).SelectMany(sequence!.Walk))
        {
            pen.At(Owner);
            TrackWaypoint? last = null;
            foreach (var point in chunk.interpolatedWaypoints)
            {
                var placed = point.Transformed(chunk.position + Above, chunk.rotation);
                pen.Line(placed.position, placed.position + placed.rotation * Vector3.UnitY * TiltLength, Tilt);
                Vector3[] profile =
                [
                    placed.positionLeft,
                    placed.GetTrackPosition(placed.leftSegment.X),
                    placed.GetTrackPosition(placed.rightSegment.X),
                    placed.positionRight,
                ];
                foreach (var (left, right) in profile.Zip(profile.Skip(1)))
                {
                    pen.Line(left, right, Edge);
                }
                if (chunk.useSpline)
                {
                    pen.Sphere(placed.position, GuideRadius, Guided);
                }
                if (last is { } from)
                {
                    pen.Line(from.position, placed.position, chunk.useSpline ? Tilt : Middle);
                    pen.Line(from.positionLeft, placed.positionLeft, Edge);
                    pen.Line(from.positionRight, placed.positionRight, Edge);
                }
                last = placed;
            }
        }
    }

    /// <summary>Lines across the road at equal distances.</summary>
    public void DrawDistances(MarkerPen pen, float size, Colour colour)
    {
        if (segment is not SegmentSequence sequence || size <= 0)
        {
            return;
        }

        for (var track = 0; track < sequence.GetTrackCount(); track++)
        {
            var road = new CentreLine(sequence, track);
            for (var along = 0f; along <= road.Length; along += size)
            {
                var half = road.Points.Last(point => point.trackDistanceAbsolute <= along).halfWidth;
                pen.At(Owner).Line(road.PoseAt(new(-half, 0, along)).Position, road.PoseAt(new(half, 0, along)).Position, colour);
            }
        }
    }
}
