namespace Tumbleway.Engine.Tests;

public class SettingsTests : EngineTest
{
    private SettingsJournal? journal;

    private string JournalFile => Path.Combine(Device.DataFolder, SettingsJournal.FileName);

    public override void Dispose()
    {
        journal?.Dispose();
        base.Dispose();
    }

    [Fact]
    public void ValuesOfEveryKindOutlastARestart()
    {
        const string awkward = "two\nlines, \"quotes\", 金币 and \\";
        Reopen();
        Settings.SetString(awkward, awkward);
        Settings.SetInt("int", -7);
        Settings.SetFloat("float", 0.1f);
        Settings.SetString("empty", "");
        Settings.SetInt("gone", 1);
        Settings.Remove("gone");

        Reopen();

        Assert.Equal(awkward, Settings.GetString(awkward));
        Assert.Equal((-7, 0.1f, ""), (Settings.GetInt("int"), Settings.GetFloat("float"), Settings.GetString("empty", "absent")));
        Assert.False(Settings.Has("gone"));
        Assert.Equal(5, Settings.GetInt(awkward, 5));
    }

    [Fact]
    public void SavingAValueAgainAllocatesNothing()
    {
        Reopen();
        Settings.SetString("bolts", "9");

        var before = GC.GetAllocatedBytesForCurrentThread();
        Settings.SetString("bolts", "10");
        Assert.Equal((10, before), (Settings.GetInt("bolts"), GC.GetAllocatedBytesForCurrentThread()));

        Reopen();
        Assert.Equal("10", Settings.GetString("bolts"));
    }

    [Fact]
    public void WhereverTheFileIsCutAGroupIsWholeOrAbsentAndSavingGoesOn()
    {
        Reopen();
        Settings.SetInt("coins", 100);
        var before = (int)new FileInfo(JournalFile).Length;
        using (Settings.Together())
        {
            Settings.SetInt("coins", 40);
            Settings.SetInt("hats", Settings.GetInt("coins") / 40);
        }

        journal!.Dispose();
        var whole = File.ReadAllBytes(JournalFile);
        for (var length = before; length <= whole.Length; length++)
        {
            Reopen(() => File.WriteAllBytes(JournalFile, whole[..length]));
            Settings.SetInt("later", length);
            Reopen();

            Assert.Equal(length == whole.Length ? (40, 1) : (100, 0), (Settings.GetInt("coins"), Settings.GetInt("hats")));
            Assert.Equal(length, Settings.GetInt("later"));
        }
    }

    [Fact]
    public void ADamagedLineIsNamedOnceAndTakesOnlyItsOwnValue()
    {
        Reopen();
        Settings.SetInt("first", 111);
        Settings.SetInt("second", 222);
        Settings.SetInt("third", 333);

        Reopen(() => File.WriteAllText(JournalFile, File.ReadAllText(JournalFile).Replace("\"222\"", "\"999\"")));
        ExpectError("settings.journal: 1 damaged line(s) skipped, the first is line 2");
        Reopen();

        Assert.Equal((111, 0, 333), (Settings.GetInt("first"), Settings.GetInt("second"), Settings.GetInt("third")));
        Assert.Contains("999", File.ReadAllText(JournalFile + ".damaged"));
    }

    [Fact]
    public void ALongHistoryShrinksToItsValuesAtTheNextStart()
    {
        Reopen();
        for (var i = 1; i <= 2000; i++)
        {
            Settings.SetInt("count", i);
        }

        Reopen();
        journal!.Dispose();

        Assert.Equal(2000, Settings.GetInt("count"));
        Assert.Single(File.ReadAllLines(JournalFile));
    }

    [Fact]
    public void ASecondCopyOfTheGameReadsButNeverWrites()
    {
        Reopen();
        Settings.SetInt("coins", 5);

        using (var second = SettingsJournal.Open(Device.DataFolder))
        {
            Assert.True(second.IsHeldElsewhere);
            Settings.Store = second;
            Assert.Equal(5, Settings.GetInt("coins"));
            Settings.SetInt("coins", 0);
        }

        ExpectError("another copy of the game");
        Reopen();
        Assert.Equal(5, Settings.GetInt("coins"));
    }

    [Fact]
    public void AFolderThatCannotBeMadeIsReportedAndTheGameGoesOn()
    {
        var blocked = Path.Combine(Folder, "file");
        File.WriteAllText(blocked, "");

        Settings.Store = journal = SettingsJournal.Open(blocked);
        Settings.SetInt("coins", 5);

        ExpectError(blocked);
        Assert.Equal((5, false, false), (Settings.GetInt("coins"), journal.IsSaved, journal.IsHeldElsewhere));

        File.Delete(blocked);
        journal.Retry();
        Settings.SetInt("hats", 1);
        Assert.True(journal.IsSaved);
        journal.Dispose();
        Settings.Store = journal = SettingsJournal.Open(blocked);
        Assert.Equal((5, 1), (Settings.GetInt("coins"), Settings.GetInt("hats")));
    }

    [Fact]
    public void WhatCouldNotBeWrittenIsWrittenAsSoonAsThereIsRoom()
    {
        var obstacle = JournalFile + ".new";
        Reopen(() =>
        {
            File.WriteAllText(JournalFile, "cut");
            Directory.CreateDirectory(obstacle);
        });
        ExpectError("damaged");
        Settings.SetInt("coins", 5);
        journal!.Retry();
        Assert.False(journal.IsSaved);
        ExpectError("could not be written");

        Directory.Delete(obstacle);
        journal.Retry();
        Assert.True(journal.IsSaved);
        Reopen();
        Assert.Equal(5, Settings.GetInt("coins"));
    }

    [Fact]
    public void ALateStartNeverWritesOverWhatAnotherCopySavedMeanwhile()
    {
        Reopen();
        Settings.SetInt("coins", 5);
        journal!.Dispose();
        File.Delete(JournalFile + ".lock");
        Directory.CreateDirectory(JournalFile + ".lock");

        using var late = SettingsJournal.Open(Device.DataFolder);
        ExpectError("progress can't be saved");
        Directory.Delete(JournalFile + ".lock");
        Reopen();
        Settings.SetInt("coins", 70);
        journal.Dispose();
        late.Retry();

        Assert.False(late.IsSaved);
        Reopen();
        Assert.Equal(70, Settings.GetInt("coins"));
    }

    private void Reopen(Action? meanwhile = null)
    {
        journal?.Dispose();
        meanwhile?.Invoke();
        Settings.Store = journal = SettingsJournal.Open(Device.DataFolder);
    }
}
