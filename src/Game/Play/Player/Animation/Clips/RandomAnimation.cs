namespace Tumbleway.Game;

/// <summary>Plays clips in a drawn order, each as often as its weight says.</summary>
public sealed class RandomAnimation : Component
{
    public List<string> anims = [];
    public List<int> p = [];

    /// <summary>A source of its own: scenery must not change what the run draws.</summary>
    private static readonly Random Draws = new(2);

    private ClipPlayer? ani;
    private float upTime;

    public string curAnim { get; private set; } = "";
    public int totalP => p.Aggregate(0, static (sum, weight) => sum + weight);

    /// <summary>The first for a draw that falls on a boundary.</summary>
    public int GetNextAnimId()
    {
        if (p.Count == 0)
        {
            return 0;
        }
        var drawn = Draws.Next(100) * 0.01f * totalP;
        for (var (i, sum) = (0, 0); i < p.Count; sum += p[i++])
        {
            if (sum < drawn && drawn < sum + p[i])
            {
                return i;
            }
        }
        return 0;
    }

    protected override void Started()
    {
        ani = Owner.GetInChildren<ClipPlayer>();
        curAnim = anims.ElementAtOrDefault(GetNextAnimId()) ?? "";
        ani?.Play(curAnim);
    }

    protected override void Step()
    {
        if (ani?[curAnim] is { } state && (upTime += Clock.Delta) > state.Length)
        {
            upTime = 0;
            curAnim = anims.ElementAtOrDefault(GetNextAnimId()) ?? "";
            ani.Queue(curAnim);
        }
    }
}
