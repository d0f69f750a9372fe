namespace Tumbleway.Endurance.Tests;

/// <summary>
/// Somebody earns all that there is in an evening, takes nothing, and comes back on another day, to a game that was closed or left open.
/// What the calendar would take away is paid and shown, each gift still waits, and who is killed on the way gets the same.
/// </summary>
public sealed class LeftWaiting : ErrandTrial
{
    private const int ClubTier = 803;

    private static readonly int Kills = LongForm.Choose(brief: 1, full: 4);

    /// <summary>Over a night, over the end of a week and over a month.</summary>
    private static readonly (DateTime Evening, int Nights)[] Absences =
        [(new(2026, 3, 12, 20, 0, 0), 1), (new(2026, 3, 15, 20, 0, 0), 1), (new(2026, 3, 15, 20, 0, 0), 31)];

    private SettingsStore? start;

    /// <summary>Each gift once, after one of the absences.</summary>
    public static int Gifts => CutShort.Gifts.Length;

    public static int Count => Gifts * Absences.Length;

    private static bool IsLent => MechManage.isFreeUse(MechManage.instance.Example!.itemID) && HerosSkill.isTryUse;

    private static SkillV2 HerosSkill => SkillConfigManager.getSkill(DataController.instance.CurrentRole!.skillID)!;

    protected override void Endure(int number)
    {
        var (gift, (evening, nights), isLeftOpen) =
            (CutShort.Gifts[number % Gifts], Absences[(number + number / Gifts) % Absences.Length], number / 2 % 2 == 0);
        Variant = $"{gift.Name}, {nights} nights from {evening:d}, {(isLeftOpen ? "left open" : "closed")}";
        Now = evening.AddDays(-8);
        start ??= PlayFirst();

        Now = evening.AddHours(-gift.HoursLater);
        var diary = new Diary(start);
        Arrive(diary);
        gift.Ready?.Invoke();
        Now = evening;
        Arrive(diary);
        var won = EarnTheDay();
        var (before, owned) = (Owned(won), new Ledger(diary));
        diary.Begin();

        Sitting.PanelsSeen.Remove(UILeftPrizes.c_name);
        Now = evening.Date.AddDays(nights).AddHours(9);
        if (isLeftOpen)
        {
            new Sitting(isNew: false).Play(new ScriptedPlayer("wait 3; key Enter; wait 3"), float.MaxValue);
        }
        else
        {
            Arrive(diary);
        }
        Assert.Contains(UILeftPrizes.c_name, Sitting.PanelsSeen);
        var after = won.Zip(before, static (prize, count) => count + prize.Count).ToList();
        Assert.Equal(after, Owned(won));
        Assert.Empty(owned.ChangesTo(new Ledger(diary)).Less);
        Assert.True(IsLent, "What was lent and not used is gone.");

        var (dice, pages) = (new Random(number), diary.Pages);
        GoTo(gift);
        var untaken = new Ledger(diary);
        Press(gift);
        Assert.True(untaken.ChangesTo(new Ledger(diary)).More is not [], $"The gift is gone. {Watchdog.Situation}");

        for (var kill = 0; kill < Kills; kill++)
        {
            var page = dice.Next(pages + 1);
            var killed = diary.Until(page);
            for (var life = 0; life < 2; life++)
            {
                Arrive(killed);
                Assert.True(after.SequenceEqual(Owned(won)),
                    $"Killed after save {page} of {pages}, life {life}: {string.Join(' ', Owned(won))} for {string.Join(' ', after)}");
            }
        }
    }

    /// <summary>Reaches what ends with the day and a record whose show never comes, and borrows a mech and a skill.</summary>
    /// <returns>What all of it wins, each item once.</returns>
    private static List<Item> EarnTheDay()
    {
        var (items, goals, word) = (ItemManager.instance, DataController.instance.AchievementMgr!, WordTaskManger.instance);
        items.AddItem(ClubTier, VIPManager.isVip() ? 0 : 1);
        var tasks = goals.GetDailyList().FindAll(static task => !task.Got);
        tasks.ForEach(task => goals.UpdateAchieve(task.Type, task.TargetModel, task.TargetValue));
        word.UpdateTaskData([.. word.GetCurrentWordConfig()!.wordlist.Select(static _ => true)]);
        RecordPrize.Promise(int.MaxValue);
        MechManage.StartTrial(MechManage.instance.Example!);
        HerosSkill.isTryUse = true;
        return
        [
            .. tasks.Select(static task => task.Promised)
                .Concat(word.GetCurrentWordConfig()!.listItemReward)
                .Concat(VIPManager.instance.OwnedTiers.SelectMany(static tier => tier.getRewards()))
                .Append(items.CloneItem(RecordPrize.Promised!.Value.Id, RecordPrize.Promised.Value.Amount))
                .Select(Prizes.Worth)
                .GroupBy(static prize => prize.itemId)
                .Select(same => items.CloneItem(same.Key, same.Sum(static prize => prize.Count))),
        ];
    }

    private static List<int> Owned(List<Item> kinds) => kinds.ConvertAll(static kind => ItemManager.instance.GetItem(kind.itemId).Count);

    /// <summary>Remembers each saved change, so that a kill after any of them can be tried.</summary>
    private sealed class Diary : SettingsStore
    {
        private readonly List<(string Key, string? Value)[]> pages = [];
        private (string Key, string? Value)[] beginning = [];

        public Diary(SettingsStore copied)
        {
            Write([.. copied.Keys.Select(key => (key, copied.Find(key)))]);
            Begin();
        }

        private Diary((string Key, string? Value)[] entries) => Write(entries);

        public int Pages => pages.Count;

        public void Begin()
        {
            pages.Clear();
            beginning = [.. Keys.Select(key => (key, Find(key)))];
        }

        public Diary Until(int page)
        {
            var copy = new Diary(beginning);
            pages.Take(page).ToList().ForEach(copy.Write);
            return copy;
        }

        public override void Apply(SettingChanges changes)
        {
            base.Apply(changes);
            pages.Add([.. changes.Keys.Select(key => (key, Find(key)))]);
        }

        private void Write((string Key, string? Value)[] entries)
        {
            var changes = new SettingChanges();
            foreach (var (key, value) in entries)
            {
                if (value is null)
                {
                    changes.Remove(key);
                }
                else
                {
                    changes.Set(key, value);
                }
            }
            base.Apply(changes);
        }
    }
}
