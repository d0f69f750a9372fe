namespace Tumbleway.Endurance.Tests;

/// <summary>The journal of a player who has run and shopped, with its bytes damaged or odd values in sound lines.</summary>
public sealed class DamagedSave : DamageTrial
{
    private const int PocketMoney = 30_000;
    private const float SecondsPlayed = 150;
    private const int MostOddValues = 6;

    private readonly byte[] sound;
    private SettingsJournal journal;

    public DamagedSave()
    {
        Settings.Store = journal = SettingsJournal.Open(Device.DataFolder);
        var sitting = new Sitting();
        Run(1);
        ItemManager.instance.AddItem(ItemID.Coin, PocketMoney);
        sitting.Play(new Bot(BotSettings.Child), SecondsPlayed);
        sitting.GoHome();
        journal.Dispose();
        sound = File.ReadAllBytes(JournalFile);
    }

    private static string JournalFile => Path.Combine(Device.DataFolder, SettingsJournal.FileName);

    public override void Dispose()
    {
        journal.Dispose();
        base.Dispose();
    }

    protected override string Damage(Vandal vandal)
    {
        var hasOddValues = vandal.Dice.Next(2) == 0;
        journal.Dispose();
        File.WriteAllBytes(JournalFile, hasOddValues ? sound : vandal.Damage(sound));
        Settings.Store = journal = SettingsJournal.Open(Device.DataFolder);
        for (var count = hasOddValues ? vandal.Dice.Next(MostOddValues) + 1 : 0; count > 0; count--)
        {
            vandal.Misedit(journal);
        }
        return SettingsJournal.FileName;
    }

    protected override void UseTheFile() => BrowseTheHub();
}
