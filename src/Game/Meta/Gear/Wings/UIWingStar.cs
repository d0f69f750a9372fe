namespace Tumbleway.Game;

/// <summary>One star of a pair of wings, with the bonus that it brings.</summary>
public sealed class UIWingStar : Component
{
    public Image Star = null!;
    public Label Bonus = null!;

    /// <summary>Leads from the present star to the next.</summary>
    public SceneObject m_objectArrow = null!;

    /// <summary>The size of the present star and of the next.</summary>
    public float m_vec3Scale = 1.5f;

    public Breathe m_animtion = null!;

    /// <param name="ahead">How many stars it lies ahead of the present one.</param>
    /// <param name="isLast">No star comes after it.</param>
    public void init(string bonus, int ahead, bool isLast)
    {
        var isNear = ahead is 0 or 1;
        GameHelper.SetSpriteCustom(Star, ahead <= 0 ? "star" : "star-empty");
        Star.Owner.LocalScale = new Vector3(isNear ? m_vec3Scale : 1);
        (Bonus.Text, Bonus.Owner.Active, m_objectArrow.Active) = (bonus, isNear, ahead == 0 && !isLast);
        m_animtion.IsOn = ahead == 1;
    }
}
