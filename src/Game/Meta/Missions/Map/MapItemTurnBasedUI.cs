namespace Tumbleway.Game;

/// <summary>The way to a duel, which is no step of the journey. It shows once the player has come to its map.</summary>
public sealed class MapItemTurnBasedUI : Component
{
    /// <summary>A <see cref="TypeLevelSpecial"/>; 0 where the map has none.</summary>
    public int levelID;

    /// <summary>Shown while the duel is still to be won.</summary>
    public SceneObject m_objectOver = null!;

    public SceneObject Won = null!;

    public void init(MapInfo map)
    {
        Owner.Active = levelID > 0 && UIMapManager.instance.CurrentMap.index >= map.index;
        Won.Active = ModelLevelManager.instance.isTurnBasedOver((TypeLevelSpecial)levelID);
        m_objectOver.Active = !Won.Active;
    }

    public void OnClickTurnBased() => UI_ModelLevelShowPanel.Show(levelID, () => ModelLevelUIController.ModelLevelImpl.ShowTurnBased(Begin));

    private void Begin() => DuelStart.Enter(levelID, MenuTarget.Map);
}
