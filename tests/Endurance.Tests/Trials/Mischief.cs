namespace Tumbleway.Endurance.Tests;

/// <summary>
/// A few minutes of the monkey as a new, a seasoned or a rich player, or one who owns everything, in any language, while the
/// calendar jumps and the game is cut off and started again. There is always a way back to the hub.
/// </summary>
public sealed class Mischief : Trial
{
    private const int Spells = 8;

    private static readonly string[] Languages = ["en", "zh-CN", "zh-TW", "ja", "ru", "pt", "id"];
    private static readonly DateTime FirstDay = new(2026, 12, 31, 23, 0, 0);

    protected override void Endure(int number)
    {
        var (isSeasoned, isRich, ownsAll) = (number % 4 > 0, number % 4 > 1, number % 4 > 2);
        Variant = ownsAll ? "owner of everything" : isRich ? "rich" : isSeasoned ? "seasoned" : "new";
        (Settings.Store, Device.Language, Now) = (new Bookkeeper(), Languages[number % Languages.Length], FirstDay);
        var (sitting, dice, spree) = (new Sitting(), new Random(number), new Spree(number));
        if (isSeasoned)
        {
            sitting.LearnToPlay();
        }
        if (isRich)
        {
            Fortune.GivePast(ItemManager.instance, dice);
            Fortune.GiveMoney(ItemManager.instance);
        }
        if (ownsAll)
        {
            Fortune.GiveEverything(ItemManager.instance);
        }

        for (var spell = 0; spell < Spells; spell++)
        {
            Now = Now.AddHours(dice.Next(-20, 40));
            if (dice.Next(Spells) == 0)
            {
                Restart();
                sitting = new Sitting();
            }
            spree.Play(sitting);
        }
        sitting.GoHome();
        Assert.DoesNotContain(ItemManager.instance.ItemDic.Values, item => item.Count < 0);
    }
}
