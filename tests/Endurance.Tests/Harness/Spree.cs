namespace Tumbleway.Endurance.Tests;

/// <summary>
/// The monkey on the loose. Every other time it is first taken to where it seldom gets by itself: behind a door of the menus, or
/// to the end of a race, duel or level.
/// </summary>
public sealed class Spree(int seed)
{
    private const float SecondsOfASpell = 45;
    private const float SecondsOfAWalk = 12;
    private const float SecondsOfAGame = 150;

    /// <summary>The slowest loses every duel.</summary>
    private static readonly float[] ReactionTimes = [0.3f, 0.6f, 5];

    private static readonly string[] Games =
    [
        "press Play; wait 0.5; press Race; wait 2; press Start",
        "press Play; wait 0.5; press Duels; wait 0.5; press Start",
        "press Map; wait 1; press Onward; wait 0.5; press Start",
        "press Map; wait 1; press Duel; wait 0.5; press Start; wait 0.5; press Start",
        "press Map; wait 1; press Echo; wait 0.5; press Start",
        "press Map; wait 1; press Arena; wait 0.5; press Join; wait 0.5; press Fight",
        "press Map; wait 1; press Arena; wait 0.5; press Fight",
    ];

    private static readonly string[] Results =
    [
        UIGameOver.c_name, UIGameResult.c_name, PKGameOver.c_name, GameOverTurnBased.c_name,
        UITurnBasedVSWin.c_name, UITurnBasedVSFailure.c_name,
    ];

    private readonly Random dice = new(seed);
    private readonly Monkey monkey = new(seed);

    /// <summary>Where a long spree leads sooner or later.</summary>
    public static IEnumerable<string> Places => Door.All.Select(door => door.To).Concat(Results).Distinct();

    /// <summary>The result of a game is open.</summary>
    public static bool IsOver => Results.Contains(UIManager.instance.GetTopPanel()?.TemplateName);

    public static void PlayToTheEnd(Sitting sitting, Bot bot)
    {
        for (var end = Clock.RealTime + SecondsOfAGame; Clock.RealTime < end && !IsOver && !Sitting.IsInHub;)
        {
            sitting.Play(bot, 1);
        }
    }

    /// <summary>Goes through some of the doors, so that a few players together leave none out.</summary>
    public static void LookRound(Sitting sitting, int player, int players)
    {
        for (var door = player; door < Door.All.Count; door += players)
        {
            sitting.GoHome();
            GoThrough(Door.All[door], sitting);
        }
    }

    public void Play(Sitting sitting)
    {
        if (DataController.instance is { isForceTutorialEnd: true } && dice.Next(2) == 0)
        {
            sitting.GoHome();
            if (dice.Next(2) == 0)
            {
                GoThrough(Door.All[dice.Next(Door.All.Count)], sitting);
            }
            else
            {
                sitting.Play(new ScriptedPlayer(Games[dice.Next(Games.Length)]), SecondsOfAWalk);
                PlayToTheEnd(sitting, new Bot(new BotSettings(
                    Skill: dice.NextSingle(), ReactionTime: ReactionTimes[dice.Next(ReactionTimes.Length)])));
            }
        }
        sitting.Play(monkey, SecondsOfASpell);
    }

    private static void GoThrough(Door door, Sitting sitting) =>
        sitting.Play(new ScriptedPlayer(string.Join("; wait 0.6; ", door.Way.Select(next => next.Press))), SecondsOfAWalk);
}
