using System.Runtime.InteropServices;

namespace Tumbleway.Engine.Desktop;

/// <summary>
/// Has Linux's C library give freed memory back to the system. Left alone it keeps most of it, and each picture, sound or
/// shader that was unpacked on its way to the driver leaves a hole of its size.
/// </summary>
internal sealed unsafe class NativeHeap
{
    /// <summary>M_MMAP_THRESHOLD: the size from which a block gets pages of its own.</summary>
    private const int OwnPagesOption = -3;

    private const int LargeBlockBytes = 128 * 1024;

    /// <summary>M_TRIM_THRESHOLD: how much free memory waits at the heap's end for its next use.</summary>
    private const int SlackOption = -1;

    /// <summary>
    /// More than a software driver takes for a picture. With less it gives the system thousands of pages back and asks for them again, in
    /// each one.
    /// </summary>
    private const int SlackBytes = 32 << 20;

    /// <summary>M_ARENA_MAX: among how many heaps threads are spread. Each keeps free memory of its own.</summary>
    private const int HeapsOption = -8;

    private const int MostHeaps = 2;

    /// <summary>A software driver keeps its copies of a shader in dozens of blocks of twice this size, most of them nearly empty.</summary>
    private const int ShaderBlockBytes = 16 * 1024;

    /// <summary>By the game's own clock, so that a hurried hour gives back as much as a played one.</summary>
    private const double SecondsBetweenTrims = 5;

    private static readonly delegate* unmanaged<int, int, int> SetOption;
    private static readonly delegate* unmanaged<nuint, int> Trim;

    private double lastTrim;

    static NativeHeap()
    {
        if (OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libc.so.6", out var library)
            && NativeLibrary.TryGetExport(library, "mallopt", out var setOption)
            && NativeLibrary.TryGetExport(library, "malloc_trim", out var trim))
        {
            SetOption = (delegate* unmanaged<int, int, int>)setOption;
            Trim = (delegate* unmanaged<nuint, int>)trim;
            SetOption(OwnPagesOption, LargeBlockBytes);
            SetOption(SlackOption, SlackBytes);
            SetOption(HeapsOption, MostHeaps);
        }
    }

    public void EndFrame()
    {
        // The clock starts anew when the world is reset.
        if (Trim != null && Math.Abs(Clock.RealTime - lastTrim) >= SecondsBetweenTrims)
        {
            lastTrim = Clock.RealTime;
            ThreadPool.UnsafeQueueUserWorkItem(static _ => Trim(0), null);
        }
    }

    /// <summary>Links a shader on fresh pages, which take memory only where something is written: half a megabyte less for each.</summary>
    public static void LinkSparingly(Action link)
    {
        if (Trim == null)
        {
            link();
            return;
        }

        Trim(0);
        SetOption(OwnPagesOption, ShaderBlockBytes);
        link();
        SetOption(OwnPagesOption, LargeBlockBytes);
    }
}
