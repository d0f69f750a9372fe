using System.Runtime.InteropServices;

namespace Tumbleway.Engine.Desktop;

/// <summary>
/// Has Linux's C library give freed memory back to the system. Left alone it keeps most of it, and each picture, sound or
/// shader that was unpacked on its way to the driver leaves a hole of its size.
/// </summary>
internal sealed unsafe class NativeHeap : IDisposable
{
    /// <summary>M_MMAP_THRESHOLD: the size from which a block gets pages of its own.</summary>
    private const int OwnPagesOption = -3;

    private const int LargeBlockBytes = 128 * 1024;

    private static readonly TimeSpan BetweenTrims = TimeSpan.FromSeconds(5);

    private readonly Timer? trimming;

    public NativeHeap()
    {
        if (OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libc.so.6", out var library)
            && NativeLibrary.TryGetExport(library, "mallopt", out var setOption)
            && NativeLibrary.TryGetExport(library, "malloc_trim", out var trim))
        {
            ((delegate* unmanaged<int, int, int>)setOption)(OwnPagesOption, LargeBlockBytes);
            trimming = new(_ => ((delegate* unmanaged<nuint, int>)trim)(0), null, BetweenTrims, BetweenTrims);
        }
    }

    public void Dispose() => trimming?.Dispose();
}
