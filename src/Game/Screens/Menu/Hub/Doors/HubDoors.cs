namespace Tumbleway.Game;

/// <summary>Hangs every door of the folder UI/Hub/Doors in its place, so that a new screen only adds its file there.</summary>
public sealed class HubDoors : Component
{
    public const string Folder = "UI/Hub/Doors/";

    /// <summary>More red points at once would tell a child nothing; the next one shows when one is gone.</summary>
    private const int MostPoints = 2;

    /// <summary>What is there to be taken comes first, then what can be bought.</summary>
    private static readonly HubPlace[] Calling =
        [HubPlace.Goals, HubPlace.Gifts, HubPlace.Chests, HubPlace.Upgrades, HubPlace.Map, HubPlace.Gear, HubPlace.Play, HubPlace.Shop];

    private List<HubSeat> seats = [];

    public bool HasOpenTray => seats.Exists(seat => seat.Tray is { Active: true });

    /// <summary>The doors behind which a present lies.</summary>
    public IEnumerable<string> Gifts =>
        seats.SelectMany(static seat => seat.OpenDoors).Where(static door => door.HasGift).Select(static door => door.Owner.Name);

    /// <summary>An open tray covers all other places.</summary>
    private IEnumerable<HubSeat> Uncovered => seats.Where(seat => !HasOpenTray || seat.Tray is { Active: true });

    public void Redraw()
    {
        seats.ForEach(seat => seat.Redraw());
        var most = RankPrizes.IsDue ? MostPoints - 1 : MostPoints; // The leaderboard's prize has one of its own.
        var calling = seats.Where(seat => seat.HasNews).OrderBy(seat => Array.IndexOf(Calling, seat.Place)).Take(most).ToList();
        seats.ForEach(seat => seat.ShowPoint(calling.Contains(seat)));
    }

    /// <summary>The one open door of a place that takes no more.</summary>
    public HubDoor? At(HubPlace place) => seats.Find(seat => seat.Place == place)?.OpenDoors.FirstOrDefault();

    /// <summary>The door that calls for the hand and is not under a tray, and what has to be pressed to get there.</summary>
    public (HubDoor Door, SceneObject Step)? NextForHand() => Uncovered
        .OrderBy(static seat => Array.IndexOf(Calling, seat.Place))
        .SelectMany(static seat => seat.OpenDoors.Where(
            static door => door.CallsHand && (door.HasGift || !HubGuide.IsRefused(door.Owner.Name)))
            .Select(door => ((HubDoor, SceneObject)?)(door, seat.StepTo(door))))
        .FirstOrDefault();

    /// <summary>What leads to a door: itself, or the button of its tray.</summary>
    /// <param name="isWorthIt">Null also when the door doesn't pass this.</param>
    public SceneObject? WayTo(string door, Func<HubDoor, bool>? isWorthIt = null) => Uncovered
        .SelectMany(seat => seat.OpenDoors.Where(open => open.Owner.Name == door && isWorthIt?.Invoke(open) != false).Select(seat.StepTo))
        .FirstOrDefault();

    /// <summary>Whether that press is the last: it doesn't only open a tray.</summary>
    public bool IsOneStepTo(string door) => Uncovered.Any(seat => seat.OpenDoors.Any(open => open.Owner.Name == door && seat.IsOneStepTo(open)));

    /// <summary>Goes through a door at once, whether or not it lies in a tray.</summary>
    public void Enter(string door) =>
        seats.SelectMany(static seat => seat.OpenDoors).FirstOrDefault(open => open.Owner.Name == door)?.Owner.Require<Button>().Press();

    public void CloseTrays() => seats.ForEach(seat => seat.Tray?.Active = false);

    protected override void Created()
    {
        seats = Owner.GetAllInChildren<HubSeat>();
        var doors = Content.List(Folder, ".xml")
            .Select(path => Template.Require(path).Copy(prepare: door => door.Name = Path.GetFileName(path)).Require<HubDoor>());
        foreach (var door in doors.OrderBy(door => door.Order))
        {
            seats.Single(seat => seat.Place == door.Place).Hang(door);
        }
    }

    protected override void Activated() => this.RestartRoutine(WatchTheClock());

    private IEnumerator<Wait> WatchTheClock()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (seats.Exists(seat => seat.IsOutdated))
            {
                Redraw();
            }
        }
    }
}
