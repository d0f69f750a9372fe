namespace Tumbleway.Game;

/// <summary>The prize in the middle of the wheel.</summary>
[Inline]
public sealed class RewardInfo
{
    public Image RewardItem = null!;
    public Label RewardName = null!;
    public Label NumLabel = null!;
    public UIBigWheelRewardEffect Effects = null!;
}

/// <summary>What the next spin costs.</summary>
[Inline]
public sealed class CostInfo
{
    public Label daibi_num = null!;
    public Image daibi_sprite = null!;
    public SceneObject FreeLabel = null!;
    public SceneObject CostLabel = null!;

    /// <summary>How many of the tokens that pay the player has.</summary>
    public Label Held = null!;

    public void Show(Item price, bool isToken)
    {
        FreeLabel.Active = price.Count == 0;
        CostLabel.Active = price.Count > 0;
        ImageUtil.SetSprite(daibi_sprite, price.spriteName);
        daibi_num.SetNumber(price.Count);
        Held.Owner.Parent!.Active = isToken;
        Held.SetNumber(ItemManager.instance.GetItem(price.itemId).Count);
        Held.Icon = daibi_sprite.Sprite;
    }
}

/// <summary>The look at a prize that has no model of its own.</summary>
[Inline]
public sealed class BigWinPanel
{
    public SceneObject BigWinPanelObj = null!;
    public Image rewardItemSprite = null!;

    /// <summary>Only for prizes that are confirmed before they can be won.</summary>
    public Label HintLabel = null!;
    public Label rewardItemName = null!;
}

/// <summary>Another prize, for some coins.</summary>
[Inline]
public sealed class RefreshLine
{
    public SceneObject RefreshLineObj = null!;
    public Label refreshNum = null!;
}

/// <summary>What a slot gives or takes: its field, the star, and the number with its sign.</summary>
[Inline]
public sealed class Wheel
{
    public Image face = null!;
    public Image starsprite = null!;
    public Image signsprite = null!;
    public Image numsprite = null!;

    private static readonly string[] Ramps = ["coral", "blue", "teal", "purple", "yellow"];

    public void Show(int stars)
    {
        var colour = stars < 0 ? "green" : "red";
        ImageUtil.SetSprite(signsprite, $"zhuanpan_font_{colour}_{(stars < 0 ? '-' : '+')}");
        ImageUtil.SetSprite(numsprite, $"zhuanpan_font_{colour}_{Math.Abs(stars)}");
        signsprite.Owner.Active = stars != 0;
        starsprite.Grey = stars <= 0;
        face.Ramp = Ramps[Math.Clamp(stars + 2, 0, Ramps.Length - 1)];
    }
}

/// <summary>Tells which token pays for a spin.</summary>
[Inline]
public sealed class BigWheelHintPanel
{
    public SceneObject HintPanelObj = null!;
    public Label FreeItemName1 = null!;
    public Image FreeItemSprite1 = null!;

    public void Name(Item token)
    {
        FreeItemName1.Text = $"{token.LocalName()} ×{token.Count}";
        ImageUtil.SetSprite(FreeItemSprite1, token.spriteName);
    }
}

public enum BigWheelState
{
    Wheelstart,
    Wheeling,
    Wheelend,
    Refreshing,
}
