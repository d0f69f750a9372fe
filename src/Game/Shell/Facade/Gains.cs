using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>The facade's notice of something that the player gets: words, a picture and the sound of a reward.</summary>
public static class Gains
{
    private const string Gift = "gift";
    private const float HintRestSeconds = 0.5f;

    extension(GameHelper)
    {
        /// <summary>Shows an item and how many of it came: large in the menus, as a line of text over a run, whose road stays free.</summary>
        public static void ShowGain(int itemId, int count)
        {
            var item = ItemManager.instance.GetItem(itemId);
            var name = GameHelper.GetStrByCHS(GameHelper.splitByIndex(item.name, 0));
            var (text, picture) = (GameHelper.Format("KeyGetItem1", name, count), GameHelper.splitByIndex(item.spriteName, 0));
            if (LTUIInterface.instance.IsGameRunState())
            {
                GameHelper.Celebrate(text, picture);
            }
            else
            {
                Tell(() => UIManager.instance?.ShowPrize(text, picture, name, count));
            }
        }

        public static void ShowGains(IEnumerable<Item> gifts) => gifts.ToList().ForEach(gift => GameHelper.ShowGain(gift.itemId, gift.Count));

        /// <summary>"Coins ×300, Magnet ×1".</summary>
        public static string NamesOf(IEnumerable<Item> gifts) =>
            string.Join(", ", gifts.Select(static gift => $"{GameHelper.GetStrByCHS(GameHelper.splitByIndex(gift.name, 0))} ×{gift.Count}"));

        /// <summary>Names three, four or five gains in one notice.</summary>
        public static void ShowGains(params IReadOnlyList<(string Name, int Count)> gains)
        {
            object[] words = [.. gains.SelectMany(gain => new object[] { GameHelper.GetStrByCHS(gain.Name), gain.Count })];
            var text = gains.Count switch
            {
                3 => GameHelper.Format("KeyGetPackage1", words),
                4 => GameHelper.Format("KeyGetPackage2", words),
                5 => GameHelper.Format("KeyGetPackage3", words),
                _ => "",
            };
            if (text != "")
            {
                GameHelper.Celebrate(Regex.Unescape(text));
            }
        }

        /// <summary>Tells of a gain in words of its own. What comes together with a new friend waits until their show is over.</summary>
        public static void Celebrate(string text, string picture = Gift) => Tell(() => UIManager.instance?.ShowGain(text, picture));
    }

    private static void Tell(Action show)
    {
        if (UIUnlocked.IsShown)
        {
            UIUnlocked.Afterwards += () => Tell(show);
            return;
        }
        MusicManager.PlayOneShotUI("getRewardClip");
        MusicManager.instance?.Rest(InterfaceSounds.Hint, HintRestSeconds);
        show();
    }
}
