using Xunit.Runner.InProc.SystemConsole;

namespace Tumbleway.Game.Tests;

/// <summary>A process that gains a coin and a diamond together, again and again, and tells of each, until it is killed.</summary>
public static class DoomedShopper
{
    public const string Word = "shop";

    /// <summary>The runner of the tests starts this program, too, and without the word.</summary>
    public static int Main(string[] arguments)
    {
        if (arguments is not [Word, var folder])
        {
            return ConsoleRunner.Run(arguments).GetAwaiter().GetResult();
        }

        Settings.Store = SettingsJournal.Open(Device.DataFolder = folder);
        var items = new SceneObject().Add<ItemManager>();
        while (true)
        {
            using (Settings.Together())
            {
                items.AddItem(ItemID.Coin, 1);
                items.AddItem(ItemID.Diamond, 1);
            }

            Console.WriteLine(items.GetItem(ItemID.Coin).Count);
        }
    }
}
