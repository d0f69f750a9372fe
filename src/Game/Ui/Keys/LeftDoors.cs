namespace Tumbleway.Game;

/// <summary>
/// Where the player had moved the keys before something opened over it. When that has closed, they stand there again.
/// </summary>
internal sealed class LeftDoors
{
    private readonly List<KeyDoor> doors = [];

    public void Add(KeyDoor door)
    {
        doors.RemoveAll(known => known.Button == door.Button);
        doors.Add(door);
    }

    public void Clear() => doors.Clear();

    /// <summary>The latest that can be pressed again. Those behind it are forgotten with it.</summary>
    public KeyDoor? Take()
    {
        doors.RemoveAll(static door => !door.Button.Exists);
        var latest = doors.FindLastIndex(static door => PointerRouter.PressPoint(door.Button) is not null);
        if (latest < 0)
        {
            return null;
        }
        var door = doors[latest];
        doors.RemoveRange(latest, doors.Count - latest);
        return door;
    }
}
