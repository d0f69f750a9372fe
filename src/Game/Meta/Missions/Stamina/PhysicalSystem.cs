using System.Globalization;

namespace Tumbleway.Game;

/// <summary>
/// Stamina: each point comes back after five minutes, up to a hundred. Who has bought it for good, or is in the club, has no end of it.
/// </summary>
public sealed class PhysicalSystem
{
    private const int Recover_Interval = 300;
    private const int Physical_Limit = 100;
    private const string Save_Remain = "Physical_RemainTime";
    private const string Save_LastChange = "Physical_LastChangeTime";
    private const string Permanent_Physical = "Physucal_isPermanent";

    /// <summary>Its counter on the map.</summary>
    private const string Sight = "MapStamina";

    /// <summary>Seconds to the next point, counted from <see cref="Last_Change_Time"/>.</summary>
    private int remainTime = Recover_Interval;

    private DateTime Last_Change_Time;
    private bool isPermanentPhysical;

    public static PhysicalSystem instance { get; } = new();

    public bool isPermanent => VIPManager.isVip() || isPermanentPhysical;

    /// <summary>The player has met it, so that levels tell what they take.</summary>
    public bool IsKnown => Unfolding.Has(Sight) || !Has(Physical_Limit / 2);

    private static Item physicalPoint => ItemManager.instance.GetItem(ItemID.Physical);

    /// <summary>In whole seconds.</summary>
    private static DateTime Now => Clock.Now.AddTicks(-(Clock.Now.Ticks % TimeSpan.TicksPerSecond));

    /// <summary>Takes up what was saved. A new player begins with all of it, and so does one whose clock can't be read.</summary>
    public void Read()
    {
        isPermanentPhysical = PlayerUtils.HasKey(Permanent_Physical) && (PlayerUtils.GetBool(Permanent_Physical) || VIPManager.isVip());
        if (isPermanentPhysical)
        {
            return;
        }

        var saved = PlayerUtils.GetString(Save_LastChange);
        if (long.TryParse(saved, CultureInfo.InvariantCulture, out var ticks) && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks)
        {
            (remainTime, Last_Change_Time) = (Math.Clamp(PlayerUtils.GetInt(Save_Remain), 0, Recover_Interval), new DateTime(ticks));
            changeThePhysicalMessage();
        }
        else
        {
            using var together = Settings.Together();
            physicalFull();
            Save();
        }
    }

    public int getPhysicalPoint()
    {
        changeThePhysicalMessage();
        return physicalPoint.Count;
    }

    /// <summary>Seconds to the next point.</summary>
    public int getPhysicalRecoverRemainTime()
    {
        changeThePhysicalMessage();
        return remainTime;
    }

    public int getPhysicalLimit() => Physical_Limit;

    /// <summary>There is enough for what takes so much.</summary>
    public bool Has(int value) => isPermanent || getPhysicalPoint() >= value;

    /// <summary>Tells on a level's button what that takes, if it takes any.</summary>
    public void ShowCost(Label pill, int cost)
    {
        pill.SetNumber(cost);
        pill.Owner.Active = IsKnown && cost > 0 && !isPermanent;
    }

    /// <summary>Says what that means, the first time that the player sees it.</summary>
    public static void ExplainCost(Label pill)
    {
        if (pill.Owner.IsActiveInWorld && Unfolding.TakeWordsOf(Sight) is { } words)
        {
            UIManager.instance.Tips.ShowNews(words, "stamina");
        }
    }

    /// <summary>"4:59".</summary>
    public string TimeToNextPoint => TimeUntil(getPhysicalPoint() + 1);

    /// <summary>The time until so much has come back.</summary>
    /// <param name="value">More than there is.</param>
    public string TimeUntil(int value)
    {
        var seconds = getPhysicalRecoverRemainTime() + (value - physicalPoint.Count - 1) * Recover_Interval;
        return $"{seconds / 60}:{seconds % 60:d2}";
    }

    public bool costPhysicalPoint(int value)
    {
        if (isPermanent)
        {
            return true;
        }

        using var together = Settings.Together();
        changeThePhysicalMessage();
        if (!ItemManager.instance.UseItem(ItemID.Physical, value))
        {
            return false;
        }
        Save();
        return true;
    }

    public void addPhysicalNumber(int value)
    {
        using var together = Settings.Together();
        ItemManager.instance.AddItem(ItemID.Physical, value);
        changeThePhysicalMessage();
    }

    /// <summary>Gives back what a lost level has cost.</summary>
    public void returnPhysicalForFailed(int value)
    {
        if (!isPermanentPhysical)
        {
            addPhysicalNumber(value);
        }
    }

    /// <returns>False, with nothing added, for a player who needs none.</returns>
    public bool buyPhysicalByPoint(int value)
    {
        if (isPermanent)
        {
            return false;
        }
        addPhysicalNumber(value);
        return true;
    }

    public bool buyPermanent()
    {
        if (isPermanent)
        {
            return false;
        }

        using var together = Settings.Together();
        isPermanentPhysical = true;
        physicalFull();
        Save();
        return true;
    }

    private void physicalFull()
    {
        SetPoints(Physical_Limit);
        (remainTime, Last_Change_Time) = (Recover_Interval, Now);
    }

    private void Save()
    {
        PlayerUtils.Save(Save_Remain, remainTime);
        PlayerUtils.Save(Save_LastChange, Last_Change_Time.Ticks.ToString(CultureInfo.InvariantCulture));
        PlayerUtils.Save(Permanent_Physical, isPermanent);
    }

    /// <summary>Gives what has come back since the last time. A clock that was set back gives nothing and takes nothing.</summary>
    private void changeThePhysicalMessage()
    {
        if (isPermanent)
        {
            if (physicalPoint.Count < Physical_Limit)
            {
                SetPoints(Physical_Limit);
            }
            return;
        }

        var now = Now;
        var elapsed = (now - Last_Change_Time).TotalSeconds;
        Last_Change_Time = now;
        if (physicalPoint.Count >= Physical_Limit)
        {
            remainTime = Recover_Interval;
        }
        if (elapsed >= 0 && elapsed < remainTime)
        {
            remainTime -= (int)elapsed;
        }
        else if (elapsed >= 0)
        {
            using var together = Settings.Together();
            var (points, rest) = Math.DivRem((long)elapsed - remainTime, Recover_Interval);
            remainTime = Recover_Interval - (int)rest;
            // What was bought stays: only what comes back by itself stops at the limit.
            SetPoints((int)Math.Max(physicalPoint.Count, Math.Min(physicalPoint.Count + points + 1, Physical_Limit)));
            if (physicalPoint.Count >= Physical_Limit)
            {
                remainTime = Recover_Interval;
            }
            Save();
        }
        else
        {
            Save();
        }
    }

    private static void SetPoints(int count)
    {
        if (physicalPoint.Count != count)
        {
            ItemManager.instance.AddItem(ItemID.Physical, count - physicalPoint.Count);
        }
    }
}
