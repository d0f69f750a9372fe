namespace Tumbleway.Game;

/// <summary>Chooses a bot's next move in a run: the lane with the least trouble and the most to take, a jump or a roll.</summary>
public sealed class Steering(BotSettings settings)
{
    // Seconds before the hero gets there.
    private const float Horizon = 1.5f;
    private const float JumpLead = 0.3f;
    private const float RollLead = 0.35f;
    private const float ChangeTime = 0.3f;

    private const float BlockCost = 100;
    private const float MoveCost = 1.5f;
    private const float LetterWorth = 5;
    private const float ChangeCost = 0.6f;

    // A goal is seen from further away, and is worth a detour.
    private const float GoalHorizon = 3;
    private const float GoalWorth = 12;

    /// <summary>So long a tired player looks away at a time.</summary>
    private const float DreamSeconds = 2;

    private readonly RoadView view = new();
    private float speed;
    private float nextChange;

    private bool IsDreaming => Scatter(MathF.Floor(DynamicData.RunTime / DreamSeconds)) >= settings.AttentionAfter(DynamicData.RunTime);

    public Key? Decide(PlayerControl hero)
    {
        if (IsDreaming)
        {
            return null;
        }
        view.Look(hero);
        speed = MathF.Max(hero.GetCurrentSpeed(), 5);
        return Dodge(hero.character) ?? ChangeLane(hero.character.trackId);
    }

    private Key? Dodge(Character hero)
    {
        foreach (var thing in view.Things)
        {
            if (thing.Near < 0 || !thing.IsIn(hero.trackId) || !Notices(thing))
            {
                continue;
            }
            if (thing.Sight == Sight.Jump && thing.Near < speed * JumpLead && !hero.IsJump)
            {
                return Key.Up;
            }
            if (thing.Sight == Sight.Roll && thing.Near < speed * RollLead && !(hero.isRoll && hero.rollTime > RollLead))
            {
                return Key.Down;
            }
        }
        return null;
    }

    private Key? ChangeLane(int lane)
    {
        if (Clock.Time < nextChange)
        {
            return null;
        }
        var (best, lowest) = (lane, Trouble(lane));
        for (var other = -1; other <= 1; other++)
        {
            var trouble = Trouble(other) + ChangeCost * Math.Abs(other - lane);
            if (trouble < lowest && CanEnter(lane + Math.Sign(other - lane)))
            {
                (best, lowest) = (other, trouble);
            }
        }
        if (best == lane)
        {
            return null;
        }
        nextChange = Clock.Time + settings.ReactionTime;
        return best < lane ? Key.Left : Key.Right;
    }

    private float Trouble(int lane)
    {
        var trouble = 0f;
        foreach (var thing in view.Things)
        {
            var urgency = 1 - MathF.Max(0, thing.Near) / (speed * (thing.Sight == Sight.Goal ? GoalHorizon : Horizon));
            if (urgency <= 0 || !thing.IsIn(lane) || !Notices(thing))
            {
                continue;
            }
            switch (thing.Sight)
            {
                case Sight.Block or Sight.Wall:
                    return trouble + BlockCost * urgency;
                case Sight.Ramp:
                    return trouble - MoveCost;
                case Sight.Goal:
                    trouble -= GoalWorth * urgency;
                    break;
                default:
                    trouble += urgency * (thing.Sight == Sight.Prize ? -WorthOf(thing) : MoveCost);
                    break;
            }
        }
        return trouble;
    }

    /// <summary>In coins. Who is curious wants the word of the day.</summary>
    private float WorthOf(Seen prize) =>
        settings.IsCurious && prize.Shape.Owner.Get<PickupSpawn>() is { Id: PickupId.Letter } ? LetterWorth : 1;

    private bool CanEnter(int lane)
    {
        foreach (var thing in view.Things)
        {
            var room = thing.Sight == Sight.Ramp
                ? 0.1f
                : ChangeTime + (thing.Sight is Sight.Block or Sight.Wall ? settings.ReactionTime : 0);
            if (thing.Sight is not (Sight.Prize or Sight.Goal) && thing.IsIn(lane) && thing.Near < speed * room)
            {
                return false;
            }
            if (thing.Sight == Sight.Ramp && thing.IsIn(lane))
            {
                break;
            }
        }
        return true;
    }

    /// <summary>
    /// Nobody overlooks a coin or a goal that lies there. For the rest it is drawn from the thing's place, so that what was overlooked stays
    /// overlooked.
    /// </summary>
    private bool Notices(Seen thing) =>
        (thing.Sight is Sight.Prize or Sight.Goal && thing.Sailor is null) || Draw(thing.Place) < settings.Skill;

    private float Draw(Vector3 place) =>
        Scatter(MathF.Round(place.Z / 4), MathF.Round(place.X / 4));

    /// <summary>Numbers that follow each other lie anywhere between 0 and 1, and yet are the same each time.</summary>
    private float Scatter(float first, float second = 0) => Maths.Repeat(first * 0.618034f + second * 0.414214f + settings.Mood, 1);
}
