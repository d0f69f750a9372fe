namespace Tumbleway.Engine;

/// <summary>Replaces files so that a crash leaves the old content or the new, never a part of either.</summary>
public static class SafeFile
{
    /// <summary>
    /// Creates the folder, writes beside the file, waits for the disk, then renames. A link stays one: what it leads to is replaced.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        path = new FileInfo(path) is { LinkTarget: not null } link ? link.ResolveLinkTarget(returnFinalTarget: true)!.FullName : path;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = path + ".new";
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
        {
            try
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            catch (Exception error) when (IsFileError(error))
            {
                // On a full disk, half a file would take the last room.
                file.SetLength(0);
                throw;
            }
        }

        File.Move(beside, path, overwrite: true);
    }

    /// <summary>Whether an exception is the file system's answer and not a mistake in the program.</summary>
    public static bool IsFileError(Exception error) => error is IOException or UnauthorizedAccessException || IsOverSizeLimit(error);

    /// <summary>The runtime's answer when a file would grow beyond what the system allows.</summary>
    private static bool IsOverSizeLimit(Exception error) =>
        error is ArgumentOutOfRangeException { TargetSite.DeclaringType.Namespace: { } place } && place.StartsWith("System.IO");
}
