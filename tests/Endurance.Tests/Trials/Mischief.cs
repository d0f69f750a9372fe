namespace Tumbleway.Endurance.Tests;

/// <summary>
/// A few minutes of the monkey as a new, a seasoned or a rich player, in any language, while the calendar jumps and the game
/// is cut off and started again. There is always a way back to the hub.
/// </summary>
public sealed class Mischief : Trial
{
    private const int Spells = 8;
    private const float SecondsOfASpell = 30;
    private const int Fortune = 500_000;

    private static readonly string[] Languages = ["en", "zh-CN", "zh-TW", "ja", "ru", "pt", "id"];
    private static readonly DateTime FirstDay = new(2026, 12, 31, 23, 0, 0);

    protected override void Endure(int number)
    {
        var (isSeasoned, isRich) = (number % 4 > 0, number % 4 > 1);
        Variant = isRich ? "rich" : isSeasoned ? "seasoned" : "new";
        (Settings.Store, Device.Language, Now) = (new Bookkeeper(), Languages[number % Languages.Length], FirstDay);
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

        var dice = new Random(number);
        for (var spell = 0; spell < Spells; spell++)
        {
            Now = Now.AddHours(dice.Next(-20, 40));
            if (dice.Next(Spells) == 0)
            {
                Restart();
                sitting = new Sitting();
            }
            sitting.Play(new Monkey(dice.Next()), SecondsOfASpell);
        }
        sitting.GoHome();
        Assert.DoesNotContain(ItemManager.instance.ItemDic.Values, item => item.Count < 0);
    }
}
