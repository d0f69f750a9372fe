namespace Tumbleway.Game;

/// <summary>What a rival can throw. The pools have it under this number plus <see cref="PoolOffset"/>.</summary>
public enum CommonBossThrowType
{
    雷管, // a party popper
    铃铛, // a bell
    冰锥, // an ice lolly
    小火球, // a beach ball
    加速带, // a speed strip
    龙卷风, // a whirl of leaves
    横刀光, // a skipping rope
    竖刀光, // a kite
}

/// <summary>In which lane a thrown thing comes down.</summary>
public enum ThrowMode
{
    指定, // the given one
    随机, // any
    与主角同道, // the hero's
    与主角不同道, // another than the hero's
    与Boss同道, // the rival's
    与Boss上一路同道, // the one that the rival has just left
    指定并强制boss同道, // the given one, and the rival goes there
}

/// <summary>The lane change with which a rival begins an attack.</summary>
public enum TypeTurn
{
    No,
    Auto,
    Left,
    Middle,
    Right,
}

/// <summary>One thing of an attack.</summary>
[Inline]
public sealed class CommonBossThrowTrackData
{
    public CommonBossThrowType throwType;
    public ThrowMode throwMode;

    /// <summary>-1 left, 0 middle, 1 right.</summary>
    public int trackType;

    /// <summary>
    /// Metres ahead of the rival at which it lands; behind it where negative. By then the rival has passed that place, and hides nothing.
    /// </summary>
    public float distance = 8;

    /// <summary>
    /// Metres a second in which it then comes towards the hero. As it rolls away from them, it lies before them for a second and a half.
    /// </summary>
    public float runSpeed = -8;

    /// <summary>Seconds in the air, and the speed upwards with which it leaves.</summary>
    public float duration = 0.5f;
    public float startSpeed = 9;
}

/// <summary>An attack, and the seconds before it.</summary>
[Inline]
public sealed class BossCallInterval
{
    public float interval = 2;
    public TypeTurn turnType;

    /// <summary>Which of the sounds of throwing it has.</summary>
    public int musicID;

    public CommonBossThrowTrackData[] trackData = [];
}

/// <summary>What is seen while a rival swings for one kind of throw, from which share of the swing on.</summary>
[Inline]
public sealed class EffectSkill
{
    public SceneObject? obj;
    public float delay;
}

/// <summary>The attacks of a stage, which come round again and again.</summary>
[Inline]
public sealed class CommonBossThrowList
{
    public BossCallInterval[] ids = [];
}

/// <summary>A step of the lesson: an attack, and the swipe that answers it.</summary>
[Inline]
public sealed class DataPlebTutorial
{
    public Gesture gestrue;

    /// <summary>The throw at which the run waits: which attack of the step, and which thing of that.</summary>
    public int index;
    public int indexCall;

    /// <summary>Metres from the hero at which the run waits for it.</summary>
    public float distance = 7;

    public BossCallInterval[] callInterval = [];
}
