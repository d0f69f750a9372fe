namespace Tumbleway.Game;

/// <summary>Eases the passing bend of the whole picture from one shape to the next, as curve obstacles ask.</summary>
public sealed class CurvedShaderManager : Component
{
    private const float UsualDistance = 100;

    private static CurvedShaderManager? instance;

    public Curve animCurve = Curve.EaseInOut(0, 0, 1, 1);

    private readonly ObstacleComponentCurvedVO curvedOld = new();
    private readonly ObstacleComponentCurvedVO curvedTarget = new();
    private float curvedCurrTime;

    public static CurvedShaderManager? Instance => instance.OrNull();

    public bool isCurved { get; private set; }

    /// <summary>A new bend starts from the last one's goal, whether that was reached or not.</summary>
    public void SetCurved(ObstacleComponentCurvedVO curvedTargetVal)
    {
        Log.d($"道路开始弯曲{curvedTargetVal.isOpen}");
        if (!curvedTargetVal.isOpen)
        {
            InitCurved();
            return;
        }
        curvedOld.SetData(curvedTarget);
        curvedTarget.SetData(curvedTargetVal);
        (isCurved, curvedCurrTime) = (true, 0);
        if (curvedTarget.target != Vector2.Zero)
        {
            MusicManager.PlayOneShotUI("fanWind");
        }
    }

    /// <summary>Straightens the world at once.</summary>
    public void InitCurved()
    {
        (isCurved, curvedTarget.distance, curvedTarget.target) = (false, UsualDistance, Vector2.Zero);
        SetMaterialShader(UsualDistance, Vector2.Zero);
    }

    public void UpdateCurved(float dt)
    {
        if (isCurved)
        {
            curvedCurrTime += dt;
            var progress = curvedCurrTime >= curvedTarget.duration ? 1 : curvedCurrTime / curvedTarget.duration;
            var weight = Maths.Clamp01(animCurve.Evaluate(progress));
            SetMaterialShader(Maths.Blend(curvedOld.distance, curvedTarget.distance, weight),
                Vector2.Lerp(curvedOld.target, curvedTarget.target, weight));
        }
    }

    protected override void Created()
    {
        instance = this;
        InitCurved();
    }

    protected override void Step() => UpdateCurved(Clock.Delta);

    private static void SetMaterialShader(float distance, Vector2 offset)
    {
        Material.Globals.SetNumber("_Distance", distance);
        Material.Globals.SetVector("_Offset", new Vector4(offset, 0, 0));
    }
}
