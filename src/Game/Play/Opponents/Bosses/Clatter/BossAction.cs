using System.Globalization;

namespace Tumbleway.Game;

/// <summary>A round of the captain's taps: so many attacks, at such a distance, and the seconds that he needs to recover.</summary>
public sealed record BossAction(int attackNum, float attackCD, float recoverTime)
{
    /// <param name="text">The three numbers, such as "3_3_3".</param>
    public static BossAction Parse(string text)
    {
        var numbers = text.Split('_').Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        return new((int)numbers[0], numbers[1], numbers[2]);
    }
}
