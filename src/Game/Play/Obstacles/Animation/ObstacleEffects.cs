namespace Tumbleway.Game;

/// <summary>An obstacle's own particles and sound, and when they play.</summary>
[Inline]
public sealed class ObstacleEffects
{
    public ParticleType particleType;
    public SceneObject? particle;
    public float activeParticleDis;

    public ObstacleAudioType audioType;
    public SoundClip? audioClip;

    /// <summary>The animation clip that starts the sound, at the share <see cref="playAudioTime"/> of its length.</summary>
    public string audioAnimClip = "";

    public float playAudioTime = 0.1f;

    private ObstacleComponent obstacle = null!;
    private SoundSource? audioSource;
    private bool isPlayAudio;

    // Asked each time: a pooled obstacle outlives many visits to the settings.
    private bool CanBeHeard => MusicManager.isMusicOn && obstacle.IsLive && PlayerControl.Instance is not { character.isFlyReward: true };

    public static void PlayEffect(SceneObject? particle)
    {
        particle?.Active = true;
        particle?.GetInChildren<ParticleEmitter>()?.Restart();
    }

    public void InitAudio(ObstacleComponent owner)
    {
        obstacle = owner;
        if (audioType != ObstacleAudioType.无)
        {
            audioSource = owner.Owner.GetOrAdd<SoundSource>();
            (audioSource.Clip, audioSource.Loop) = (audioClip, audioType == ObstacleAudioType.无限循环);
            if (audioSource.Loop)
            {
                owner.Owner.GetOrAdd<LastingSound>();
            }
        }
    }

    public void Enable()
    {
        particle?.Active = false;
        isPlayAudio = false;
        if (audioType == ObstacleAudioType.无限循环)
        {
            PlaySound();
        }
    }

    public void Update(SceneObject hero)
    {
        if (particleType == ParticleType.距离触发 && particle is { Active: false }
            && hero.IsNear(obstacle.ObstacleTrans.Position, activeParticleDis))
        {
            PlayEffect(particle);
        }
        if (audioType == ObstacleAudioType.动画触发 && !isPlayAudio
            && obstacle.Animation.anim?[audioAnimClip]?.Progress > playAudioTime)
        {
            isPlayAudio = true;
            PlaySound();
        }
    }

    public void OnContact()
    {
        if (audioType == ObstacleAudioType.碰撞触发 && CanBeHeard)
        {
            // The obstacle may be gone before its sound is over.
            MusicManager.PlayFrom(MusicManager.instance?.audioUI, audioClip);
        }
        if (particleType == ParticleType.碰撞触发)
        {
            obstacle.isTriggered = true;
            PlayEffect(particle);
        }
    }

    public void PlaySound()
    {
        if (!CanBeHeard)
        {
            return;
        }
        if (audioType == ObstacleAudioType.无限循环)
        {
            audioSource?.Play();
        }
        else
        {
            MusicManager.PlayFrom(audioSource, audioClip);
        }
    }
}
