namespace Tumbleway.Game;

/// <summary>The way to a duel, which is no step of the journey. It shows once the player has come to its map.</summary>
public sealed class MapItemTurnBasedUI : Component
{
    /// <summary>A <see cref="TypeLevelSpecial"/>; 0 where the map has none.</summary>
    public int levelID;

    /// <summary>Shown while the duel is still to be won.</summary>
    public SceneObject m_objectOver = null!;

    public SceneObject Won = null!;

    // Its picture and label, before the duel is won and afterwards.
    public Image m_image = null!;
    [Names<Sprite>] public string m_sprite = "";
    [Names<Sprite>] public string m_spritePassd = "";
    public Label m_text = null!;
    [Names<LangVersionItem>] public string m_string = "";
    [Names<LangVersionItem>] public string m_stringPassd = "";

    public void init(MapInfo map)
    {
        var isWon = ModelLevelManager.instance.isTurnBasedOver((TypeLevelSpecial)levelID);
        Owner.Active &= levelID > 0 && UIMapManager.instance.CurrentMap.index >= map.index;
        (Won.Active, m_objectOver.Active) = (isWon, !isWon);
        GameHelper.SetSpriteCustom(m_image, isWon ? m_spritePassd : m_sprite);
        m_text.Text = isWon ? m_stringPassd : m_string;
    }

    public void OnClickTurnBased() =>
        UI_ModelLevelShowPanel.Show(levelID, () => ModelLevelUIController.ModelLevelImpl.ShowTurnBased(Begin));

    private void Begin() => DuelStart.Enter(levelID, MenuTarget.Map);
}
