namespace Tumbleway.Game;

/// <summary>The short lines that rise over everything: what happened, what was won, what is new, and why something was not done.</summary>
public sealed class AlertTips : Component
{
    /// <summary>Tips raised together leave this many seconds apart.</summary>
    private const float Interval = 0.2f;
    private const float RowHeight = 100;
    private const float NarrowScale = 0.75f;
    private const int MostRowsUp = 2;
    private const int LinesPerRow = 2;
    private const float LineHeight = 42;
    private const float NewsSeconds = 4.5f;

    /// <summary>Of the right corner of the sky. Between it and the coins rises the number of those that just came.</summary>
    private const float CornerHeight = 362;
    private static readonly Vector3 ShortRise = new(0, 20, 0);

    public Template? AlertTip;
    public Vector3 defaultFromPos = new(0, 100, 0);
    public Vector3 defaultTopPos = new(0, 250, 0);
    public Vector3 defaultEndPos = new(0, 400, 0);
    public float defaultTime = 3;

    private readonly Queue<(string Tip, Sprite? Picture)> heldBack = [];

    /// <summary>Were still being read when an answer came, and come again after it.</summary>
    private readonly Queue<(UIAlertItem Tip, float SecondsSeen)> interrupted = [];

    private int rising;
    private bool takesTurns;
    private float room = UIAlertItem.MostWidth;
    private UIAlertItem? refusal;

    /// <summary>Whether a face is in the middle that no gain or answer may cover. The game sets it.</summary>
    public static Func<bool>? IsMiddleTaken { get; set; }

    /// <summary>
    /// Whether somebody speaks, or tells the player what to do. What else there is to tell waits until that is read. The game sets it.
    /// </summary>
    public static Func<bool>? IsExplaining { get; set; }

    /// <summary>No tip is wider.</summary>
    public float Room => TipSpace.HasMiddle ? UIAlertItem.MostWidth
        : TipSpace.IsBesideCard ? MathF.Min(TipSpace.Beside, UIAlertItem.MostWidth)
        : UIManager.instance.GetTopPanel()?.Get<TipRoom>()?.Width ?? room;

    /// <summary>Nothing is being told, nor about to be.</summary>
    public bool IsQuiet
    {
        get
        {
            foreach (var tip in Owner.Children)
            {
                if (tip.Get<UIAlertItem>() is not null)
                {
                    return false;
                }
            }
            return heldBack.Count == 0;
        }
    }

    /// <summary>A slow reader isn't through with what is being told.</summary>
    public bool IsBeingRead => Owner.Children.Any(static tip => tip.Get<UIAlertItem>() is { IsUnread: true });

    private UIAlertItem? Latest => Owner.Children[^1].Get<UIAlertItem>();

    private List<UIAlertItem> Shown => [.. Owner.Children.Select(static tip => tip.Get<UIAlertItem>()).OfType<UIAlertItem>()];

    public void showAlertTip(string tip) => Raise(tip, defaultTime);

    /// <summary>Tells of something that the player gets, and leaves the face of an enemy free.</summary>
    public void ShowGain(string tip, string picture) => ShowGain(tip, Sprite.Find(picture));

    /// <summary>Under the coins, where neither an enemy's face is nor the hero.</summary>
    public void ShowInCorner(string tip, float seconds)
    {
        var aside = TipSpace.HasMiddle ? 0 : Owner.LocalPosition.X;
        var place = new Vector3(Device.SightWidth / 2 / TipSpace.Growth - TipSpace.Margin - aside, CornerHeight, 0);
        ShowAlertTip(tip, delayTime: -1, seconds, place - ShortRise, place, place + ShortRise);
        if (Latest is { Owner: var item })
        {
            item.Layout().Pivot = new(1, 0.5f);
            item.LocalScale *= TipSpace.HasMiddle ? 1 : NarrowScale;
        }
    }

    /// <summary>Tells of something new, beside its picture, for long enough to spell it out.</summary>
    /// <param name="pressed">What a press on it does; without it the tip can't be pressed.</param>
    public void ShowNews(string tip, string picture, Action? pressed = null)
    {
        Raise(tip, NewsSeconds);
        if (Latest is { } item)
        {
            item.IsNews = true;
            item.Illustrate(Sprite.Find(picture));
            if (pressed is not null)
            {
                item.Answer(pressed);
            }
        }
    }

    public void EndNews() => Leave(static tip => tip.IsNews);

    /// <summary>
    /// Tells why something was not done. There is one such answer at a time: whoever presses again and again shakes it, and a new one takes
    /// its place. The second half of a double press gets none, as the first has done what was wanted.
    /// </summary>
    /// <param name="height">Above the lower edge, where it stands over what was pressed; without it the answer comes the usual way.</param>
    public void ShowRefusal(string tip, float? height = null)
    {
        if (refusal.OrNull() is not { IsLeaving: false } shown)
        {
            if (Readiness.Finger.HasDoubled)
            {
                return;
            }
            if (takesTurns)
            {
                Clear();
            }
            if (height is { } place)
            {
                ShowLow(tip, place);
            }
            else
            {
                ShowClearOfFaces(tip);
            }
            shown = refusal = Latest;
        }
        else if (!shown.Says(tip))
        {
            shown.SayInstead(tip);
        }
        shown?.Refuse();
    }

    /// <summary>What was refused before has been done now.</summary>
    public void EndRefusal()
    {
        if (refusal.OrNull() is { IsLeaving: false } shown)
        {
            shown.Leave();
        }
    }

    /// <summary>Tells of something that happened. Who does the same again and again, such as upgrading, reads it once.</summary>
    public void ShowNotice(string tip)
    {
        if (!Shown.Exists(shown => shown.Says(tip)))
        {
            showAlertTip(tip);
        }
    }

    /// <summary>Keeps the tips to a part of the screen.</summary>
    /// <param name="takesTurns">One tip at a time, as a pile of them would cover the road.</param>
    public void Place(Vector2 offset, float width, bool takesTurns = false) =>
        (Owner.LocalPosition, room, this.takesTurns) = (new Vector3(offset, 0), width, takesTurns);

    /// <summary>A window opens: what was told before it stays behind, but for what has only just come.</summary>
    public void MakeRoom() => Leave(static _ => true);

    /// <summary>A window closes, or turns to something else, and takes along what it told. News are for whoever comes back from it.</summary>
    public void LeaveWindow() => Leave(static tip => !tip.IsNews);

    /// <summary>An answer or a lesson comes at once, and what it interrupts comes again after it.</summary>
    public void Clear()
    {
        foreach (var tip in Shown.FindAll(static tip => !tip.IsLeaving))
        {
            if (tip.IsUnread)
            {
                interrupted.Enqueue((tip, tip.SecondsSeen));
            }
            tip.Leave();
        }
    }

    /// <summary>Somebody begins to speak: what was won and not read yet comes again afterwards.</summary>
    public void HoldBack()
    {
        foreach (var tip in Shown)
        {
            if (tip.IsUnreadGain)
            {
                heldBack.Enqueue((tip.Words, tip.Picture));
                tip.Leave();
            }
            else
            {
                tip.MakeRoom();
            }
        }
    }

    /// <param name="delayTime">With 0 or less the tip waits for those that are still rising.</param>
    /// <param name="stacksUp">The next row is the one above.</param>
    public void ShowAlertTip(string tip, float delayTime, float time, Vector3 fromPos, Vector3 toPos, Vector3 endPos, bool stacksUp = false)
    {
        // Each tip that is still there keeps its rows to itself.
        var lines = tip.Count('\n') + 1;
        var (row, rows) = (0, (lines + LinesPerRow - 1) / LinesPerRow);
        var growth = LineHeight * Math.Max(0, lines - LinesPerRow);
        var ahead = takesTurns && Owner.Children.Count > 0 ? Latest : null;
        while (!takesTurns && Owner.Children.Any(shown =>
            shown.Get<UIAlertItem>() is { } other && other.Row < row + rows && row < other.Row + other.Rows))
        {
            row++;
        }
        if (AlertTip?.Copy(Owner).GetOrAdd<UIAlertItem>() is { } item)
        {
            rising++;
            (item.Row, item.Rows, item.Ahead) = (row, rows, ahead);
            item.Owner.Layout().Height += growth;
            item.Owner.LocalScale = new(TipSpace.Growth);

            // A tall stack would reach the next thing above, so the third waits for the first to go.
            var (turn, height) = stacksUp ? Math.DivRem(row, MostRowsUp) : (0, row);
            var place = Vector3.UnitY * ((stacksUp ? 1 : -1) * (RowHeight * height + growth / 2));
            var delay = (delayTime > 0 ? delayTime : Interval * rising) + turn * time;
            item.showTip(tip, OnAlertTipFinish, delay, time, Spread(fromPos + place), Spread(toPos + place), Spread(endPos + place));
        }
    }

    protected override void Step()
    {
        if (IsExplaining?.Invoke() == true)
        {
            return;
        }
        while (heldBack.Count > 0)
        {
            var (tip, picture) = heldBack.Dequeue();
            ShowGain(tip, picture);
        }
        while (interrupted.TryDequeue(out var former))
        {
            showAlertTip(former.Tip.Words);
            if (Latest is { } item)
            {
                item.SecondsBefore = former.SecondsSeen;
                item.Illustrate(former.Tip.Picture);
                refusal = refusal == former.Tip ? item : refusal;
            }
        }
    }

    private void ShowGain(string tip, Sprite? picture)
    {
        if (IsExplaining?.Invoke() == true)
        {
            heldBack.Enqueue((tip, picture));
            return;
        }
        ShowClearOfFaces(tip);
        Latest?.Celebrate(picture);
    }

    private void ShowClearOfFaces(string tip)
    {
        if (IsMiddleTaken?.Invoke() == true)
        {
            ShowInCorner(tip, defaultTime);
        }
        else
        {
            showAlertTip(tip);
        }
    }

    private void ShowLow(string tip, float height)
    {
        var place = new Vector3(TipSpace.HasMiddle ? 0 : -Owner.LocalPosition.X, height / TipSpace.Growth - Canvas.Height / 2, 0);
        ShowAlertTip(tip, delayTime: -1, defaultTime, place - ShortRise, place, place + ShortRise);
    }

    /// <summary>Where tips grow, so does the way to the nearer edge, as with all that hangs from it.</summary>
    private Vector3 Spread(Vector3 place)
    {
        var edge = MathF.CopySign(Canvas.Height / 2, place.Y) * Vector3.UnitY;
        var aside = TipSpace.HasMiddle ? Owner.LocalPosition.X : 0;
        return edge + (place - edge) * TipSpace.Growth - aside * Vector3.UnitX;
    }

    /// <summary>By the usual way, but round the sign of the panel on top.</summary>
    private void Raise(string tip, float seconds)
    {
        if (TipSpace.IsBesideCard)
        {
            var beside = Vector3.UnitX * (TipSpace.SideOfCard + TipSpace.Margin - Owner.LocalPosition.X);
            ShowAlertTip(tip, delayTime: -1, seconds, defaultFromPos + beside, defaultTopPos + beside, defaultEndPos + beside);
            Latest?.Owner.Layout().Pivot = new(0, 0.5f);
            return;
        }
        if (TipSpace.OpenBoard is { } board)
        {
            RaiseOn(board, tip, seconds);
            return;
        }
        var panel = UIManager.instance.GetTopPanel();
        var lift = panel?.Get<TipRoom>()?.Lift ?? 0;
        var row = RowHeight * TipSpace.Growth;
        var (bottom, top) = (HeightOf(defaultFromPos) - row / 2, HeightOf(defaultTopPos) + row / 2);
        var way = Signboard.WayRound(panel, bottom, top);
        var detour = Vector3.UnitY * (lift + way / TipSpace.Growth);
        var isBoardBelow = Signboard.WayRound(panel, bottom + way - row, bottom + way) != 0;

        // Where a panel has room for tips, there is none above it.
        var end = panel?.Get<TipRoom>() is null ? defaultEndPos : defaultTopPos;
        ShowAlertTip(tip, delayTime: -1, seconds, defaultFromPos + detour, defaultTopPos + detour, end + detour, stacksUp: isBoardBelow);

        float HeightOf(Vector3 place) => Owner.LocalPosition.Y + Spread(place + Vector3.UnitY * lift).Y;
    }

    private void RaiseOn(Rect board, string tip, float seconds)
    {
        var height = RowHeight * WideLayer.Growth;
        var foot = MathF.Min(board.Max.Y, Canvas.Height / 2 - height - ShortRise.Y);
        var start = new Vector3(board.Centre.X, foot + height / 2, 0) - Owner.LocalPosition;
        ShowAlertTip(tip, delayTime: -1, seconds, start, start + ShortRise, start + 2 * ShortRise, stacksUp: true);
        Latest?.Owner.LocalScale *= WideLayer.Growth;
    }

    private void Leave(Predicate<UIAlertItem> isDue) => Shown.FindAll(isDue).ForEach(static tip => tip.MakeRoom());

    private void OnAlertTipFinish(UIAlertItem item, bool isHalf)
    {
        if (isHalf)
        {
            rising--;
        }
        else
        {
            item.Owner.Destroy();
        }
    }
}
