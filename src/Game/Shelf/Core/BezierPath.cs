/*
 * Places marker copies along the curve that the control objects' local positions describe, reading
 * those positions afresh for each point. showParcelPath notes its markers in a list, which
 * deletePathParcelPoint destroys and empties. Apart from that, switchingMode(true) takes a
 * snapshot of the control positions and realtimeChangePosition writes it back.
 */
namespace Tumbleway.Game;

/// <summary>An authoring aid: shows the Bezier curve of some control objects as a row of markers.</summary>
public sealed class BezierPath : Component
{
    private const string DefaultMarker = "UI/PathDefault";

    /// <summary>The share of the curve between two markers.</summary>
    public float m_pathInterval = 0.05f;
    public List<SceneObject> m_pathControlSceneNodeList = [];
    public List<Vector3> m_pathControlVec3List = [];
    public Template? m_pathParcel;
    public SceneObject? m_pathParents;

    private readonly List<SceneObject> m_pathParcelList = [];

    private List<Vector3> ControlPoints => m_pathControlSceneNodeList.ConvertAll(control => control.LocalPosition);

    public static int calculate(int n) => Bezier.calculate(n);

    public Vector3 getBezierPoint(float f) => MathUtils.BezierPoint([.. ControlPoints], f);

    public Template getParcel() => m_pathParcel ?? Template.Require(DefaultMarker);

    /// <summary>
    /// The markers take coordinates local to the controls' parents, so they lie on the controls'
    /// curve only if this parent shares that space.
    /// </summary>
    public SceneObject getPathParents() => m_pathParents ?? Owner;

    /// <summary>
    /// Adds to the markers already there, so call deletePathParcelPoint first to replace a row.
    /// </summary>
    public void showParcelPath()
    {
        // An interval of 0.25 gives markers at 0, 0.25, 0.5 and 0.75, none at the curve's end.
        // Without the check, an interval of zero would loop forever.
        for (var i = 0; m_pathInterval > 0 && i * m_pathInterval < 1; i++)
        {
            var marker = getParcel().Copy(getPathParents());
            (marker.LocalPosition, marker.LocalScale) = (getBezierPoint(i * m_pathInterval), Vector3.One);
            m_pathParcelList.Add(marker);
        }
    }

    public void deletePathParcelPoint()
    {
        m_pathParcelList.ForEach(marker => marker.DestroyNow());
        m_pathParcelList.Clear();
    }

    public void showPathControlPoint(bool isShow, Colour colour)
    {
        foreach (var control in m_pathControlSceneNodeList)
        {
            control.Active = isShow;
            control.Get<Image>()?.Colour = colour;
        }
    }

    /// <summary>With true, remembers where the control objects stand.</summary>
    public void switchingMode(bool isRealTime)
    {
        if (isRealTime)
        {
            m_pathControlVec3List = ControlPoints;
        }
    }

    /// <summary>Puts the control objects back where they were remembered.</summary>
    public void realtimeChangePosition()
    {
        // Zip stops at the shorter list, so controls added after the snapshot stay where they are.
        foreach (var (control, position) in m_pathControlSceneNodeList.Zip(m_pathControlVec3List))
        {
            control.LocalPosition = position;
        }
    }
}
