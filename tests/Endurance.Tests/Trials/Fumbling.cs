/*
 * Plays runs and races with random taps, drags and keys, and checks at each decision that neither
 * coins nor diamonds have gone down and no video is shown. Endure sets up the purse, starts each
 * run, pauses it and forces the fall, while Clumsy supplies the input and holds the checks. One
 * Random serves both, so a number fixes the whole sequence of choices.
 */
namespace Tumbleway.Endurance.Tests;

/// <summary>
/// Somebody with full pockets and empty power-ups hits every key but Enter and wipes over the road without looking, while the hero runs,
/// falls and pauses. None of it buys anything or starts a video.
/// </summary>
public sealed class Fumbling : Trial
{
    public const int FallsOfAVariant = 10;

    private const float SecondsToStart = 90;

    /// <summary>Behind every offer that follows a fall lies the way home.</summary>
    private const float SecondsAfterFall = 30;

    private static readonly ItemID[] Purse = [ItemID.Coin, ItemID.Diamond];

    protected override void Endure(int number)
    {
        OpenMainScene();
        UIMain.ShowAgain();
        Fortune.GiveMoney(ItemManager.instance);
        // Goes by the order of the enum: a power-up outside Double to Magnet would keep its stock.
        for (var prop = TypeProp.Double; prop <= TypeProp.Magnet; prop++)
        {
            ItemManager.instance.UseItem((int)prop, ItemManager.instance.GetItem((int)prop).Count);
        }
        var (sitting, dice) = (new Sitting(isNew: false), new Random(number));
        // Only a forced fall counts. If the run is over before that, the round is played again as
        // the same Variant, but with later throws of the dice.
        for (var falls = 0; falls < FallsOfAVariant;)
        {
            // Every fourth fall is in a race: for number 0 these are falls 3 and 7.
            Variant = (number + falls) % 4 == 3 ? "race" : "endless run";
            sitting.GoHome();
            sitting.Play(new ScriptedPlayer(Variant == "race" ? "press Play; wait 0.5; press Race; wait 2; press Start" : "press Start"), SecondsToStart);
            sitting.PlayUntil(null, () => Master.IsGameRun, SecondsToStart, "to start");

            // A new one for each round, since the last may be done and its purse would still hold
            // the counts of the round before.
            var clumsy = new Clumsy(dice);
            sitting.Play(clumsy, dice.Next(3, 12));
            GameRunUI.instance!.OnClose();
            sitting.Play(clumsy, dice.Next(1, 6));
            // The random input may have left the pause already, and then there is nothing to
            // close.
            if (UIManager.instance.GetTopPanel()?.TemplateName == PauseUI.c_name)
            {
                PauseUI.instance!.OnClose();
                sitting.Play(clumsy, 1);
            }
            if (Master.IsGameRun)
            {
                falls++;
                Hero.character.healthy.HealthyValue = 0;
                Hero.OnDead(DeathType.Land);
                sitting.Play(clumsy, SecondsAfterFall);
            }
        }
    }

    private sealed class Clumsy(Random dice) : Autoplayer
    {
        private const int MeanStepsBetweenDeeds = 8;

        /// <summary>Where the next 40 m of the lanes lie, and the hero; from the bottom of the canvas.</summary>
        private static readonly (float Low, float High) Road = (200, 690);

        private static readonly Key[] Keys = [.. Enum.GetValues<Key>().Where(key => key != Key.Enter)];

        /// <summary>
        /// Begins at zero, so the first look only records the purse. Later each count is compared
        /// with the one before it, so spending shows even after a gain.
        /// </summary>
        private readonly int[] owned = new int[Purse.Length];

        /// <summary>
        /// Throws the dice at each reading, so the two ends of a drag differ. A throw of 0.5 gives
        /// a height of 445.
        /// </summary>
        private Vector2 SpotOnRoad =>
            Canvas.ToScreen(new Vector2(dice.NextSingle() * Canvas.Area.Size.X, float.Lerp(Road.Low, Road.High, dice.NextSingle())));

        protected override void Decide()
        {
            // Stops before the purse is checked, so nothing that happens in the hub is judged.
            if (Sitting.IsInHub)
            {
                IsDone = true;
                return;
            }
            for (var i = 0; i < Purse.Length; i++)
            {
                var count = ItemManager.instance.GetItem((int)Purse[i]).Count;
                Assert.True(count >= owned[i], $"{owned[i] - count} of {Purse[i]} are spent. {Watchdog.Situation}");
                owned[i] = count;
            }
            Assert.False(UIManager.instance.GetPanel(VideoCard.c_name) is { Active: true }, "A video plays.");

            // Of 24 outcomes one taps, one drags, four press a random key and one presses Space.
            // The other 17 do nothing.
            switch (dice.Next(3 * MeanStepsBetweenDeeds))
            {
                case 0:
                    Tap(SpotOnRoad);
                    break;
                case 1:
                    Drag(SpotOnRoad, SpotOnRoad);
                    break;
                case 2 or 3 or 4 or 5:
                    Input.FeedKeyStroke(Keys[dice.Next(Keys.Length)]);
                    break;
                case 6:
                    Input.FeedKeyStroke(Key.Space);
                    break;
            }
        }
    }
}
