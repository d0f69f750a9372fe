namespace Tumbleway.Game;

/// <summary>
/// Gives what can be pressed now a seat in a corner behind the hero's heels, where a thumb reaches it and no road lies ahead. A button
/// keeps its seat, also while it runs, rests or can't be used, and comes back to it, so that the thumb finds each where it was; only as a run
/// begins do they close ranks. What is only offered takes no seat, but hangs small above the others. A power that runs goes up under the hearts
/// meanwhile.
/// </summary>
public sealed class ThumbSeats : Element
{
    private const float GlidePace = 11;
    private const float GrowSeconds = 0.28f;
    private const float ShrinkSeconds = 0.16f;
    private const float VisibleShare = 0.4f;
    private const float StatusScale = 0.76f;
    private const float RestingScale = 0.76f;

    /// <summary>
    /// From the corner, each with the scale of a button there. The upper ones leave the names of the lower ones' keys free, and stand in a
    /// column, as beside it the hero runs in a portrait window.
    /// </summary>
    private static readonly (Vector2 At, float Scale)[] Seats =
    [
        (new(78, 78), 1), (new(206, 78), 1), (new(60, 204), 0.76f), (new(60, 304), 0.76f), (new(60, 404), 0.76f), (new(60, 504), 0.76f),
    ];

    /// <summary>The first of the small ones.</summary>
    private const int FirstUpperSeat = 2;

    private static readonly Vector2 FirstStatus = new(70, -158);
    private static readonly Vector2 NextStatus = new(0, -98);

    private readonly SceneObject?[] taken = new SceneObject?[Seats.Length];
    private readonly SceneObject?[] running = new SceneObject?[Seats.Length];

    /// <summary>Who sat last on each of the taken ones.</summary>
    private readonly SceneObject?[] homes = new SceneObject?[Seats.Length];

    /// <summary>0 for each item that is away, 1 for one that has arrived.</summary>
    private float[] presence = [];

    private float[] sizes = [];
    private Seating[] places = [];

    /// <summary>The one that is wanted first stands first; all are 116 wide.</summary>
    public List<SceneObject> Items { get; set; } = [];

    public bool IsRight { get; set; }

    protected override void Created() => GameEventDispatcher.addListener(G_StartGameEvent.EVT_TAG, OnRunStarts);

    protected override void Destroyed() => GameEventDispatcher.removeListener(G_StartGameEvent.EVT_TAG, OnRunStarts);

    protected override void Activated() =>
        (presence, sizes, places) = (new float[Items.Count], new float[Items.Count], new Seating[Items.Count]);

    protected override void LateStep()
    {
        CloseRanks(running);
        for (var i = 0; i < Items.Count; i++)
        {
            // What can be used takes its seat before anything that has to rest.
            places[i] = PlaceOf(Items[i]);
            if (places[i] == Seating.Thumb)
            {
                Sit(taken, Items[i], wants: true, keeps: true);
            }
        }
        var offers = 0;
        for (var i = 0; i < Items.Count; i++)
        {
            var (item, place) = (Items[i], places[i]);
            var isNew = presence[i] == 0;
            presence[i] = !item.IsActiveInWorld ? 0
                : Math.Clamp(presence[i] + Clock.StepLength / (place == Seating.None ? -ShrinkSeconds : GrowSeconds), 0, 1);
            var status = Sit(running, item, wants: place == Seating.Status, keeps: place == Seating.Status);
            var thumb = Sit(taken, item, wants: place == Seating.Rest, keeps: item.Active && place != Seating.Offer);
            if (place == Seating.Offer)
            {
                var above = Math.Max(FirstUpperSeat, Array.FindLastIndex(taken, static seat => seat is not null) + 1) + offers++;
                var (at, scale) = Seats[Math.Min(above, Seats.Length - 1)];
                Place(i, at, scale, isNew);
            }
            else if (thumb >= 0 && place is Seating.Thumb or Seating.Rest)
            {
                var (at, scale) = Seats[thumb];
                Place(i, at, place == Seating.Rest ? MathF.Min(scale, RestingScale) : scale, isNew);
            }
            else if (status >= 0)
            {
                Place(i, new Vector2(0, Layout.Height) + FirstStatus + status * NextStatus, StatusScale, isNew);
            }
            if (item.Get<Group>() is { } group)
            {
                // One that comes back can be pressed before it is seen.
                var isThere = place != Seating.None || !item.IsActiveInWorld;
                (group.Alpha, group.Interactable) = (MathF.Max(isThere ? 0.01f : 0, MathF.Min(1, presence[i] / VisibleShare)), isThere);
            }
        }
    }

    private static Seating PlaceOf(SceneObject item)
    {
        var place = !item.IsActiveInWorld ? Seating.None : item.Get<CountdownButton>()?.Seating ?? Seating.Thumb;
        return place is Seating.Thumb or Seating.Offer && GameRunUI.instance.OrNull()?.Debuts.Admit(item) == false ? Seating.None : place;
    }

    private static void CloseRanks(SceneObject?[] seats)
    {
        var free = 0;
        for (var i = 0; i < seats.Length; i++)
        {
            if (seats[i] is { } item)
            {
                seats[i] = null;
                seats[free++] = item;
            }
        }
    }

    /// <returns>The item's seat, or -1.</returns>
    private int Sit(SceneObject?[] seats, SceneObject item, bool wants, bool keeps)
    {
        var seat = Array.IndexOf(seats, item);
        if (seat >= 0 && !keeps)
        {
            seats[seat] = null;
            return -1;
        }
        if (wants && seat < 0 && (seats == taken ? FreeSeat(item) : Array.IndexOf(seats, null)) is >= 0 and var free)
        {
            seats[seat = free] = item;
        }
        return seat;
    }

    /// <returns>At best its old one, or one to which nobody else comes back; -1 if all are taken.</returns>
    private int FreeSeat(SceneObject item)
    {
        var home = Array.IndexOf(homes, item);
        home = home < 0 ? Array.IndexOf(homes, null) : home;
        var free = home >= 0 && taken[home] is null ? home : Array.IndexOf(taken, null);
        if (free >= 0)
        {
            homes[free] = item;
        }
        return free;
    }

    private void OnRunStarts(object? sender, GameEvent evt)
    {
        foreach (ref var seat in taken.AsSpan())
        {
            if (seat?.Get<CountdownButton>() is { SeatingAfterwards: not Seating.Thumb })
            {
                seat = null;
            }
        }
        CloseRanks(taken);
        taken.CopyTo(homes, 0);
    }

    private void Place(int index, Vector2 fromCorner, float scale, bool isNew)
    {
        var item = Items[index];
        var goal = fromCorner with { X = IsRight ? -fromCorner.X : fromCorner.X };
        var pull = isNew ? 1 : 1 - MathF.Exp(-GlidePace * Clock.StepLength);
        item.Layout().At = Vector2.Lerp(item.Layout().At, goal, pull);
        sizes[index] = float.Lerp(sizes[index], scale, pull);
        item.LocalScale = new Vector3(sizes[index] * MathF.Max(0.01f, Ease.OutBack.At(presence[index])));
    }
}
