namespace Tumbleway.Game;

/// <summary>The skill buttons of a run.</summary>
public class GameRunSkillUI : Component
{
    public int getPetID() => GameDataManager.getCurrentPetId();

    public int getPetSkinID() => 0;

    public void ShowGamePush(int type) { }

    public void RefreshButton(bool isRefreshTime) { }

    public void ShowSkillButtonFly(bool isVisible) { }

    public void ShowSkillButtonMech(bool isVisible) { }
}
