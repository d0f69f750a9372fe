namespace Tumbleway.Game;

/// <summary>Stand-in: the word whose letters a player collects on the road. There is none yet.</summary>
public sealed class WordTaskManger
{
    public static WordTaskManger instance { get; } = new();

    public void initData() { }

    public IReadOnlyList<string> GetCurrentWordConfig() => [];
}
