namespace Tumbleway.Engine;

/// <summary>Facts about the machine and how the game was started. The program fills them in; tests set their own.</summary>
public static class Device
{
    /// <summary>The window got another shape.</summary>
    public static event Action? SightChanged;

    /// <summary>The part of the window that buttons and panels lie on, in units, whatever the size of the window.</summary>
    public static Vector2 ScreenSize { get; } = new(720, 1280);

    /// <summary>
    /// Units from side to side of what the window shows: a wide one has more world on the left and right. Only pictures and the places
    /// of buttons may depend on it, or a run would go otherwise in another window.
    /// </summary>
    public static float SightWidth
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                SightChanged?.Invoke();
            }
        }
    } = ScreenSize.X;

    /// <summary>The system's language as a tag such as "en-US" or "zh-TW".</summary>
    public static string Language { get; set; } = "en";

    /// <summary>Where the player's data lies.</summary>
    public static string DataFolder { get; set; } = Path.Combine(Path.GetTempPath(), "Tumbleway");

    public static int MemoryMegabytes { get; set; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>
    /// Gives memory that is no longer used back to the system, which takes a moment and makes the next loading slower.
    /// </summary>
    public static Action ReturnMemory { get; set; } =
        () => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    /// <summary>Whether cheats and test panels work.</summary>
    public static bool HasDeveloperTools { get; set; }
}
