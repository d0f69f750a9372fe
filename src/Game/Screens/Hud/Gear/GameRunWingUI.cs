namespace Tumbleway.Game;

/// <summary>Counts the score that a flight with wings has brought.</summary>
public sealed class GameRunWingUI : Component
{
    public SceneObject m_objectScore = null!;
    public Label m_textScore = null!;

    private int m_Iscore;

    public void Show()
    {
        Owner.Active = true;
        ShowScore(false);
    }

    public void Hide() => Owner.Active = false;

    public void ShowScore(bool isShown) => (m_objectScore.Active, m_Iscore) = (isShown, getScore());

    /// <summary>Counts anew from the beginning of each flight to its end.</summary>
    /// <param name="isCovered">Something else is to be read in its place for a moment.</param>
    public void Follow(bool isFlying, bool isCovered)
    {
        if (isFlying != Owner.Active)
        {
            Owner.Active = isFlying;
            ShowScore(isFlying);
        }
        m_objectScore.Active = isFlying && !isCovered && getScore() > m_Iscore;
    }

    public int getScore() => (int)DynamicData.RunScore;

    public int getScoreMultiple() => 2;

    protected override void Step() => m_textScore.SetNumber(getScore() - m_Iscore, "+");
}
