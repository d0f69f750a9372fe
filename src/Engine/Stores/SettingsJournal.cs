namespace Tumbleway.Engine;

/// <summary>
/// Settings in a file that only grows by whole lines, so that a change is cheap and is either complete or absent.
/// Trouble with the file is logged and never stops the game.
/// </summary>
public sealed class SettingsJournal : SettingsStore, IDisposable
{
    public const string FileName = "settings.journal";

    // Compacting waits for the disk, so it is done at the start, and while playing only after a very long time.
    private const int StaleLinesAtStart = 500;
    private const int StaleLinesWhilePlaying = 50_000;

    /// <summary>What Windows, Linux and macOS answer when another program holds a file.</summary>
    private static readonly int[] HeldCodes = [unchecked((int)0x80070020), 11, 35];

    private readonly string path;
    private readonly JournalLine line = new();
    private readonly Action<SettingChanges> append;
    private FileStream? ownership;
    private FileStream? file;
    private int lines;
    private bool failing;

    /// <summary>The file's state when it was read. One that was not read must never be written over.</summary>
    private (long Length, DateTime Time)? seen;

    private SettingsJournal(string path) => (this.path, append) = (path, Append);

    /// <summary>Another copy of the game is writing; this one never will.</summary>
    public bool IsHeldElsewhere { get; private set; }

    public override bool IsSaved => file is not null;

    /// <summary>Reads the journal of a folder and keeps it open for changes.</summary>
    public static SettingsJournal Open(string folder)
    {
        var journal = new SettingsJournal(Path.Combine(folder, FileName));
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
                : $"{journal.path}: progress can't be saved. {error.Message}");
        }

        return journal;
    }

    public override void Apply(SettingChanges changes)
    {
        base.Apply(changes);
        Attempt(append, changes);
    }

    public override void Flush() => Attempt(() => file?.Flush(flushToDisk: true));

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
        Flush();
        Release();
    }

    private void TakeOver()
    {
        bool isWhole;
        try
        {
            TakeLock();
        }
        finally
        {
            // Also without the right to write, the player goes on from what was saved.
            isWhole = Replay();
        }

        Attempt(isWhole && lines <= Values.Count + StaleLinesAtStart ? OpenFile : Compact);
    }

    private void TakeLock()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        ownership = new FileStream(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    }

    /// <summary>A folder that couldn't be written at the start may allow it now. Nobody else may have written there meanwhile.</summary>
    private bool CanTakeOverLate()
    {
        try
        {
            if (!IsHeldElsewhere && seen == Look())
            {
                TakeLock();
                if (seen == Look())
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

    private (long Length, DateTime Time) Look() =>
        new FileInfo(path) is { Exists: true } found ? (found.Length, found.LastWriteTimeUtc) : default;

    /// <summary>Applies every sound line; false when the file held anything else.</summary>
    private bool Replay()
    {
        var state = Look();
        ReadOnlySpan<byte> rest = File.Exists(path) ? ReadShared() : [];
        List<int> damaged = [];
        while (rest.IndexOf(JournalLine.End) is >= 0 and var end)
        {
            lines++;
            if (JournalLine.Decode(rest[..end]) is { } changes)
            {
                base.Apply(changes);
            }
            else
            {
                damaged.Add(lines);
            }

            rest = rest[(end + 1)..];
        }

        // An unfinished last line is the trace of a crash, not damage, unless nothing else is there.
        if (lines == 0 && !rest.IsEmpty)
        {
            damaged.Add(1);
        }

        if (damaged.Count > 0)
        {
            var copy = path + ".damaged";
            File.Copy(path, copy, overwrite: true);
            Log.Error($"{path}: {damaged.Count} damaged line(s) skipped, the first is line {damaged[0]}. Kept as {copy}.");
        }

        seen = state;
        return damaged.Count == 0 && rest.IsEmpty;
    }

    private byte[] ReadShared()
    {
        using var stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        using var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        return bytes.ToArray();
    }

    private void Append(SettingChanges changes)
    {
        if (file is null || lines > Values.Count + StaleLinesWhilePlaying)
        {
            Compact();
            return;
        }

        file.Write(line.Encode(changes));
        lines++;
    }

    // One value a line: whatever damages a line later takes only that value with it.
    private void Compact()
    {
        CloseFile();
        using var text = new MemoryStream();
        foreach (var (key, value) in Values)
        {
            text.Write(line.Encode(SettingChanges.Of(key, value.Letters)));
        }

        SafeFile.Write(path, text.ToArray());
        lines = Values.Count;
        OpenFile();
    }

    private void OpenFile() => file = new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.Read, bufferSize: 0);

    private void Release()
    {
        CloseFile();
        ownership?.Dispose();
        ownership = null;
    }

    private void CloseFile()
    {
        file?.Dispose();
        file = null;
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
            if (file is not null)
            {
                failing = false;
            }
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            // The file may end in half a line now; with it closed, the next change writes everything anew.
            CloseFile();
            if (!failing)
            {
                Log.Error($"{path}: could not be written. {error.Message}");
            }

            failing = true;
        }
    }
}
