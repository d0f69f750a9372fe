using System.Runtime.CompilerServices;

namespace Tumbleway.Game.Tests;

/// <summary>
/// One encounter with each kind of opponent, always with the same dice, writes down what happens: who acts, on which side or lane, how
/// fast, and what the bar shows. It must be as in the text that is kept in "Recorded". A change that is meant is written there anew
/// when the tests run with TUMBLEWAY_RECORD=1; look at the difference before you keep it.
/// </summary>
public sealed class RecordedFightTests : RunTest
{
    private readonly FightRecord record = new();

    /// <summary>How full it is, in quarters.</summary>
    private static string Bar =>
        GameRunBossUI.instance?.m_sliderBoss is { Owner.Active: true } bar ? $"{MathF.Ceiling(bar.Value / bar.Max * 4)}/4" : "gone";

    [Fact]
    public void RacersKeepTheirPlaces()
    {
        Assert.True(GameSetup.StartLevel(3));
        while (!Master.IsGameRun)
        {
            UISpeak.instance.OrNull()?.OnClickNextStep();
            Step();
        }
        var racer = CharacterManager.Instance!.characters.OfType<NPCControl>().OrderBy(one => one.rewardId).First();
        foreach (var lead in (float[])[-15, -6, 2, 9, 22])
        {
            racer.Owner.Position = racer.Owner.Position with { Z = Hero.Owner.Position.Z + lead };
            racer.BuffProps.SetBuffProp();
            racer.Pace.updateSpeed();
            var pace = racer.currentSpeed - Hero.currentSpeed;
            record.Note($"a racer {lead:0} m ahead is {(pace > 0.5f ? "faster" : pace < -0.5f ? "slower" : "as fast")}");
        }
        record.Compare(nameof(RacersKeepTheirPlaces));
    }

    [Fact]
    public void BigSnoozeAndHisBar() => Fight(8, seconds: 45, () =>
    {
        if (BossControl.instance.OrNull() is not { } boss)
        {
            return;
        }
        record.Watch(boss, $"stage {boss.bossStageIndex}, {(boss.IsAlive ? boss.anim.Current?.Name : "beaten")}, bar {Bar}, "
            + $"{(Hero.Owner.LeadOf(boss.Owner.Position) > 0 ? "ahead" : "behind")}");
        if (boss.IsFighting && boss.bossAIEnable && record.IsTime(everySteps: 30))
        {
            boss.OnHurt(300);
        }
        World.All<ThrowItemFlyToPlayer>().ForEach(
            thing => record.Watch(thing, thing.IsAlive ? $"{thing.Owner.TemplateName} flies" : "it bursts"));
    });

    [Fact]
    public void MumbleStrikesFromBehindTheCart() => Fight(40, seconds: 100, () =>
    {
        if (BossControl.instance.OrNull() is { IsFighting: true } boss)
        {
            record.Watch(boss, $"stage {boss.bossStageIndex}, {boss.anim.Current?.Name}, {(Hero.Owner.LeadOf(boss.Owner.Position) > 0 ? "ahead" : "behind")}");
            if (boss.bossAIEnable && record.IsTime(everySteps: 60))
            {
                boss.OnHurt(300);
            }
        }
    });

    [Fact]
    public void CaptainClatter() => Fight(24, seconds: 60, () =>
    {
        if (BossManager.instance?.activeBoss.OrNull()?.Get<BossCtrl>() is not { } boat)
        {
            return;
        }
        var captain = boat.robot.Require<RobotBossCtrl>();
        record.Watch(boat, $"{boat.state}, {captain.Health} left");
        var green = captain.Thrown.FirstOrDefault(static sailor => sailor.isBomb && sailor.IsOnItsWay);
        foreach (var sailor in captain.Thrown)
        {
            record.Watch(sailor, sailor.IsOnItsWay ? $"{sailor.Owner.TemplateName} comes" : $"{sailor.Owner.TemplateName} flies back");
        }
        if (green is not null && green.Owner.Position.Y < 1)
        {
            (Hero.character.trackId, Hero.Owner.Position) = (green.trackID, Hero.Owner.Position with { X = green.Owner.Position.X });
        }
    });

    [Fact]
    public void ADuelAndAChest()
    {
        var strikes = 0;
        Fight(503, seconds: 80, () =>
        {
            if (EnemyTurnBased.instance.OrNull() is not { } opponent)
            {
                return;
            }
            record.Watch(opponent,
                $"{opponent.Owner.TemplateName} has {opponent.HPShare * 100:0} %, {opponent.Figure.Body.LocalScale.X * 100:0} % of its size"
                + (opponent.IsAlive ? opponent.IsThrowing ? ", throws" : opponent.IsDizzy ? ", dizzy" : "" : ", beaten"));
            if (opponent.IsAlive && record.IsTime(everySteps: 75))
            {
                TurnBasedStop.instance!.Strike(strikes++ % DuelSkill.All.Count);
            }
        });
    }

    [Fact]
    public void EchoThrowsWhereHeMeansTo()
    {
        PlayerUtils.Save("plebTutorial", false);
        Fight(600, seconds: 60, () =>
        {
            if (PlebManager.Instance?.Current is not { } echo)
            {
                return;
            }
            record.Watch(echo, $"stage {echo.m_stateLast}, {echo.m_HP} points");
            foreach (var thing in echo.Throws.Thrown)
            {
                if (!record.Knows(thing))
                {
                    var lane = (int)MathF.Round(thing.Landing.X / Hero.roadWidth);
                    record.Watch(thing, $"{thing.Owner.TemplateName} for lane {lane}, the hero is on {Hero.character.trackId}");
                }
            }
            if (record.IsTime(everySteps: 240))
            {
                echo.OnHurt(10);
            }
        });
    }

    private void Fight(int level, float seconds, Action look, [CallerMemberName] string fight = "")
    {
        Assert.True(GameSetup.StartLevel(level));
        for (var end = Clock.RealTime + seconds; Clock.RealTime < end && LevelModelManager.Instance is not { isComplete: true };)
        {
            UISpeak.instance.OrNull()?.OnClickNextStep();
            if (Master.IsGameRun)
            {
                Hero.character.healthy.HealthyValue = 3;
                look();
            }
            Step();
        }
        record.Note(LevelModelManager.Instance is { isComplete: true } ? "won" : "still running");
        record.Compare(fight);
    }
}
