namespace Tumbleway.Game;

/// <summary>What one star of a level takes, and what it pays.</summary>
public sealed class StarGoal : Component
{
    public UILevelStar Stars = null!;

    /// <summary>The result that the star takes, beside a picture of what is counted.</summary>
    public Label Threshold = null!;

    public List<RewardItemUI> Rewards = [];

    /// <summary>Shown once the star is earned.</summary>
    public SceneObject Earned = null!;

    /// <param name="star">From 1.</param>
    public void init(ModelLevelMessage level, int star)
    {
        Stars.init(star, maxLevel: star);
        var asksForMore = !level.IsAlwaysThreeStars && level.getStartCondition(star) != ModelLevelMessage.AnyResult;
        var needed = level.CountsHearts ? HeartsFor(star) : level.getStartCondition(star);
        Threshold.Text = asksForMore ? $"{needed}" : "";
        Threshold.Icon = Sprite.Find(asksForMore ? level.UnitSprite : "flag");
        Earned.Active = level.star >= star;
        var hasPaidAlready = star > level.star && star <= level.PaidStars;
        Rewards.Show(hasPaidAlready ? [] : level.getStarReward[star - 1]);
    }

    /// <summary>Some heroes set out with more, and have to bring more home.</summary>
    private static int HeartsFor(int star) => star > 1 && DataController.instance.CurrentRole is { } hero
        ? hero.getBlood(GameHelper.getLevel(hero)) - UILevelStar.StarsOfALevel + star
        : star;
}
