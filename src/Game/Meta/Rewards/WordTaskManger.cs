namespace Tumbleway.Game;

/// <summary>The word whose letters a player collects on the road. There is none yet.</summary>
public sealed class WordTaskManger
{
    public static WordTaskManger? instance { get; set; }

    public IReadOnlyList<string> GetCurrentWordConfig() => [];
}
