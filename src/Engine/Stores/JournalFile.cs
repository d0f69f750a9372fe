using Microsoft.Win32.SafeHandles;

namespace Tumbleway.Engine;

/// <summary>A file that only grows by whole lines, or is replaced as a whole.</summary>
internal sealed class JournalFile(string path)
{
    /// <summary>Far more than years of play write between two starts.</summary>
    private const int MostBytes = 128 << 20;

    private FileStream? stream;
    private Task flushing = Task.CompletedTask;

    public string Path => path;

    public bool IsOpen => stream is not null;

    /// <summary>Its length and time, by which one can tell whether somebody else has written.</summary>
    public (long Length, DateTime Time) State =>
        new FileInfo(path) is { Exists: true } found ? (found.Length, found.LastWriteTimeUtc) : default;

    /// <summary>
    /// Also while another program writes. Empty if there is no file, and only the beginning of one that can't be a journal.
    /// </summary>
    public byte[] Read()
    {
        if (!File.Exists(path))
        {
            return [];
        }

        using var reader = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[Math.Min(reader.Length, MostBytes)];
        Array.Resize(ref bytes, reader.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false));
        return bytes;
    }

    /// <summary>
    /// Leaves what is damaged under another name. A folder in its place, or a file that is too large to copy, goes there itself.
    /// </summary>
    /// <returns>That name; null if there was nothing.</returns>
    public string? KeepDamaged()
    {
        var (kept, isFolder) = (path + ".damaged", Directory.Exists(path));
        while (Directory.Exists(kept) || (isFolder && File.Exists(kept)))
        {
            kept += "~";
        }
        if (isFolder)
        {
            Directory.Move(path, kept);
        }
        else if (State.Length > MostBytes)
        {
            File.Move(path, kept, overwrite: true);
        }
        else if (File.Exists(path))
        {
            File.Copy(path, kept, overwrite: true);
        }
        else
        {
            return null;
        }
        return kept;
    }

    public void Open() => stream = new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.Read, bufferSize: 0);

    public void Replace(ReadOnlySpan<byte> text)
    {
        Close();
        SafeFile.Write(path, text);
        Open();
    }

    public void Append(ReadOnlySpan<byte> line) => stream?.Write(line);

    public void Flush() => stream?.Flush(flushToDisk: true);

    /// <summary>The same on another thread.</summary>
    /// <returns>False while the last one still waits for the disk.</returns>
    public bool FlushBeside()
    {
        if (!flushing.IsCompleted)
        {
            return false;
        }
        if (stream is { SafeFileHandle: var handle })
        {
            flushing = Task.Run(() => FlushToDisk(handle));
        }
        return true;
    }

    public void Close()
    {
        // A file that is still in use can't be replaced everywhere.
        flushing.Wait();
        stream?.Dispose();
        stream = null;
    }

    private static void FlushToDisk(SafeFileHandle handle)
    {
        try
        {
            RandomAccess.FlushToDisk(handle);
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            // Nothing is lost yet, and the next change meets the same trouble and tells of it.
        }
    }
}
