namespace Tumbleway.Game;

/// <summary>One level on a map.</summary>
public sealed class MapItemUI : Component
{
    /// <summary>So near the sign may come to the middle of a gift.</summary>
    private static readonly Vector2 RoomForGift = new(70, 70);

    public Label m_textLevel = null!;
    public Image Disc = null!;

    /// <summary>A sign at the upper right, or at the upper left if something else is there.</summary>
    public SceneObject Kind = null!;

    /// <summary>What the level is about.</summary>
    public Image m_imageLevelType = null!;

    /// <summary>What it will be about, as long as it is closed.</summary>
    public Image Preview = null!;

    public UILevelStar m_star = null!;

    /// <summary>Shown while the level is open, and while it is not.</summary>
    public SceneObject m_objectOther = null!;

    public SceneObject m_objectOtherPassed = null!;
    public Hop Joy = null!;

    /// <summary>A shiny parcel for levels with something that the player hasn't got yet.</summary>
    public SceneObject Extra = null!;

    /// <summary>How large it is at the top of the map, which is far away, and at the bottom.</summary>
    public float m_FMin = 0.86f;

    public float m_FMax = 1.1f;

    private int m_level;

    /// <summary>From 1.</summary>
    public int Level => m_level + 1;

    private ModelLevelMessage? Message => ModelLevelManager.instance.getModelLevelMessage(Level);

    private bool IsOpen => ModelLevelCompleteManager.LevelsPassed >= m_level && Message is not null;

    /// <param name="level">From 0.</param>
    public void init(int level, Vector2 place)
    {
        m_level = level;
        Owner.Layout().At = place;
        Owner.Require<KeyTrail>().Way = level;
        Owner.LocalScale = new Vector3(ScaleAt(place));
        Refresh();
    }

    /// <summary>How large something on the road is there.</summary>
    public float ScaleAt(Vector2 place) => float.Lerp(m_FMin, m_FMax, 0.5f - place.Y / Canvas.Height);

    public void Refresh() => Show(IsOpen);

    /// <summary>The sign lies on no gift, and not below a pin that leans over it.</summary>
    public void PlaceSign(List<ModelLevelRewardButton> gifts, bool isBetterLeft)
    {
        var sign = Kind.Layout();
        var side = isBetterLeft ? -1 : 1;
        var place = new Vector2(side * MathF.Abs(sign.At.X), Owner.Layout().Height / 2 + sign.At.Y);
        var otherPlace = place with { X = -place.X };
        sign.At = sign.At with { X = RoomAt(place) >= MathF.Min(RoomAt(otherPlace), 0) ? place.X : otherPlace.X };

        float RoomAt(Vector2 spot) => gifts.Where(static gift => gift.Owner.Active)
            .Select(gift => Vector2.Abs(gift.Owner.Layout().At - Owner.Layout().At - spot) - RoomForGift)
            .Min(static gap => (float?)MathF.Max(gap.X, gap.Y)) ?? float.MaxValue;
    }

    /// <summary>As it was before it opened.</summary>
    public void ShowClosed() => Show(isOpen: false);

    public void OnClickStartGame()
    {
        if (Message is not { } message)
        {
            GameHelper.ShowRefusal("LevelRepairs");
            return;
        }
        // Nothing waits there for a player who has it already.
        if (message.isGetExtra || IsOpen)
        {
            UI_ModelLevelShowPanel.Show(Level);
        }
        else
        {
            UIMapExtraInfo.Show(message, isGet: false, null);
        }
    }

    private void Show(bool isOpen)
    {
        var isPassed = ModelLevelCompleteManager.LevelsPassed > m_level;
        m_objectOther.Active = isOpen;
        m_objectOtherPassed.Active = !isOpen;
        m_textLevel.SetNumber(Level);
        m_star.init(ModelLevelCompleteManager.instance.GetStarNum(Level), maxLevel: UILevelStar.StarsOfALevel);
        GameHelper.SetSpriteCustom(Disc, !isOpen ? "node:grey" : isPassed ? "node" : "node:coral");
        GameHelper.SetSpriteCustom(m_imageLevelType, Message?.getMapIconPassed);
        GameHelper.SetSpriteCustom(Preview, Message?.getMapIcon);
        Extra.Active = !isOpen && Message is { isGetExtra: false };
    }
}
