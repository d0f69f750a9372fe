namespace Tumbleway.Game;

/// <summary>The card of a prize.</summary>
public sealed class BoxRewardItem : Component
{
    public Image rewardIcon = null!;
    public JigsawPiece Piece = null!;
    public Label rewardNum = null!;
    public Label rewardname = null!;

    /// <summary>What it is good for. Coins and diamonds need no words.</summary>
    public Label About = null!;

    /// <summary>The player has this piece already, and gets coins for it as well.</summary>
    public SceneObject Spare = null!;

    public void InitReward(ChestPrize prize)
    {
        var item = ItemManager.instance.GetItem(prize.itemId);
        GameHelper.SetSpriteCustom(rewardIcon, item.PictureIn(0));
        rewardNum.Text = $"+{prize.count}";
        rewardname.Text = item.LocalName();
        Spare.Active = prize.IsSpare;
        var isPiece = PuzzleManger.instance.ShowPiece(prize.itemId, Piece);
        rewardIcon.Owner.Active = !isPiece;
        About.Owner.Active = !isPiece && (ItemID)prize.itemId is not (ItemID.Coin or ItemID.Diamond);
        About.Text = item.AboutIn(0);
        if (isPiece)
        {
            MusicManager.instance.PlayBoxopenSoundrole();
        }
        else
        {
            MusicManager.instance.PlayBoxopenSoundmoney();
        }
    }
}
