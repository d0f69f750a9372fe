using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>The facade's notice of something that the player gets, with the sound of a reward.</summary>
public static class Gains
{
    extension(GameHelper)
    {
        /// <summary>Names an item and how many of it came.</summary>
        public static void ShowGain(int itemId, int count) =>
            Tell(GameHelper.Format("KeyGetItem1", GameHelper.GetStrByCHS(ItemManager.instance.GetItem(itemId).name), count));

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
                Tell(Regex.Unescape(text));
            }
        }
    }

    private static void Tell(string text)
    {
        MusicManager.PlayOneShotUI("getRewardClip");
        GameHelper.ShowAlertTipStright(text);
    }
}
