namespace Tumbleway.Game;

/// <summary>Stand-in: what follows the end of a mission level. So far that is the screen of an endless run.</summary>
public static class LevelEnding
{
    /// <summary>The level that ended last.</summary>
    public static LevelOutcome? Latest { get; private set; }

    public static void Show(LevelOutcome outcome)
    {
        Latest = outcome;
        if (GameHelper.isFromLoading)
        {
            GameRunUI.Hide();
            UIGameOver.Show();
        }
    }
}
