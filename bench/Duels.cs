namespace Tumbleway.Bench;

/// <summary>
/// Tells whether it matters what one presses in a duel: how often who presses anything, who is right half the time and who always is
/// win at once.
/// </summary>
public sealed class Duels(TextWriter output)
{
    private const int Seeds = 12;

    /// <summary>A child of six presses about so often.</summary>
    private const float SecondsBetweenPresses = 0.6f;

    private static readonly (string Who, float Skill)[] Players = [("anything", 0), ("half right", 0.5f), ("right", 1)];

    /// <summary>
    /// How far a child's hero and its thrower have come when it reaches each tier of the arena, some weeks after its first run.
    /// </summary>
    private static readonly (int Hero, int Thrower)[] GearByTier = [(1, 0), (2, 1), (5, 3), (6, 5), (8, 6)];

    public void Play(string[] numbers)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        foreach (var level in MissionLevels.Named(numbers).Where(static level => (LevelType)level.levelType == LevelType.TurnBased))
        {
            if (!GameHelper.isTurnBasedVS(level.levelID))
            {
                Compare($"{level.levelID}", level.levelID);
                continue;
            }
            for (var tier = 0; tier < GearByTier.Length; tier++)
            {
                Compare($"{level.levelID}, tier {tier}", level.levelID, tier);
            }
        }
    }

    /// <summary>
    /// Just come to that tier, with the bonuses of its wins and with what the child has bought meanwhile. The wins of the trials don't
    /// count.
    /// </summary>
    private static void ComeTo(int tier)
    {
        var (hero, thrower) = GearByTier[tier];
        var role = RoleManager.instance.getRoleAttr(RoleManager.FirstRoleId)!;
        TurnBasedData.s_progress = tier * TurnBasedData.s_levelMax;
        TurnBasedData.s_addHP = TurnBasedData.s_addAttack = TurnBasedData.s_progress / 2;
        ItemManager.instance.UpgradeItemTo(role.itemID, hero);
        if (thrower > 0)
        {
            ItemManager.instance.AddOnly(role.equpmentID);
            ItemManager.instance.UpgradeItemTo(role.equpmentID, thrower);
        }
    }

    private void Compare(string name, int level, int tier = 0) =>
        output.WriteLine($"{name,-12}  {string.Join("   ", Players.Select(player => $"{player.Who} {Tell(level, player.Skill, tier)}"))}");

    private static string Tell(int level, float skill, int tier)
    {
        var (wins, seconds) = (0, 0f);
        for (var seed = 1; seed <= Seeds; seed++)
        {
            var (hasFallen, time) = (false, 0f);
            ComeTo(tier);
            TurnBasedData.DrawRival();
            var outcome = new LevelTrial(() =>
            {
                World.Step();
                hasFallen |= GameRunTurnBased.instance.OrNull()?.m_objectResurrection.IsLive == true;
                time += TurnBasedStop.instance is null ? 0 : Clock.StepLength;
            }).Play(level, new BotSettings(skill, SecondsBetweenPresses), seed);
            wins += outcome is { IsWon: true } && !hasFallen ? 1 : 0;
            seconds += time / Seeds;
        }
        return $"{wins,2} of {Seeds} {seconds,3:0} s";
    }
}
