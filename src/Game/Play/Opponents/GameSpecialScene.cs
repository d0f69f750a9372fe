namespace Tumbleway.Game;

/// <summary>A staged scene in which a level can end. Its show's clip calls what happens, and hides the scene at last.</summary>
public sealed class GameSpecialScene : Component
{
    /// <summary>The last picture stays until the result covers it, or one would see the empty road for a moment.</summary>
    private const float AfterglowSeconds = 1;

    public static GameSpecialScene? instance;

    /// <summary>Holds the marker of the set's road.</summary>
    public SceneObject? m_segmentRoad;
    public ClipPlayer? m_animatorShow;

    private CallBack_Void? m_callback;

    /// <summary>The one that waits on the road.</summary>
    public static GameSpecialScene? Ahead => GroundManager.instance?.m_speicalScene.OrNull();

    /// <summary>Where its boss is at first.</summary>
    public Vector3 BossPlace => Owner.GetInChildren<GameSpecialSceneHelper>(includeInactive: true)?.bossAnim.Owner.Position ?? Owner.Position;

    /// <summary>The hero plays a part by now, while all else of the run waits.</summary>
    public bool isHeroOn { get; set; }

    /// <summary>The level is won by now, whatever happens in the show. Without one there is nothing to wait for.</summary>
    public void Show(CallBack_Void ended)
    {
        (instance, m_callback, Owner.Active) = (this, ended, true);
        LevelModelManager.Instance?.Judge(isWon: true);

        // A bubble, a magnet or a line about them has no part in the show.
        UIManager.instance?.Tips.EndNews();
        GameRunUI.instance.OrNull()?.Numbers.Clear();
        PlayerControl.Instance?.skillControl.endAllSkill();
        PlayerControl.Instance?.Road.TellShaders(); // the run waits: nothing dissolves any more to leave the hero in view
        // A beaten captain may still limp along where the stage is.
        World.All<BossCtrl>().ForEach(static boat => SpawnManager.instance.OrNull()?.Pools.ReturnIfLent(boat.Owner));
        PickupSpawn.HideAll();
        OpenningBase.BuildStageRoads(m_segmentRoad);
        MusicManager.instance?.PlaySpecialBGM();
        m_animatorShow?.Rebind();
        if (m_animatorShow?.Play() != true)
        {
            Hide();
        }
    }

    /// <summary>The level ends with the scene.</summary>
    public void Hide()
    {
        var ended = m_callback;
        m_callback = null;
        ended?.Invoke();
        m_animatorShow?.Speed = 0;
        Owner.Destroy(LevelModelManager.Instance is null ? 0 : AfterglowSeconds);
        if (LevelModelManager.Instance is { } level)
        {
            level.gameRunFinishForSpecial();
        }
        else
        {
            MusicManager.instance?.PlayGameBGM();
        }
    }

    protected override void Destroyed()
    {
        CameraFollow.Instance?.cam.IsOn = true;
        instance = instance == this ? null : instance;
    }
}
