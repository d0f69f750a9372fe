namespace Tumbleway.Game;

/// <summary>Stand-in: the tables of prizes on the road. Without them there are none.</summary>
public static class PrizeTables
{
    private const string NoPrize = "-1,0";

    public static Func<bool, string> getRedIntervalWithClear { get; set; } = static _ => NoPrize;

    public static Func<bool, string> getCallsInterValWithClear { get; set; } = static _ => NoPrize;
}
