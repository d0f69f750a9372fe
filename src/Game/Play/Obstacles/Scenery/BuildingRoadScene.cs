namespace Tumbleway.Game;

/// <summary>On a road with a special scene: interrupts the run for a dialogue, the scene and a second dialogue.</summary>
public sealed class BuildingRoadScene : Component
{
    public int m_speakIDBefore;
    public int m_speakIDAfter;

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody() && GroundManager.instance is { isSpeicalScene: true })
        {
            UISpeak.Show(m_speakIDBefore, _ => BeginScene());
        }
    }

    private void BeginScene()
    {
        GameRunUI.Hide();
        CameraFollow.Instance?.cam.IsOn = false;
        Master.GameState = GameState.Pause;
        GroundManager.instance?.ShowSpeicalScene(EndScene);
    }

    private void EndScene()
    {
        GameRunUI.Show();
        CameraFollow.Instance?.cam.IsOn = true;
        Master.GameState = GameState.Running;
        UISpeak.Show(m_speakIDAfter);
    }
}
