namespace Tumbleway.Endurance.Tests;

/// <summary>
/// The profile that a rich monkey of <see cref="LongPlay"/> had after two hours. Half of the variants damage its bytes, which the game
/// notices and mends. The others make one saved value odd, each value in its turn, and whatever else the player owned is still there.
/// </summary>
public sealed class DamagedSave : DamageTrial
{
    /// <summary>Spreads a few variants over the whole profile.</summary>
    private const int Stride = 97;

    private readonly byte[] sound;
    private readonly string owned;
    private SettingsJournal journal;
    private string? oddName;

    private static string JournalFile => Path.Combine(Device.DataFolder, SettingsJournal.FileName);

    public DamagedSave()
    {
        File.Copy(Path.Combine(AppContext.BaseDirectory, "Fixtures", "Rich.journal"), JournalFile);
        journal = SettingsJournal.Open(Device.DataFolder);
        owned = new Ledger(journal).Owned;
        journal.Dispose();
        sound = File.ReadAllBytes(JournalFile);
    }

    public override void Dispose()
    {
        journal.Dispose();
        base.Dispose();
    }

    protected override string Damage(Vandal vandal)
    {
        var makesOdd = Number % 2 == 0;
        oddName = null;
        journal.Dispose();
        File.WriteAllBytes(Path.Combine(Device.DataFolder, SettingsJournal.CopyName), sound);
        File.WriteAllBytes(JournalFile, makesOdd ? sound : vandal.Damage(sound));
        Settings.Store = journal = SettingsJournal.Open(Device.DataFolder);
        Assert.Equal((makesOdd ? SaveDamage.None : SaveDamage.Mended, owned), (journal.Damage, new Ledger(journal).Owned));
        if (makesOdd)
        {
            var (round, place) = Math.DivRem(Number / 2, journal.Keys.Count);
            var key = journal.Keys.ElementAt(place * Stride % journal.Keys.Count);
            oddName = Ledger.NameOf(key);
            vandal.Misedit(journal, key, round + place);
        }
        return SettingsJournal.FileName;
    }

    protected override void UseTheFile()
    {
        var saved = new Ledger(journal);
        StartServices();
        DataController.instance.SaveGameData();
        Assert.DoesNotContain(saved.ChangesTo(new Ledger(journal)).Less, loss => !loss.StartsWith($"{oddName}:"));
        BrowseTheHub();
    }
}
