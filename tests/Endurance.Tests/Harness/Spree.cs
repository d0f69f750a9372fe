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

    private readonly Random dice = new(seed);
    private readonly Monkey monkey = new(seed);

    private static bool IsOver => UIManager.instance.GetTopPanel()?.TemplateName is UIGameOver.c_name or UIGameResult.c_name
        or PKGameOver.c_name or GameOverTurnBased.c_name or UITurnBasedVSWin.c_name or UITurnBasedVSFailure.c_name;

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
                PlayToItsEnd(Games[dice.Next(Games.Length)], sitting);
            }
        }
        sitting.Play(monkey, SecondsOfASpell);
    }

    private static void GoThrough(Door door, Sitting sitting) =>
        sitting.Play(new ScriptedPlayer(string.Join("; wait 0.6; ", door.Way.Select(next => next.Press))), SecondsOfAWalk);

    private void PlayToItsEnd(string wayThere, Sitting sitting)
    {
        sitting.Play(new ScriptedPlayer(wayThere), SecondsOfAWalk);
        var bot = new Bot(new BotSettings(Skill: dice.NextSingle(), ReactionTime: 0.5f));
        for (var end = Clock.RealTime + SecondsOfAGame; Clock.RealTime < end && !IsOver && !Sitting.IsInHub;)
        {
            sitting.Play(bot, 1);
        }
    }
}
