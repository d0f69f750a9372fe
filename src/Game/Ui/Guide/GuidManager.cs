namespace Tumbleway.Game;

/// <summary>
/// A tutorial on a panel: each step lifts a few objects above a shelter and points at them. The last entry is never shown.
/// </summary>
public sealed class GuidManager : Component
{
    private static GuidManager? latest;

    public Image? spFinger;
    public SceneObject m_objectShelter = null!;
    public List<GuidStep> steps = [];

    /// <summary>The step that shows next.</summary>
    public int curStep;

    private Vector3? shelterPlace;

    /// <summary>Some guide blocks everything but what it points at.</summary>
    public static bool IsForcing =>
        latest.OrNull() is { } guide && guide.m_objectShelter.IsActiveInWorld && guide.m_objectShelter.Position == guide.shelterPlace;

    /// <summary>Beside a window of any width.</summary>
    private static Vector3 OutOfView => new(1000 + Device.SightWidth - Canvas.Width, 0, 0);

    public bool isGuidFinished() => curStep >= steps.Count - 1;

    public bool isCurStep(int step) => step == curStep;

    public bool isGuiding() => m_objectShelter.Active;

    /// <returns>False when the guide is over; it is hidden then.</returns>
    public bool ShowNextStep()
    {
        if (isGuidFinished())
        {
            Hide();
            return false;
        }

        latest = this;
        var step = steps[curStep++];
        m_objectShelter.Active = true;
        Lift(m_objectShelter, step.transformParnetHighLight);
        step.listHighLight.ForEach(lifted => Lift(lifted, step.transformParnetHighLight));
        if (spFinger is not null)
        {
            Lift(spFinger.Owner, step.transformParentFinger);
            spFinger.Owner.LocalPosition = step.vec3Finger;
        }

        shelterPlace ??= m_objectShelter.Position;
        m_objectShelter.Position = steps[curStep].isForce ? shelterPlace.Value : OutOfView;
        return true;
    }

    public bool ShowStep(int step)
    {
        curStep = Math.Min(step, steps.Count);
        ShowNextStep();
        return step < steps.Count;
    }

    /// <summary>Ends the guide for good.</summary>
    public void Hide()
    {
        curStep = steps.Count;
        SetEnd();
    }

    /// <summary>Hides the guide until the next step is asked for.</summary>
    public void SetEnd()
    {
        spFinger?.Owner.SetParent(m_objectShelter);
        m_objectShelter.Active = false;
    }

    private static void Lift(SceneObject item, SceneObject? parent)
    {
        // A box measures itself in its parent's, so it is told its size again.
        var size = item.Get<LayoutRect>()?.Size;
        var position = item.Position;
        item.SetParent(parent ?? item.Parent);
        item.SiblingIndex = int.MaxValue;
        if (size is { } kept)
        {
            item.Layout().Size = kept;
            item.Position = position;
        }
    }
}
