namespace Tumbleway.Game;

/// <summary>A tip reached its resting point (<paramref name="isHalf"/>) or has vanished.</summary>
public delegate void OnAlertTipFinish(UIAlertItem item, bool isHalf);

/// <summary>One alert tip: it waits, rises, and flies off. It runs in real time, as tips also show while a run is paused.</summary>
public sealed class UIAlertItem : Component, IPreviewed
{
    public const float LeavingSeconds = 0.3f;

    /// <summary>For so long a tip stays in any case.</summary>
    private const float ReadingSeconds = 0.6f;

    // So many words a second reads a child of seven, and so many signs of a script without spaces are a word.
    private const float WordsPerSecond = 2;
    private const float SignsPerWord = 2;
    private const char FirstSign = '\u2E80';
    private const float LongestReading = 6;

    /// <summary>The tip is as wide as its text, between these.</summary>
    private const float LeastWidth = 260;

    public const float MostWidth = 660;
    private const float Margins = 84;

    public Label? tipLabel;

    /// <summary>Flies up round a tip that tells of a gain.</summary>
    public SceneObject? Sparks;

    /// <summary>Tips that show together stand in rows, from 0 at the top.</summary>
    [NotAuthored] public int Row;

    /// <summary>How many rows it takes.</summary>
    [NotAuthored] public int Rows = 1;

    /// <summary>The one that has to go before this one comes.</summary>
    [NotAuthored] public UIAlertItem? Ahead;

    /// <summary>It only says what there is to see, and leaves as soon as the player sees to something.</summary>
    [NotAuthored] public bool IsNews;

    /// <summary>Seconds for which it was there already, above another panel.</summary>
    [NotAuthored] public float SecondsBefore;

    private float appearsAt;
    private Action leave = static () => { };
    private Action rise = static () => { };

    public bool IsLeaving { get; private set; }

    public string Words => tipLabel?.Text ?? "";

    public Sprite? Picture => tipLabel?.Icon;

    public bool IsUnreadGain => Sparks is { Active: true } && IsUnread;

    /// <summary>A slow reader isn't through with it.</summary>
    public bool IsUnread => !IsLeaving && SecondsSeen < SecondsToRead;

    public float SecondsSeen => SecondsBefore + MathF.Max(0, Clock.RealTime - appearsAt);

    private float SecondsToRead
    {
        get
        {
            var words = MathF.Max(Words.Count(char.IsWhiteSpace) + 1, Words.Count(static sign => sign >= FirstSign) / SignsPerWord);
            return MathF.Min(LongestReading, words / WordsPerSecond);
        }
    }

    private bool IsWaiting => Ahead.OrNull() is { IsLeaving: false };

    private bool CouldBeRead => Clock.RealTime - appearsAt >= ReadingSeconds;

    /// <summary>Sends the tip on the usual way from where it stands, at once and without telling anybody.</summary>
    public void showTip(string tips)
    {
        var usual = UIManager.instance.Tips;
        showTip(tips, evt: null, delayTime: 0, usual.defaultTime, Owner.LocalPosition, usual.defaultTopPos, usual.defaultEndPos);
    }

    public void showTip(
        string tips, OnAlertTipFinish? evt, float delayTime, float time, Vector3 fromPos, Vector3 toPos, Vector3 endPos)
    {
        tipLabel ??= Owner.GetInChildren<Label>();
        tipLabel?.Text = tips;
        FitWidth();
        Owner.LocalPosition = fromPos;
        Owner.Active = !IsWaiting;
        (appearsAt, IsLeaving) = (IsWaiting ? float.PositiveInfinity : Clock.RealTime + delayTime, false);
        leave = () =>
        {
            IsLeaving = true;
            evt?.Invoke(this, isHalf: true);
            Tweens.Sequence(Owner)
                .Then(Tweens.MoveLocal(Owner, endPos, LeavingSeconds))
                .With(Tweens.Fade(Owner.GetOrAdd<Group>(), 0, LeavingSeconds))
                .ThenCall(() => Owner.Active = false)
                .ThenCall(() => evt?.Invoke(this, isHalf: false))
                .InRealTime();
        };
        rise = () => Tweens.Sequence(Owner)
            .Then(Tweens.MoveLocal(Owner, toPos, time / 2))
            .ThenWait(MathF.Max(0, SecondsToRead - SecondsBefore - time / 2))
            .ThenCall(LeaveWhenRead)
            .InRealTime();
        Tweens.Sequence(Owner).ThenWait(delayTime).ThenCall(RiseInTurn).InRealTime();
    }

    /// <summary>Has other words from now on, and stays as long as if it had just come.</summary>
    public void SayInstead(string text)
    {
        tipLabel?.Text = text;
        FitWidth();
        Tweens.Kill(Owner);
        rise();
    }

    /// <summary>Makes room for a window that opens, once the tip could be read.</summary>
    public void MakeRoom()
    {
        if (!IsLeaving && (IsNews || IsWaiting || CouldBeRead))
        {
            Leave();
        }
    }

    public void Leave()
    {
        Tweens.Kill(Owner);
        leave();
    }

    /// <summary>Shows what came beside the words, in a shower of sparks.</summary>
    public void Celebrate(Sprite? picture)
    {
        Illustrate(picture);
        Sparks?.Active = true;
    }

    public void Illustrate(Sprite? picture)
    {
        tipLabel?.Icon = picture;
        FitWidth();
    }

    /// <summary>Can be pressed, once.</summary>
    public void Answer(Action pressed)
    {
        Owner.GetOrAdd<TouchArea>();
        var button = Owner.GetOrAdd<Button>();
        button.Clicked.Add(() =>
        {
            // Whoever is off to the road taps no door open behind them.
            if (!IsLeaving)
            {
                Leave();
                pressed();
            }
        });
        button.Tell(Toll.Wish);
    }

    /// <summary>It can still be read, or is about to appear.</summary>
    public bool Says(string text) => !IsLeaving && tipLabel?.Text == text;

    /// <summary>Makes it plain that something was not possible.</summary>
    public void Refuse()
    {
        Owner.Get<SoundCue>()?.Key = "Alert";
        Owner.Get<HeadShake>()?.Play();
    }

    void IPreviewed.Preview() => tipLabel?.Text = WordConfigUI.FRAGMENT_NOT_ENOUGH;

    private void RiseInTurn()
    {
        if (IsWaiting)
        {
            Tweens.Sequence(Owner).ThenWait(LeavingSeconds).ThenCall(RiseInTurn).InRealTime();
            return;
        }
        appearsAt = MathF.Min(appearsAt, Clock.RealTime);
        Owner.Active = true;
        rise();
    }

    /// <summary>Whoever steers there by keys finds the news still there.</summary>
    private void LeaveWhenRead()
    {
        if (IsNews && KeyboardControl.IsUsing(Owner))
        {
            Tweens.Sequence(Owner).ThenWait(ReadingSeconds).ThenCall(LeaveWhenRead).InRealTime();
        }
        else
        {
            leave();
        }
    }

    private void FitWidth()
    {
        if (tipLabel is { } label)
        {
            Owner.Layout().Width = Math.Clamp(label.PreferredSize.X + Margins, LeastWidth, UIManager.instance.Tips.Room);
        }
    }
}
