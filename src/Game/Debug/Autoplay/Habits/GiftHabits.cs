namespace Tumbleway.Game;

/// <summary>Takes the day's gift.</summary>
public sealed class SignInHabit() : Habit(SevenDayRewardUI.c_name)
{
    public override string NextPress() => SevenDayRewardUI.IsDue ? "Collect" : "Close";
}

/// <summary>Watches the video for the week's next gift.</summary>
public sealed class DailyVideoHabit() : Habit(DailyAdRewardUI.c_name)
{
    public override string NextPress() =>
        DailyAdRewardUI.instance!.m_GetButton is { Interactable: true, Owner.IsActiveInWorld: true } ? "Watch" : "Close";
}

/// <summary>Watches the video for the day's large gift.</summary>
public sealed class SuperGiftHabit() : Habit(SuperGiftPanel.c_name)
{
    public override string NextPress() => SuperGiftPanel.instance!.Watch.Interactable ? "Watch" : "Close";
}

/// <summary>Watches the video for a surprise that came by itself.</summary>
public sealed class SurpriseHabit() : Habit(ADBoxUI.c_name)
{
    public override string NextPress() => ADBoxUI.instance!.Watch.Interactable ? "Watch" : "Close";
}

/// <summary>Watches the day's videos for more pieces.</summary>
public sealed class JigsawHabit() : Habit(LightPuzzleUI.c_name)
{
    public override string NextPress() =>
        LightPuzzleUI.instance!.m_videoBtn is { Interactable: true, Owner.IsActiveInWorld: true } ? "Watch" : "Close";
}

/// <summary>Only looks at the leaderboard, which pays by itself.</summary>
public sealed class RankHabit() : Habit(UIRank.c_name)
{
    public override string NextPress() => "Close";
}
