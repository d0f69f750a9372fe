namespace Tumbleway.Endurance.Tests;

/// <summary>
/// A child who was shown where to tap, and taps on there, or presses nothing but Enter. The screens change under the finger, but no video begins
/// and nothing is bought that wasn't there at the first tap. Of what was, one gets more in time, but not behind another screen. No run begins before
/// one can have seen where one is.
/// </summary>
public sealed class TappingOn : Trial
{
    public static readonly float[] Pauses = [0.2f, 0.4f, 0.7f, 1, 1.5f, 2, 2.5f, 3];

    private const float SecondsOfAWalk = 12;
    private const float SecondsAtASpot = 20;
    private const int LeastTaps = 8;

    /// <summary>A run costs nothing, so it only has to have been in sight for so long.</summary>
    private const float SecondsToSee = 1.4f;

    /// <summary>Whoever taps so calmly reads a card that asks for a price, and means it.</summary>
    private const float CalmPause = 1.5f;

    /// <summary>What was just bought can be had again after two seconds, less what a purchase takes.</summary>
    private const float SecondsToEnjoy = 1.9f;

    /// <summary>What a player of the first week could have saved.</summary>
    private static readonly (ItemID Currency, int Amount)[] Savings = [(ItemID.Coin, 9000), (ItemID.Diamond, 300)];

    /// <summary>Each variant is another door, with every rhythm at a spot of its own behind it.</summary>
    protected override void Endure(int number)
    {
        var (sitting, dice, door) = (new Sitting(), new Random(number), Door.All[number % Door.All.Count]);
        sitting.LearnToPlay();
        Fortune.GivePast(ItemManager.instance, dice);
        foreach (var (pause, isByKeys) in Pauses.SelectMany(static pause => new[] { (pause, false), (pause, true) }))
        {
            sitting.GoHome();
            foreach (var (currency, amount) in Savings)
            {
                ItemManager.instance.AddItem(currency, amount - ItemManager.instance.GetItem(currency).Count);
            }
            sitting.Play(new ScriptedPlayer(string.Join("; wait 0.6; ", door.Way.Select(next => next.Press))), SecondsOfAWalk);
            sitting.Play(new Bystander(), 1);
            Tapper tapper = isByKeys ? new EnterKey(pause) : new Finger(pause, ChooseSpot(dice));
            Variant = $"{door.To}, {tapper.Place} each {pause} s";
            sitting.Play(tapper, MathF.Max(SecondsAtASpot, LeastTaps * pause));
        }
        sitting.GoHome();
    }

    /// <summary>Most often where something can be pressed, and of that the way on.</summary>
    private static Vector2 ChooseSpot(Random dice)
    {
        var buttons = PointerRouter.Pressable();
        var waysOn = buttons.FindAll(static button => button.Toll is Toll.On or Toll.Gift);
        return (waysOn.Count > 0 && dice.Next(3) == 0 ? waysOn : buttons) is { Count: > 0 } choice && dice.Next(4) > 0
            ? PointerRouter.PressPoint(choice[dice.Next(choice.Count)])!.Value
            : Canvas.Area.At(new(dice.NextSingle(), dice.NextSingle()));
    }

    private sealed class Bystander : Autoplayer
    {
        protected override void Decide() { }
    }

    private sealed class Finger(float pause, Vector2 spot) : Tapper(pause)
    {
        public override string Place => $"at {spot}";

        protected override Button? Target => HitTest.HandlerOf<IClickHandler>(HitTest.At(spot)) as Button;

        protected override void Press() => Tap(Canvas.ToScreen(spot));
    }

    private sealed class EnterKey(float pause) : Tapper(pause)
    {
        public override string Place => "by Enter";

        protected override Button? Target => Readiness.Aim;

        protected override void Press() => Input.FeedKeyStroke(Key.Enter);
    }

    private abstract class Tapper(float pause) : Autoplayer
    {
        private readonly int[] owned = new int[Savings.Length];
        private (Button? Button, Toll Toll, string Purpose)? meant;
        private (Button? Button, Toll Toll, string Purpose) latest;
        private float next;

        /// <summary>When something was bought last, and on which screen. Behind another one its price is new.</summary>
        private (float At, string? Screen) paid = (float.MinValue, null);

        private bool wasFilm;
        private bool wasRun;

        /// <summary>Since when a press would begin a run.</summary>
        private float runCame = float.MinValue;

        /// <summary>A press that leads to a run reached one that was in sight for long enough.</summary>
        private bool hasSeenRun;

        public abstract string Place { get; }

        /// <summary>What a press would reach.</summary>
        protected abstract Button? Target { get; }

        /// <summary>The latest press was a calm one on a card that asks for a price.</summary>
        private bool hasAnswered;

        private bool IsMeantToPay => hasAnswered || (Clock.RealTime - paid.At > SecondsToEnjoy
            && (latest == meant || (meant?.Toll == Toll.Price && latest.Button == meant?.Button)));

        private static string? Screen => UIManager.instance.GetTopPanel()?.Name;

        private string Story => $"meant was {NameOf(meant ?? default)}. {Watchdog.Situation}";

        protected abstract void Press();

        protected override void Decide()
        {
            var isPaying = false;
            for (var i = 0; i < owned.Length; i++)
            {
                var count = ItemManager.instance.GetItem(Savings[i].Currency).Count;
                Assert.True(count >= owned[i] || IsMeantToPay, $"{owned[i] - count} of {Savings[i].Currency} went by {NameOf(latest)}, {Story}");
                isPaying |= count < owned[i];
                owned[i] = count;
            }
            if (isPaying)
            {
                paid = (Clock.RealTime, Screen);
            }
            else if (paid.Screen != Screen && paid.Screen is not null)
            {
                paid.At = float.MaxValue;
            }
            var isFilm = UIManager.instance.GetPanel(VideoCard.c_name) is { Active: true };
            Assert.True(!isFilm || wasFilm || latest == meant, $"A video began by {NameOf(latest)}, {Story}");
            wasFilm = isFilm;

            Assert.True(!Master.IsGameRun || wasRun || hasSeenRun, $"A run began by {NameOf(latest)}, {Story}");
            hasSeenRun &= !Master.IsGameRun;
            wasRun = Master.IsGameRun;
            runCame = Target is { Toll: Toll.Run } ? runCame : Clock.RealTime;

            if (Clock.RealTime >= next)
            {
                // The first Enter shows where the keys stand, and means what leads on.
                hasSeenRun |= Clock.RealTime - runCame > SecondsToSee || (next == 0 && Target is null);
                next = Clock.RealTime + pause;
                latest = Target is { } button ? (button, button.Toll, button.Purpose) : default;
                meant ??= latest;
                hasAnswered = pause >= CalmPause && Target is { IsAnswer: true };
                Press();
            }
        }

        private static string NameOf((Button? Button, Toll Toll, string Purpose) thing) =>
            thing.Button is { Exists: true } button ? $"{button.Owner.Path} ({thing.Toll} {thing.Purpose})" : "nothing";
    }
}
