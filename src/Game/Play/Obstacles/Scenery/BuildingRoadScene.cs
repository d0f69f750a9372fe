namespace Tumbleway.Game;

/// <summary>On a road with a special scene: interrupts the run for a dialogue, the scene and a second dialogue.</summary>
public sealed class BuildingRoadScene : Component
{
    public int m_speakIDBefore;
    public int m_speakIDAfter;

    /// <summary>Handed to the streamer while this stands on the road.</summary>
    public Template? scene;

    /// <summary>What one sees there before; the scene has its own.</summary>
    public SceneObject? standsThere;

    protected override void Activated()
    {
        standsThere?.Active = true;
        if (scene is not null && GroundManager.instance is { isSpeicalScene: false } road)
        {
            road.m_speicalScene = scene.Copy(Owner).Get<GameSpecialScene>();
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody() && GroundManager.instance is { isSpeicalScene: true })
        {
            // As everywhere, nobody must read and dodge at once.
            Master.SaveAndPause();
            PlayerControl.Instance?.PauseAnimator();
            UISpeak.Show(m_speakIDBefore, _ => ChangeOver());
        }
    }

    /// <summary>The scene has its own light, and sees the boss from somewhere else.</summary>
    private void ChangeOver()
    {
        GameRunUI.Hide();
        if (GameHelper.isFromLoading)
        {
            UIGameRunWhite.Show(BeginScene);
        }
        else
        {
            BeginScene();
        }
    }

    private void BeginScene()
    {
        if (!IsLive)
        {
            return; // the run has been left meanwhile
        }
        standsThere?.Active = false;
        CameraFollow.Instance?.cam.IsOn = false;
        GroundManager.instance?.ShowSpeicalScene(EndScene);
    }

    private void EndScene()
    {
        if (LevelModelManager.Instance is null)
        {
            GameRunUI.Show(); // a level is over
        }
        PlayerControl.Instance?.ResumeAnimator();
        Master.Restore();
        HeroHold.FindRoad();
        UISpeak.Show(m_speakIDAfter);
    }
}
