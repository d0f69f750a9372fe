namespace Tumbleway.Engine;

/// <summary>A file that only grows by whole lines, or is replaced as a whole.</summary>
internal sealed class JournalFile(string path)
{
    private FileStream? stream;

    public string Path => path;

    public bool IsOpen => stream is not null;

    /// <summary>Its length and time, by which one can tell whether somebody else has written.</summary>
    public (long Length, DateTime Time) State =>
        new FileInfo(path) is { Exists: true } found ? (found.Length, found.LastWriteTimeUtc) : default;

    /// <summary>Also while another program writes. Empty if there is no file.</summary>
    public byte[] Read()
    {
        if (!File.Exists(path))
        {
            return [];
        }

        using var reader = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        using var bytes = new MemoryStream();
        reader.CopyTo(bytes);
        return bytes.ToArray();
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

    public void Close()
    {
        stream?.Dispose();
        stream = null;
    }
}
