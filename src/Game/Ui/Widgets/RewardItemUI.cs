namespace Tumbleway.Game;

/// <summary>The cell that shows one reward: icon, count and marks. Each of its parts may be absent.</summary>
public sealed class RewardItemUI : Component
{
    /// <summary>What one gets has a plus. A price is a bare number, and "×3" is how many there are.</summary>
    public const string CountFormat = "+{0}";

    public Image? m_icon;
    public Label? m_labNum;
    public SceneObject? m_other;
    public Image? m_image;
    public SceneObject? cantGet;
    public SceneObject? canGet;

    /// <summary>What it shows, if that is an item.</summary>
    public Item? Reward { get; private set; }

    /// <param name="stf">The label's format; "{0}" is the item's count.</param>
    public void init(Item item, string stf = CountFormat, bool isShowOther = false, Sprite? sprite = null)
    {
        Fill(item.spriteName, GameHelper.Format(stf, item.Count), isShowOther);
        GameHelper.SetSpriteCustom(m_image, sprite);
        Reward = item;
    }

    public void init(string icon, string stf, bool isShowOther = false, string sprite = "")
    {
        Fill(icon, stf, isShowOther);
        GameHelper.SetSpriteCustom(m_image, sprite);
    }

    public void init(Item item, string stf, bool isShowOther, string sprite)
    {
        init(item.spriteName, GameHelper.Format(stf, item.Count), isShowOther, sprite);
        Reward = item;
    }

    public void init(int itemID, int count, string stf = CountFormat, bool isShowOther = false) =>
        init(ItemManager.instance.CloneItem(itemID, count), stf, isShowOther);

    public void initDailyAdReward(Item item, string stf, bool isShowOther, bool isShowUnavailable, bool isShowCanGet)
    {
        Fill(item.spriteName, GameHelper.Format(stf, item.Count), isShowOther);
        cantGet?.Active = isShowUnavailable;
        canGet?.Active = isShowCanGet;
    }

    /// <summary>A press on the picture: tells what it is, and what that is good for.</summary>
    public void Tell()
    {
        if (Reward is not null)
        {
            TellOf(Reward, Owner.Get<Hop>());
        }
    }

    /// <summary>Tells what something is, and what it is good for.</summary>
    /// <param name="joy">Of its picture.</param>
    public static void TellOf(Item item, Hop? joy)
    {
        joy?.Play();
        GameHelper.ShowAlertTipStright(GameHelper.Format("ThingIs", item.LocalName(), GameHelper.GetStrByCHS(item.AboutIn(0))));
    }

    private void Fill(string icon, string text, bool isShowOther)
    {
        // An item with stages lists a sprite for each.
        GameHelper.SetSpriteCustom(m_icon, GameHelper.splitByIndex(icon, 0));
        m_labNum?.Text = text;
        m_other?.Active = isShowOther;
        Reward = null;
    }
}
