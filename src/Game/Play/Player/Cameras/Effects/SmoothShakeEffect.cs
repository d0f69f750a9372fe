namespace Tumbleway.Game;

/// <summary>Where one move of a scripted shake leads, along the shaken object's own axes.</summary>
public enum SmoothShakeDirect
{
    Center,
    Left,
    Right,
    Up,
    Down,
    Front,
    Back,
}

/// <summary>One move of a scripted shake.</summary>
[Inline]
public sealed class SmoothShakeAttribute
{
    public SmoothShakeDirect shakeDirect;

    /// <summary>Metres a second.</summary>
    public float shakeSpeed;

    public float shakeOffset;
}

/// <summary>A scripted shake: its moves, and how often they are gone through.</summary>
[Inline]
public sealed class SmoothShakeInfo
{
    public SmoothShakeAttribute[] shakeAttributes = [];
    public int loopTimer;
}

/// <summary>Walks an object through a list of offsets and back to its place. It moves only before a run.</summary>
public sealed class SmoothShakeEffect : Component
{
    public SceneObject shakeTarget = null!;
    public SmoothShakeInfo[] shakeList = [];

    private Vector3 m_originalPos;

    /// <param name="shakeId">Counted from 1.</param>
    public void ShowEffect(int shakeId)
    {
        var shake = shakeList.ElementAtOrDefault(shakeId - 1);
        var mistake = shakeTarget.Parent is null ? "未找到震动对象父结点"
            : shake is null ? $"震屏shakeId={shakeId}不存在"
            : shake.loopTimer < 1 ? "震屏循环次数必须大于0"
            : null;
        if (mistake is not null)
        {
            BriscoLog.Error(mistake);
            return;
        }
        StopEffect();
        this.StartRoutine(Shake(shake!));
    }

    public void StopEffect()
    {
        if (this.IsRoutineRunning(nameof(Shake)))
        {
            this.StopRoutine(nameof(Shake));
            shakeTarget.LocalPosition = m_originalPos;
        }
    }

    public void SetOriginalPos() => m_originalPos = shakeTarget.LocalPosition;

    public Vector3 GetCenterPoint() => m_originalPos;

    public Vector3 GetShakePoint(SmoothShakeAttribute attribute) => m_originalPos + attribute.shakeOffset * AxisOf(attribute.shakeDirect);

    protected override void Created() => SetOriginalPos();

    private Vector3 AxisOf(SmoothShakeDirect direction) => direction switch
    {
        SmoothShakeDirect.Left => -shakeTarget.Right,
        SmoothShakeDirect.Right => shakeTarget.Right,
        SmoothShakeDirect.Up => shakeTarget.Up,
        SmoothShakeDirect.Down => -shakeTarget.Up,
        SmoothShakeDirect.Front => shakeTarget.Forward,
        SmoothShakeDirect.Back => -shakeTarget.Forward,
        _ => Vector3.Zero,
    };

    private IEnumerator<Wait> Shake(SmoothShakeInfo shake)
    {
        foreach (var move in Enumerable.Repeat(shake.shakeAttributes, shake.loopTimer).SelectMany(moves => moves))
        {
            var goal = GetShakePoint(move);
            while (shakeTarget.LocalPosition != goal)
            {
                var reach = Master.GameState == GameState.Start ? move.shakeSpeed * Clock.Delta : 0;
                shakeTarget.LocalPosition = Vectors.MoveTowards(shakeTarget.LocalPosition, goal, reach);
                yield return Wait.Step;
            }
        }
        shakeTarget.LocalPosition = m_originalPos;
    }
}
