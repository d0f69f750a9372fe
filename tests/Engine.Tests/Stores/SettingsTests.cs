/*
 * Puts the settings journal through restarts, cuts, damage, blocked paths and a second running
 * copy, and checks which values survive. Values go in and out through the static Settings, whose
 * Store is the journal opened last. Reopen stands for a restart: it closes the journal, lets a
 * test tamper with the files while nobody holds them, and opens it again. Beside the journal lies
 * a copy from which damage is mended. Where a test provokes an error, it usually takes it with
 * ExpectError or TakeErrors.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Tumbleway.Engine.Tests;

public class SettingsTests : EngineTest
{
    private SettingsJournal? journal;

    private string JournalFile => Path.Combine(Device.DataFolder, SettingsJournal.FileName);
    private string CopyFile => Path.Combine(Device.DataFolder, SettingsJournal.CopyName);

    /// <summary>
    /// Closes the last journal before the base class disposes its part, so that its files aren't
    /// held open beyond the test.
    /// </summary>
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
        // The value is there but is no number, so GetInt gives the default that was passed in.
        Assert.Equal(5, Settings.GetInt(awkward, 5));

        Settings.SetInt("later", 1);
        // Journal and copy agree byte for byte while the journal is still open, not just after it
        // is closed.
        Assert.Equal(ReadShared(JournalFile), ReadShared(CopyFile));
    }

    [Fact]
    public void SavingAValueAgainAllocatesNothing()
    {
        Reopen();
        // The first save may allocate, for the new key and for code that runs for the first time;
        // only the second one is measured.
        Settings.SetString("bolts", "9");

        var before = GC.GetAllocatedBytesForCurrentThread();
        Settings.SetString("bolts", "10");
        // The tuple is evaluated from left to right, so GetInt runs before the bytes are counted
        // and must not allocate either.
        Assert.Equal((10, before), (Settings.GetInt("bolts"), GC.GetAllocatedBytesForCurrentThread()));

        Reopen();
        Assert.Equal("10", Settings.GetString("bolts"));
    }

    [Fact]
    public void WhereverACrashCutsAGroupIsWholeOrAbsentAndSavingGoesOn()
    {
        Reopen();
        Settings.SetInt("coins", 100);
        // Everything up to this length was saved before the group, so the cuts below fall only
        // into what the group wrote.
        var before = (int)new FileInfo(JournalFile).Length;
        using (Settings.Together())
        {
            Settings.SetInt("coins", 40);
            Settings.SetInt("hats", Settings.GetInt("coins") / 40);
        }

        var whole = ReadShared(JournalFile);
        // Tries a cut after each byte of the group, from none of it to all of it.
        for (var length = before; length <= whole.Length; length++)
        {
            Reopen(() =>
            {
                File.WriteAllBytes(JournalFile, whole[..length]);
                // The copy ends up to three bytes earlier than the journal, as if the crash had
                // caught it lagging behind, but never before the group's start.
                File.WriteAllBytes(CopyFile, whole[..Math.Max(before, length - 3)]);
            });
            Settings.SetInt("later", length);
            Reopen();

            // Only the full length brings the group: 40 coins and 40 / 40 = 1 hat. With even the
            // last byte missing, both values are those from before, 100 and the default 0.
            Assert.Equal(length == whole.Length ? (40, 1) : (100, 0), (Settings.GetInt("coins"), Settings.GetInt("hats")));
            // A value saved after the damaged start must outlast the next one, so new lines can't
            // be lost behind the cut remains.
            Assert.Equal(length, Settings.GetInt("later"));
        }
    }

    /// <summary>Of the five lines, the first two mark a whole beginning, and the last a program that ended in order.</summary>
    [Theory]
    [InlineData("a digit", true)]
    [InlineData("emptied", false)]
    [InlineData("gone", false)]
    [InlineData("cut in a line", true)]
    [InlineData("cut between lines", false)]
    [InlineData("cut in the beginning", true)]
    [InlineData("beginning", true)]
    [InlineData("middle", true)]
    public void ADamagedFileIsToldAndMendedFromItsCopyAndWithoutOneAsFarAsItCanBeRead(string damage, bool isToldWithoutCopy)
    {
        Reopen();
        Settings.SetInt("first", 111);
        Settings.SetInt("second", 222);
        // Closing writes the last line and releases the file, so that all five lines can be read.
        journal!.Dispose();
        var lines = File.ReadAllLines(JournalFile);
        // Changing a digit keeps the file's length, so only its content can give the damage away.
        // The middle case leaves out the third line, which holds 111. Emptied and gone both fall
        // to the last arm.
        var damaged = damage switch
        {
            "a digit" => string.Join('\n', lines).Replace("222", "999") + '\n',
            "cut in a line" => string.Join('\n', lines)[..^30],
            "cut between lines" => string.Join('\n', lines[..2]) + '\n',
            "cut in the beginning" => lines[0] + '\n',
            "beginning" => string.Join('\n', lines[1..]) + '\n',
            "middle" => $"{lines[0]}\n{lines[1]}\n{lines[3]}\n{lines[4]}\n",
            _ => "",
        };

        Reopen(Damage);
        ExpectError("settings.journal was damaged");
        Assert.Equal((SaveDamage.Mended, 111, 222), (journal.Damage, Settings.GetInt("first"), Settings.GetInt("second")));
        // Opening a second time shows that the repair reached the disk: the same values, and no
        // damage any more.
        Reopen();
        Assert.Equal((SaveDamage.None, 111, 222), (journal.Damage, Settings.GetInt("first"), Settings.GetInt("second")));

        // Now the copy is missing too. A file cut between lines still has its whole beginning and
        // looks like one whose program was stopped, so nothing is told; nor is it when the journal
        // is empty or gone.
        Reopen(() =>
        {
            Damage();
            File.Delete(CopyFile);
        });
        Assert.Equal(isToldWithoutCopy, TakeErrors().Length == 1);

        void Damage()
        {
            File.WriteAllText(JournalFile, damaged);
            if (damage == "gone")
            {
                File.Delete(JournalFile);
            }
        }
    }

    [Fact]
    public void AJournalOfAnotherTimeOrPlaceThatWasPutHereIsTakenAsItIs()
    {
        Reopen();
        Settings.SetInt("coins", 5);
        journal!.Dispose();
        // These bytes form a complete journal with 5 coins, while the copy goes on to 70. The
        // older journal must win over the newer copy, because it isn't damaged.
        var early = File.ReadAllBytes(JournalFile);
        Reopen();
        Settings.SetInt("coins", 70);
        Reopen(() => File.WriteAllBytes(JournalFile, early));
        Assert.Equal(5, Settings.GetInt("coins"));

        // A single line without a beginning or an end is accepted as well, and its value replaces
        // the earlier one.
        Reopen(() => File.WriteAllText(JournalFile, "1be8ae66 {\"coins\":\"9\"}\n"));
        Assert.Equal(9, Settings.GetInt("coins"));
    }

    [Fact]
    public void ALongHistoryShrinksToItsValuesAtTheNextStart()
    {
        Reopen();
        // Each round saves the same key again, which makes a history of 2000 changes with a single
        // value that counts.
        for (var i = 1; i <= 2000; i++)
        {
            Settings.SetInt("count", i);
        }

        Reopen();
        journal!.Dispose();

        // The values can still be read after the journal is closed, for they are held in memory.
        Assert.Equal(2000, Settings.GetInt("count"));
        // The third word of each line tells what it is. Of 2000 changes one line with the last
        // value is left, between the beginning and the end.
        Assert.Equal(["Begin", "{\"count\":\"2000\"}", "Told", "End"], File.ReadAllLines(JournalFile).Select(line => line.Split(' ')[2]));
    }

    [Fact]
    public void ASecondCopyOfTheGameReadsButNeverWrites()
    {
        Reopen();
        Settings.SetInt("coins", 5);

        // The first journal is still open here, so the second finds the folder taken: it gets the
        // values but may not save.
        using (var second = SettingsJournal.Open(Device.DataFolder))
        {
            Assert.True(second.IsHeldElsewhere);
            Settings.Store = second;
            Assert.Equal(5, Settings.GetInt("coins"));
            Settings.SetInt("coins", 0);
        }

        ExpectError("another copy of the game");
        // Had the second copy written its 0, it would be read here instead of 5.
        Reopen();
        Assert.Equal(5, Settings.GetInt("coins"));
    }

    [Theory]
    [InlineData("a folder in its place", true)]
    [InlineData("zeros without end", false)]
    [InlineData("a link to it", false)]
    public void NothingInThePlaceOfTheFileKeepsThePlayerFromGoingOn(string oddity, bool isTold)
    {
        var elsewhere = Path.Combine(Folder, "elsewhere");
        // The second round meets what the first left behind, such as the folder that was moved
        // aside or the link that is still in place.
        for (var times = 1; times <= 2; times++)
        {
            Reopen();
            Settings.SetInt("coins", times);
            Reopen(PutOddity);
            // An empty list gives false. Otherwise each error has to end with the path under which
            // the folder was kept, and that folder must exist.
            Assert.Equal(
                isTold, TakeErrors() is [_, ..] errors && errors.All(error => Directory.Exists(error.Split("Kept as ")[^1].TrimEnd('.'))));
            Assert.Equal((times, true), (Settings.GetInt("coins"), journal!.IsSaved));
            // The 200 << 20 = 209,715,200 bytes must have shrunk to a small file, which still may
            // not be empty.
            Assert.InRange(new FileInfo(JournalFile).Length, 1, 10_000);
            // A link has to stay a link to the same file; replacing it with an ordinary file would
            // cut off the place the player chose for it.
            Assert.Equal(oddity == "a link to it", new FileInfo(JournalFile).LinkTarget == elsewhere);
        }

        void PutOddity()
        {
            if (oddity == "zeros without end")
            {
                // Opening for writing keeps the lines that are there, and the file then grows
                // behind them.
                using var file = File.OpenWrite(JournalFile);
                file.SetLength(200 << 20);
                return;
            }
            // In the second round the journal may already be a link, and moving it would put the
            // link in place of its own target.
            if (new FileInfo(JournalFile).LinkTarget is null)
            {
                File.Move(JournalFile, elsewhere, overwrite: true);
            }
            if (oddity == "a link to it")
            {
                File.AppendAllText(elsewhere, "cut"); // so that it is written anew
                File.Delete(JournalFile);
                File.CreateSymbolicLink(JournalFile, elsewhere);
            }
            else
            {
                Directory.CreateDirectory(JournalFile);
            }
        }
    }

    /// <summary>The disk takes its time, and the game saves on meanwhile.</summary>
    [Fact]
    public void WhatIsSavedWhileTheDiskIsBusyIsThereToo()
    {
        Reopen();
        // Nothing waits between the rounds, so a later save can fall into a flush that is still
        // running. A change that slipped through would leave the two files different or the last
        // value below 3000.
        for (var coins = 1; coins <= 3000; coins++)
        {
            Settings.SetInt("coins", coins);
            journal!.FlushBeside();
        }
        Assert.Equal(File.ReadAllText(JournalFile), File.ReadAllText(CopyFile));
        Reopen();
        Assert.Equal(3000, Settings.GetInt("coins"));
    }

    [Fact]
    public void AFolderThatCannotBeMadeIsReportedAndTheGameGoesOn()
    {
        // A plain file stands where the folder should be, so the folder can't be created.
        var blocked = Path.Combine(Folder, "file");
        File.WriteAllText(blocked, "");

        Settings.Store = journal = SettingsJournal.Open(blocked);
        Settings.SetInt("coins", 5);

        ExpectError(blocked);
        // The value lives on in memory though it isn't saved, and a folder that can't be made
        // isn't mistaken for one held by another copy.
        Assert.Equal((5, false, false), (Settings.GetInt("coins"), journal.IsSaved, journal.IsHeldElsewhere));

        File.Delete(blocked);
        journal.Retry();
        Settings.SetInt("hats", 1);
        Assert.True(journal.IsSaved);
        journal.Dispose();
        Settings.Store = journal = SettingsJournal.Open(blocked);
        // The 5 coins were set while nothing could be saved, and are there as well as the hat that
        // was set after Retry.
        Assert.Equal((5, 1), (Settings.GetInt("coins"), Settings.GetInt("hats")));
    }

    [Fact]
    public void WhatCouldNotBeWrittenIsWrittenAsSoonAsThereIsRoom()
    {
        // A folder under this name blocks the new file that takes the journal's place when it is
        // written anew.
        var obstacle = JournalFile + ".new";
        Reopen(() =>
        {
            // The damaged content forces the journal to be written anew at the start, which the
            // obstacle then prevents.
            File.WriteAllText(JournalFile, "cut");
            Directory.CreateDirectory(obstacle);
        });
        ExpectError("damaged");
        Settings.SetInt("coins", 5);
        journal!.Retry();
        Assert.False(journal.IsSaved);
        ExpectError("could not be written");

        Directory.Delete(obstacle);
        // Retry alone must save the 5 coins, without another change to set it off.
        journal.Retry();
        Assert.True(journal.IsSaved);
        Reopen();
        Assert.Equal(5, Settings.GetInt("coins"));
    }

    /// <summary>A disk may have room for half a line.</summary>
    [Fact]
    public void AfterALineThatWasCutByAFullDiskTheNextChangeSavesEverything()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There is no limit to set.");
        Reopen();
        Settings.SetInt("coins", 5);
        // Room for 10 more bytes is less than the next line needs, so it is cut in the middle.
        LimitFiles(new FileInfo(JournalFile).Length + 10);
        Settings.SetInt("hats", 1);
        LimitFiles(long.MaxValue);
        ExpectError("could not be written");

        // No Retry is called: this change alone has to bring the lost hat to the disk too, past
        // the half line.
        Settings.SetInt("boots", 2);
        Reopen();
        Assert.Equal((5, 1, 2), (Settings.GetInt("coins"), Settings.GetInt("hats"), Settings.GetInt("boots")));
    }

    [Fact]
    public void ALateStartNeverWritesOverWhatAnotherCopySavedMeanwhile()
    {
        Reopen();
        Settings.SetInt("coins", 5);
        journal!.Dispose();
        // A folder in place of the lock file keeps the late copy from taking the lock, so it
        // starts without being able to save.
        File.Delete(JournalFile + ".lock");
        Directory.CreateDirectory(JournalFile + ".lock");

        using var late = SettingsJournal.Open(Device.DataFolder);
        ExpectError("progress can't be saved");
        Directory.Delete(JournalFile + ".lock");
        Reopen();
        Settings.SetInt("coins", 70);
        // The other copy has ended, so nobody holds the journal when Retry comes. The late copy
        // still knows 5 coins and must not write them over the 70.
        journal.Dispose();
        late.Retry();

        Assert.False(late.IsSaved);
        Reopen();
        Assert.Equal(70, Settings.GetInt("coins"));
    }

    /// <summary>From now on no file of this process can grow beyond that.</summary>
    private static void LimitFiles(long bytes)
    {
        const int FileSize = 1;
        const int TooLarge = 25; // the signal that would end the program
        const int Ignored = 1;
        // Without this, writing beyond the limit would end the whole test process; ignored, the
        // signal gives way to an ordinary write error.
        _ = signal(TooLarge, Ignored);
        Assert.Equal(0, getrlimit(FileSize, out var limit));
        // Only the soft limit changes. The hard one stays, because a process without special
        // rights can raise the soft limit again only up to it.
        limit.Soft = Math.Min((ulong)bytes, limit.Hard);
        Assert.Equal(0, setrlimit(FileSize, in limit));
    }

    [DllImport("libc")]
    private static extern int getrlimit(int kind, out Limit limit);

    [DllImport("libc")]
    private static extern int setrlimit(int kind, in Limit limit);

    [DllImport("libc")]
    private static extern nint signal(int number, nint handler);

    /// <summary>
    /// The journal keeps its files open for writing, so the reader has to allow that;
    /// File.ReadAllBytes shares only reading and can be refused on Windows.
    /// </summary>
    private static byte[] ReadShared(string path)
    {
        using var reader = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[reader.Length];
        reader.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>
    /// The old journal must be closed first, or the new one would find the folder held and couldn't
    /// save. What is passed in runs between the two, when the files are free.
    /// </summary>
    [MemberNotNull(nameof(journal))]
    private void Reopen(Action? meanwhile = null)
    {
        journal?.Dispose();
        meanwhile?.Invoke();
        Settings.Store = journal = SettingsJournal.Open(Device.DataFolder);
    }

    /// <summary>
    /// The C library fills and reads this directly, so the order and the 64-bit size of both fields
    /// must stay.
    /// </summary>
    private struct Limit
    {
        public ulong Soft;
        public ulong Hard;
    }
}
