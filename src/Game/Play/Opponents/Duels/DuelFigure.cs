namespace Tumbleway.Game;

/// <summary>
/// What one sees of an opponent in a duel: its body and the clips that it plays, the crowd behind, and how hits and its end look.
/// </summary>
public sealed class DuelFigure : Component
{
    private const float ShrinkStep = 0.25f;
    private const float Fade = 0.08f;

    public ClipPlayer m_animaiton = null!;

    /// <summary>What shrinks, and how small it gets.</summary>
    public SceneObject Body = null!;
    public float m_minSize = 0.75f;

    /// <summary>Where its own thing hits it.</summary>
    public float FaceHeight = 3;

    /// <summary>Stars that circle round its head.</summary>
    public SceneObject Dizziness = null!;

    public SceneObject m_objectHurtEffect = null!;
    public SceneObject m_objectDeadEffect = null!;

    /// <summary>After a hit it flashes red for so many seconds, again and again: how strongly, and how fast that grows and wanes.</summary>
    public float m_FhurtDuration = 0.4f;
    public float m_FhurtMax = 0.75f;
    public float m_FhurtSpeed = 7;

    public CheeringCrowd Crowd = null!;

    /// <summary>During the fight.</summary>
    public CameraParameterRecorder View = null!;

    /// <summary>Slowly closer, while the last one is about to end.</summary>
    public CameraParameterRecorder Finale = null!;

    /// <summary>On the winner, who turns round to whoever plays.</summary>
    public CameraParameterRecorder Triumph = null!;

    private readonly HitFlash flash = new();

    /// <summary>The clip that was started last.</summary>
    public string Clip { get; private set; } = "";

    public bool IsPlaying => m_animaiton.IsPlaying(Clip);

    public Vector3 Face => Body.Position + Vector3.UnitY * (FaceHeight * Body.LocalScale.Y);

    /// <summary>Fresh, large and awake.</summary>
    public void Prepare()
    {
        Body.LocalScale = Vector3.One;
        m_objectDeadEffect.Active = m_objectHurtEffect.Active = Dizziness.Active = false;
        flash.Cover(m_animaiton.Owner);
    }

    /// <summary>Plays it from its start.</summary>
    public void Play(string clip)
    {
        Clip = clip;
        m_animaiton.Restart(clip, Fade);
    }

    public void Shrink() => Body.LocalScale = new Vector3(MathF.Max(m_minSize, Body.LocalScale.X - ShrinkStep));

    /// <param name="joy">The crowd's.</param>
    public void ShowHit(float joy)
    {
        Show(m_objectHurtEffect);
        flash.Begin(m_FhurtDuration);
        Crowd.Cheer(joy);
    }

    public void ShowEnd()
    {
        Dizziness.Active = false;
        Show(m_objectDeadEffect);
        Crowd.Cheer(1, isLoud: true);
    }

    /// <summary>Its model has come only now.</summary>
    public void Cover(SceneObject model) => flash.Cover(model);

    protected override void Step() => flash.Step(m_FhurtMax, m_FhurtSpeed);

    private static void Show(SceneObject effect)
    {
        effect.Active = true;
        CharacterControl.PlayEffect(effect);
    }
}
