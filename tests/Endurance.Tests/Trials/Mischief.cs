namespace Tumbleway.Endurance.Tests;

/// <summary>A few minutes of the monkey, as a new, a seasoned or a rich player. There is always a way back to the hub.</summary>
public sealed class Mischief : Trial
{
    private const float Seconds = 240;
    private const int Fortune = 500_000;

    protected override void Endure(int number)
    {
        var (isSeasoned, isRich) = (number % 4 > 0, number % 4 > 1);
        Variant = isRich ? "rich" : isSeasoned ? "seasoned" : "new";
        var sitting = new Sitting();
        if (isSeasoned)
        {
            sitting.PlayUntil(new Bot(BotSettings.Expert), () => DataController.instance.isForceTutorialEnd, 120, "to learn");
        }
        if (isRich)
        {
            ItemManager.instance.AddItem(ItemID.Coin, Fortune);
            ItemManager.instance.AddItem(ItemID.Diamond, Fortune);
        }

        sitting.Play(new Monkey(number), Seconds);
        sitting.GoHome();
        Assert.DoesNotContain(ItemManager.instance.ItemDic.Values, item => item.Count < 0);
    }
}
