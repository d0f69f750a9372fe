namespace Tumbleway.Game.Tests;

public class MischiefTests : HubTest
{
    private const int Ticket = 2007;

    private static bool IsAtTheFair => new[] { LuckWheelUI.c_name, UIBigWheelMainPanel.Name, UIGuessMainPanel.Name, "GuessBeginPanel" }
        .Any(name => UIManager.instance.GetPanel(name) is { IsActiveInWorld: true });

    private static int Tickets => ItemManager.instance.GetItem(Ticket).Count;

    /// <summary>After any presses at any moment the player can still leave, and nothing was paid twice.</summary>
    [Theory]
    [InlineData("press Gifts; wait 0.5; press LuckWheel; wait 1")]
    [InlineData("key Escape; wait 1.5; press StarWheel; wait 1")]
    [InlineData("key Escape; wait 1.5; press Cards; wait 2")]
    public void AMonkeyLeavesNoStallStuck(string way)
    {
        for (var seed = 1; seed <= 8; seed++)
        {
            Restart();
            OpenHub();
            Give(ItemID.Coin, 5000);
            ItemManager.instance.AddItem(Ticket, 20);
            var tickets = Tickets;
            Play(way);
            var monkey = new Monkey(seed);
            for (var step = 0; step < 40 * Clock.StepsPerSecond && IsAtTheFair; step++)
            {
                monkey.Step();
                Step();
            }

            for (var press = 0; press < 40 && IsAtTheFair; press++)
            {
                Play("key Escape; wait 0.5");
            }
            Assert.False(IsAtTheFair, $"seed {seed} is stuck on {TopPanel}");
            Assert.InRange(Tickets, 0, tickets + LuckWheelManager.LuckWheelTimeLimit);
        }
    }
}
