namespace Tumbleway.Testing;

/// <summary>Tests that can go on for long have two sizes; <c>./test --long</c> asks for the full one.</summary>
public static class LongForm
{
    public static bool IsOn { get; } = Environment.GetEnvironmentVariable("TUMBLEWAY_LONG_TESTS") == "1";

    public static int Choose(int brief, int full) => IsOn ? full : brief;
}
