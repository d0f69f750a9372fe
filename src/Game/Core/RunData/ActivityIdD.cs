namespace Tumbleway.Game;

/// <summary>The seasonal activities, as the slot <see cref="G_DataType.Activity_ID"/> holds them.</summary>
public static class ActivityIdD
{
    public const int Normal = 0;
    public const int Activity_Wanshengji = 1;
    public const int Activity_Christmas = 2;

    public static int Of(DateTime day) => (day.Month, day.Day) switch
    {
        (10, 31) or (11, <= 6) => Activity_Wanshengji,
        (12, >= 19) => Activity_Christmas,
        _ => Normal,
    };
}
