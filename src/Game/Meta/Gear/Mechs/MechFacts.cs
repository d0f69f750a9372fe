namespace Tumbleway.Game;

/// <summary>What a mech's ride is like at a level, told from its skill.</summary>
internal static class MechFacts
{
    /// <summary>For panels that show collectables of all kinds; null for anything but a mech.</summary>
    public static Func<int, IEnumerable<Benefit>>? Of(IPayData data) => data is MechConfig mech ? level => At(mech, level) : null;

    public static IEnumerable<Benefit> At(MechConfig mech, int level)
    {
        if (mech.Skill is { } skill)
        {
            yield return new("robot", "MechRideTime", Seconds(skill.getDurationByLevel(level)));
            yield return new("clock", "KeyCdTime", Seconds(skill.getCDTimeByLevel(level)));
        }
    }

    private static string Seconds(float seconds) => $"{seconds:0.#}{GameHelper.GetStrByKey("KeySecond")}";
}
