namespace Tumbleway.Game.Tests;

/// <summary>A <see cref="RunTest"/> that begins in the open hub and plays it through its buttons.</summary>
public abstract class HubTest : RunTest
{
    protected const int Pip = 100;
    protected const int Luma = 101;
    protected const int Bo = 102;
    protected const int Tock = 103;

    protected static UIMain Hub => UIMain.instance!;
    protected static RoleManager Roles => RoleManager.instance;
    protected static string? TopPanel => UIManager.instance.GetTopPanel()?.TemplateName;
    protected static string HeroState => Hero.HeroAnimation!.animator!.State.Name;
    protected static int Coins => GameHelper.s_itemCoin.Count;
    protected static KeyboardControl Keys => World.First<KeyboardControl>()!;

    /// <summary>The item id of the hero whose model stands on the podium.</summary>
    protected static int HeroOnStage => RoleManager.ItemIdOf(Hero.shipsContrl.playerId);

    protected static void OpenHub(bool asNewPlayer = false, int hero = Pip)
    {
        OpenMainScene(asNewPlayer);
        UIMain.Show(false, hero - Pip + 1, RoleAni.Select, true, false, false);
        Run(0.5f);
    }

    /// <summary>Without a gift or a first friend to lead to, the hand points at other things.</summary>
    protected static void FreeTheHand()
    {
        TakeTodaysGift();
        ItemManager.instance.AddItem(Bo, 1);
    }

    protected static void TakeTodaysGift()
    {
        SevenDayRewardUI.Show();
        SevenDayRewardUI.instance!.OnClickGetReward();
        Run(0.5f);
    }

    protected static void Play(string script)
    {
        var player = new ScriptedPlayer(script);
        RunUntil(() =>
        {
            player.Step();
            return player.IsDone;
        }, limit: 200);
        Step(2);
    }

    /// <summary>Moves the keys from button to button, until they stand at that one.</summary>
    /// <param name="button">The end of its path.</param>
    protected static void GoByKeys(string button)
    {
        const int MostButtons = 40;
        for (var i = 0; i < MostButtons && Keys.Focus?.Owner.Path.EndsWith($"/{button}", StringComparison.Ordinal) != true; i++)
        {
            Play("key Tab");
        }
    }

    /// <summary>Moves the keys to a button of the first hero's power-ups.</summary>
    /// <param name="coins">All that the player has.</param>
    protected static void GoToPowerUp(string button, int coins)
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, coins - Coins);
        UIRoleUpgrade.Show(null, 1);
        Play("key Z; wait 1");
        GoByKeys(button);
    }

    /// <summary>Presses the button, and says yes where so dear a thing is asked for.</summary>
    protected static void Buy(string button = "Buy")
    {
        Play($"press {button}");
        if (TopPanel == PriceQuestion.c_name)
        {
            Play("press OK");
        }
    }

    protected static void Give(ItemID currency, int amount) => ItemManager.instance.AddItem(currency, amount);

    protected static bool Owns(int hero) => Roles.getRoleAttr(hero)!.isGet();

    protected static bool CanPress(string name) => PointerRouter.Pressable().Exists(button => button.Owner.Name == name);
}
