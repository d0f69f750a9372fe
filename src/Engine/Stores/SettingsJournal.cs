namespace Tumbleway.Engine;

/// <summary>
/// Settings in a file that only grows by whole lines, so that a change is cheap and is either complete or absent. Each line also goes to
/// a copy, from which a damaged file is mended at the next start. Trouble with the files is logged and never stops the game.
/// </summary>
public sealed class SettingsJournal : SettingsStore, IDisposable
{
    public const string FileName = "settings.journal";
    public const string CopyName = FileName + ".copy";

    // Compacting waits for the disk, so it is done at the start, and while playing only after a very long time.
    private const int StaleLinesAtStart = 500;
    private const int StaleLinesWhilePlaying = 50_000;

    /// <summary>What Windows, Linux and macOS answer when another program holds a file.</summary>
    private static readonly int[] HeldCodes = [unchecked((int)0x80070020), 11, 35];

    private readonly JournalFile file;
    private readonly JournalFile copy;
    private readonly JournalLine line = new();
    private readonly Action<SettingChanges> append;
    private FileStream? ownership;
    private long lastNumber;
    private int lines;
    private bool hasNews;
    private bool isOnDisk;
    private bool failing;
    private SaveDamage damage;

    /// <summary>The file's state when it was read. One that was not read must never be written over.</summary>
    private (long Length, DateTime Time)? seen;

    private SettingsJournal(string folder)
    {
        file = new(Path.Combine(folder, FileName));
        copy = new(Path.Combine(folder, CopyName));
        append = Append;
    }

    /// <summary>Another copy of the game is writing; this one never will.</summary>
    public bool IsHeldElsewhere { get; private set; }

    public override bool IsSaved => file.IsOpen;

    public override SaveDamage Damage => damage;

    /// <summary>Reads the journal of a folder and keeps it open for changes.</summary>
    public static SettingsJournal Open(string folder)
    {
        var journal = new SettingsJournal(folder);
        try
        {
            journal.TakeOver();
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            journal.IsHeldElsewhere = HeldCodes.Contains(error.HResult);
            journal.Release();
            Log.Error(journal.IsHeldElsewhere
                ? $"{folder}: another copy of the game is playing with this folder."
                : $"{journal.file.Path}: progress can't be saved. {error.Message}");
        }

        return journal;
    }

    public override void Apply(SettingChanges changes)
    {
        base.Apply(changes);
        Attempt(append, changes);
    }

    public override void Flush() => Attempt(() =>
    {
        file.Flush();
        copy.Flush();
    });

    public override void FlushBeside()
    {
        if (!isOnDisk)
        {
            isOnDisk = file.FlushBeside() && copy.FlushBeside();
        }
    }

    public override void Retry()
    {
        if (!IsSaved && (ownership is not null || CanTakeOverLate()))
        {
            Attempt(Compact);
        }
    }

    public void Dispose()
    {
        Retry();
        if (hasNews)
        {
            Attempt(() => Write(line.Encode(++lastNumber, JournalMark.End)));
        }

        Flush();
        Release();
    }

    private void TakeOver()
    {
        bool canGoOn;
        try
        {
            TakeLock();
        }
        finally
        {
            // Also without the right to write, the player goes on from what was saved.
            canGoOn = Replay();
        }

        Attempt(canGoOn && lines <= Values.Count + StaleLinesAtStart ? OpenFiles : Compact);
    }

    private void TakeLock()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file.Path)!);
        ownership = new FileStream(file.Path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    }

    /// <summary>A folder that couldn't be written at the start may allow it now. Nobody else may have written there meanwhile.</summary>
    private bool CanTakeOverLate()
    {
        try
        {
            if (!IsHeldElsewhere && seen == file.State)
            {
                TakeLock();
                if (seen == file.State)
                {
                    return true;
                }
            }
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            // Nothing has changed.
        }

        Release();
        return false;
    }

    /// <summary>Applies all that can be read; false when the files can't just be written on.</summary>
    private bool Replay()
    {
        // The copy comes first, as it is written last: it can't know more than a sound file, even while another game is writing.
        var copied = copy.Read();
        var state = file.State;
        var written = file.Read();
        var text = new JournalText(written);
        var isTwin = written.AsSpan().SequenceEqual(copied);
        if (!text.IsWhole || !(isTwin || text.IsClosed))
        {
            Mend(text, new JournalText(copied));
        }

        foreach (var changes in text.Changes)
        {
            base.Apply(changes);
        }

        (lines, lastNumber, seen) = (text.LineCount, text.LastNumber, state);
        return isTwin && text.IsWhole && !text.IsOfFirstReleases;
    }

    private void Mend(JournalText text, JournalText spare)
    {
        // A crash leaves half a line, too, but never takes the copy away.
        var isCut = text.EndsInMidLine && spare.LineCount == 0;
        var isDamaged = text.IsEmpty ? text.EndsInMidLine
            : text.DamagedLines.Count > 0 || !(text.IsOfFirstReleases || (text.HasAll && !isCut));
        var known = text.LastNumber;
        var isMended = text.MendFrom(spare) && !spare.IsEmpty;
        if (!isDamaged && text.LastNumber == known && !Directory.Exists(file.Path))
        {
            // At most half a line is missing: the trace of a crash.
            return;
        }

        damage = isMended && text.HasAll ? SaveDamage.Mended : SaveDamage.Lost;
        var kept = file.KeepDamaged() is { } name ? $" Kept as {name}." : "";
        var place = text.DamagedLines is [var first, ..] ? $"line {first}" : $"the end after line {text.LineCount}";
        Log.Error($"{file.Path} was damaged, first at {place}. "
            + (damage == SaveDamage.Mended ? "Everything could be had back from its copy." : "What could not be read is lost.") + kept);
    }

    private void Append(SettingChanges changes)
    {
        if (!file.IsOpen || lines > Values.Count + StaleLinesWhilePlaying)
        {
            Compact();
            return;
        }

        Write(line.Encode(++lastNumber, changes));
        hasNews = true;
    }

    private void Write(ReadOnlySpan<byte> text)
    {
        file.Append(text);
        isOnDisk = false;
        lines++;
        try
        {
            copy.Append(text);
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            GiveUpCopy(error);
        }
    }

    // One value a line: whatever damages a line later takes only that value with it.
    private void Compact()
    {
        CloseFiles();
        using var text = new MemoryStream();
        text.Write(line.Encode(++lastNumber, JournalMark.Begin));
        foreach (var (key, value) in Values)
        {
            text.Write(line.Encode(++lastNumber, SettingChanges.Of(key, value.Letters)));
        }
        text.Write(line.Encode(++lastNumber, JournalMark.Told));

        file.Replace(text.ToArray());
        (lines, hasNews) = (Values.Count + 2, true);
        try
        {
            copy.Replace(text.ToArray());
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            GiveUpCopy(error);
        }
    }

    /// <summary>The game is saved without it, too. The next start makes it anew.</summary>
    private void GiveUpCopy(Exception error)
    {
        copy.Close();
        Log.Warning($"{copy.Path}: could not be written. {error.Message}");
    }

    private void OpenFiles()
    {
        file.Open();
        copy.Open();
    }

    private void Release()
    {
        CloseFiles();
        ownership?.Dispose();
        ownership = null;
    }

    private void CloseFiles()
    {
        file.Close();
        copy.Close();
    }

    private void Attempt(Action write) => Attempt(static work => work(), write);

    private void Attempt<T>(Action<T> write, T subject)
    {
        if (ownership is null)
        {
            return;
        }

        try
        {
            write(subject);
            if (file.IsOpen)
            {
                failing = false;
            }
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            // The file may end in half a line now; with it closed, the next change writes everything anew.
            CloseFiles();
            if (!failing)
            {
                Log.Error($"{file.Path}: could not be written. {error.Message}");
            }

            failing = true;
        }
    }
}
