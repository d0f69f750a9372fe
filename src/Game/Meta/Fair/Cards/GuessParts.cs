namespace Tumbleway.Game;

/// <summary>High or Low: its picture, and the light round it.</summary>
[Inline]
public sealed class BigOrSmallButton
{
    public Button ButtonObj = null!;
    public SceneObject EdgeSprite = null!;
    public Group MainSprite = null!;
}

/// <summary>The prize that is played for.</summary>
[Inline]
public sealed class GuessRewardInfo
{
    public Image RewardItem = null!;
    public Label RewardName = null!;
    public Label NumLabel = null!;
}

/// <summary>An item with an amount: a price, or what the player holds.</summary>
[Inline]
public sealed class GuessDaiBiInfo
{
    public Label daibi_num = null!;
    public Image daibi_sprite = null!;
}

/// <summary>The question whether to go on, after a wrong guess or before leaving.</summary>
[Inline]
public sealed class GuessAlertPanel
{
    public SceneObject AlertPanelObj = null!;
    public Label Title = null!;

    /// <summary>What is still missing, in words and in pictures.</summary>
    public Label FirstLine = null!;
    public Image Prize = null!;
    public StarRow Stars = null!;

    public SceneObject NotSaveLabel = null!;
    public SceneObject SaveLabel = null!;

    /// <summary>How many are left, or where the next one comes from.</summary>
    public Label Tickets = null!;

    /// <summary>For who has a ticket left.</summary>
    public SceneObject GoOn = null!;

    /// <summary>What going on costs, if anything.</summary>
    public SceneObject SecondLine_LoseObj = null!;
    public Label ContinueNum = null!;
    public Image daibi_Sprite = null!;

    /// <param name="hasLost">A guess was wrong: now, or when the player was here last.</param>
    public void Show(GuessConfig game, int stars, bool hasLost, string title)
    {
        var items = ItemManager.instance;
        var (prize, ticket) = (items.GetItem(game.rewarditem_id), items.GetItem(game.use_itemid));
        Title.Text = title;
        FirstLine.Text = GameHelper.Format(hasLost ? "GuessMissing" : "GuessLeave", game.StarCount - stars, GameHelper.GetStrByCHS(prize.name));
        ImageUtil.SetSprite(Prize, prize.PictureIn(0));
        Stars.Build(game.StarCount);
        Stars.Light(stars);
        (SaveLabel.Active, NotSaveLabel.Active) = (game.KeepsStars && stars > 0, !game.KeepsStars);
        Tickets.Text = game.CanBePaid ? $"{GameHelper.GetStrByCHS(ticket.name)} × {ticket.Count}" : "GuessMoreTickets";
        SecondLine_LoseObj.Active = hasLost && game.coutinue_itemnum > 0;
        ContinueNum.SetNumber(game.coutinue_itemnum);
        ImageUtil.SetSprite(daibi_Sprite, items.GetItem(game.continue_itemid).spriteName);
        GoOn.Active = !hasLost || game.CanBePaid;
        AlertPanelObj.Active = true;
    }
}

[Inline]
public sealed class GuessWinPanel
{
    public SceneObject BigWinPanelObj = null!;
    public Image RewardItem_sprite = null!;
    public Label RewardItemName = null!;
}

/// <summary>Another prize, for some coins.</summary>
[Inline]
public sealed class GuessRefreshLine
{
    public SceneObject RefreshLineObj = null!;
    public Label daibi_num = null!;
}
