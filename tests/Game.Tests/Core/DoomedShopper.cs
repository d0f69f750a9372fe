namespace Tumbleway.Game.Tests;

/// <summary>A process that gains a coin and a diamond together, again and again, and tells of each, until it is killed.</summary>
public static class DoomedShopper
{
    public static void Main(string[] arguments)
    {
        Settings.Store = SettingsJournal.Open(Device.DataFolder = arguments[0]);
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
