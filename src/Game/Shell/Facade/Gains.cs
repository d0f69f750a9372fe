using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>The facade's notice of something that the player gets: words, a picture and the sound of a reward.</summary>
public static class Gains
{
    private const string Gift = "gift";
    private const float HintRestSeconds = 0.5f;

    extension(GameHelper)
    {
        /// <summary>
        /// Shows an item and how many of it came: large in the menus, as a line of text over a run, whose road stays free.
        /// </summary>
        /// <param name="from">Where a panel shows it already. It then flies from there to its counter.</param>
        public static void ShowGain(int itemId, int count, SceneObject? from = null)
        {
            if (LTUIInterface.instance.IsGameRunState())
            {
                var item = ItemManager.instance.GetItem(itemId);
                GameHelper.Celebrate(GameHelper.Format("KeyGetItem1", item.LocalName(), count), item.PictureIn(0));
            }
            else if (from is null)
            {
                Tell(() => UIManager.instance?.Prizes.Show(itemId, count));
            }
            else
            {
                Tell(() => UIManager.instance?.Prizes.Send(itemId, count, from.Layout()));
            }
        }

        /// <summary>Shows all that came together. Over a run three to five things take one notice.</summary>
        public static void ShowGains(IEnumerable<Item> gifts)
        {
            var gains = gifts.ToList();
            if (LTUIInterface.instance.IsGameRunState() && gains.Count is >= 3 and <= 5)
            {
                object[] words = [.. gains.SelectMany(static gain => new object[] { gain.LocalName(), gain.Count })];
                GameHelper.Celebrate(Regex.Unescape(GameHelper.Format($"KeyGetPackage{gains.Count - 2}", words)));
            }
            else
            {
                gains.ForEach(static gain => GameHelper.ShowGain(gain.itemId, gain.Count));
            }
        }

        /// <summary>Tells of a gain in words of its own. What comes together with a new friend waits until their show is over.</summary>
        public static void Celebrate(string text, string picture = Gift) => Tell(() => UIManager.instance?.Tips.ShowGain(text, picture));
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
