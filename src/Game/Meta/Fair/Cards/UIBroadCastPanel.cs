/*
 * Draws lines of news at random intervals and sends them across one at a time. Step counts down
 * and puts a drawn line in a queue, then starts the next one once the label is inactive. The end
 * of the passage switches the label off, which frees it for the next.
 */
namespace Tumbleway.Game;

/// <summary>A line of news that passes over the cards, while the stall tells any.</summary>
public sealed class UIBroadCastPanel : Component
{
    public Label Line = null!;

    /// <summary>The line's way across.</summary>
    public LTAnimation Passing = null!;

    /// <summary>Seconds to the next line.</summary>
    private float BroadCastDaoJiShi;

    /// <summary>
    /// Holds lines drawn while another is still passing, since the countdown doesn't wait for it.
    /// </summary>
    private readonly Queue<string> broadcastInfos = [];

    private static UIGuessManager Manager => UIGuessManager.instance;

    protected override void Created() => Passing.callback += (_, intro, finish) =>
    {
        if (intro && finish)
        {
            OnPlayEnd();
        }
    };

    protected override void Activated()
    {
        Line.Owner.Active = false;
        BroadCastDaoJiShi = Chance.Range(0, Manager.BroadCast_MaxTime);
    }

    protected override void Step()
    {
        if (!Manager.isUseBroadCast || Manager.gBroadCastConfigList.Count == 0)
        {
            return;
        }
        BroadCastDaoJiShi -= Clock.StepLength;
        if (BroadCastDaoJiShi <= 0)
        {
            var lines = Manager.gBroadCastConfigList;
            // Lines are drawn by their chance; a negative index from the draw becomes 0, the first
            // line.
            broadcastInfos.Enqueue(lines[Math.Max(0, Chance.WeightedIndex(lines, line => line.chance))].desc);
            BroadCastDaoJiShi = Chance.Range(1, Manager.BroadCast_MaxTime);
        }
        if (!Line.Owner.Active && broadcastInfos.TryDequeue(out var next))
        {
            Line.Text = next;
            Passing.startIntro(force: true);
        }
    }

    private void OnPlayEnd() => Line.Owner.Active = false;
}
