namespace Tumbleway.Game;

/// <summary>
/// The hero of the preview. One who flies stands, takes off while the camera goes round, flies, lands, and begins again; one with a
/// thrower uses it again and again.
/// </summary>
public sealed class PreviewPlayer : Component
{
    /// <summary>Seconds before the take-off.</summary>
    public float standTime = 1;

    /// <summary>Metres up to which the hero rises, and the share of the way that a second takes.</summary>
    public float flyHeight = 2.5f;

    public float flyUpSpeed = 50;

    /// <summary>Metres a second.</summary>
    public float flySpeed = 28;

    /// <summary>Seconds of flight after the end of the camera's curve.</summary>
    public float flyHoldTime = 2;

    public float flyDownTime = 0.8f;

    /// <summary>Metres by which the camera falls back, over the share of the flight.</summary>
    public Curve flyCameraAnimationCurve = Curve.Constant(0);

    /// <summary>The parent of the camera.</summary>
    public SceneObject flyCamera = null!;

    public Template? TrialPrefab;
    public Vector3 flyTrialOffset;

    /// <summary>The share of the flight from which on the trail shows.</summary>
    public float showTrailtimeRate = 0.1f;

    private int m_roleID = PreviewHelper.None;
    private int m_equimnetID;
    private bool m_isWing;
    private SceneObject? m_model;
    private SceneObject? FlyTrial;
    private Routine? flight;

    public static PreviewPlayer? instance { get; private set; }

    /// <param name="equipmentID">The form of the thrower, from 0.</param>
    public void init(int roleID, int equipmentID, bool isWing)
    {
        (m_roleID, m_equimnetID, m_isWing) = (roleID, equipmentID, isWing);
        createModel();
    }

    public void createModel()
    {
        destroyModel();
        if (m_roleID == PreviewHelper.None
            || GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.Role1)?.loadModle(m_roleID).modelObj is not { } model)
        {
            return;
        }

        m_model = model;
        model.SetParent(Owner, keepWorldPose: false);
        model.ResetLocalPose();
        model.SetLayerOfTree(Owner.Layer);
        FlyTrial = TrialPrefab?.Copy(model, trail => trail.LocalPosition = flyTrialOffset);
        endTrial();
        if (m_isWing)
        {
            // The wings on offer, whoever owns them.
            model.Send("ShowWing", true);
            model.Send("ShowWingNormalEffect");
        }
        PlayerWalk();
        flight = m_isWing ? this.StartRoutine(Fly(model)) : null;
    }

    public void destroyModel()
    {
        flight?.Stop();
        m_model.OrNull()?.Destroy();
        (m_model, FlyTrial) = (null, null);
    }

    /// <summary>Begins the act.</summary>
    public void PlayerWalk()
    {
        if (m_isWing)
        {
            m_model?.Send("PlayWingShowAni", m_equimnetID + 1);
        }
        else
        {
            m_model?.Send("PutOnEquipInGame", m_equimnetID + 1);
            m_model?.Send("PlayUIAni", $"Preview{m_equimnetID + 1}");
        }
    }

    public void setSpeed(float f) => m_model.OrNull()?.Send("SetAnimatorSpeed", f);

    public void playTrial() => FlyTrial?.Active = true;

    public void endTrial() => FlyTrial?.Active = false;

    public SceneObject? getModel() => m_model;

    protected override void Created() => instance = this;

    protected override void Deactivated() => destroyModel();

    private IEnumerator<Wait> Fly(SceneObject model)
    {
        while (true)
        {
            yield return Wait.Seconds(standTime);
            model.Send("PlayChangeToPlane");
            while (ScenesPreview.instance?.CheckAnimationCameraPlayFinish() == false)
            {
                var share = Maths.Clamp01(flyUpSpeed * Clock.Delta);
                model.LocalPosition += Vector3.UnitY * (flyHeight - model.LocalPosition.Y) * share;
                yield return Wait.Step;
            }

            var (time, fallenBack, length) = (0f, 0f, flyCameraAnimationCurve.EndTime + flyHoldTime);
            for (; time < length; time += Clock.Delta)
            {
                var (rate, ahead) = (time / (flyHoldTime + 1), Vector3.UnitZ * flySpeed * Clock.Delta);
                var back = flyCameraAnimationCurve.Evaluate(rate);
                model.Position += ahead;
                flyCamera.Position += ahead - Vector3.UnitZ * (back - fallenBack);
                fallenBack = back;
                if (rate >= showTrailtimeRate)
                {
                    playTrial();
                }
                yield return Wait.Step;
            }

            endTrial();
            model.Send("PlayChangeToPerson");
            var height = model.LocalPosition.Y;
            for (time = 0; time < flyDownTime; time += Clock.Delta)
            {
                var fallen = time / flyDownTime;
                var drop = Vector3.UnitY * (model.LocalPosition.Y - height * (1 - fallen * fallen));
                model.LocalPosition -= drop;
                flyCamera.Position -= drop;
                yield return Wait.Step;
            }

            model.LocalPosition = Vector3.Zero;
            ScenesPreview.Show(isWing: true, isMech: false);
            PlayerWalk();
        }
    }
}
