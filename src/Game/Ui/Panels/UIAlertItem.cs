namespace Tumbleway.Game;

/// <summary>A tip reached its resting point (<paramref name="isHalf"/>) or has vanished.</summary>
public delegate void OnAlertTipFinish(UIAlertItem item, bool isHalf);

/// <summary>One alert tip: it waits, rises, and flies off. It runs in real time, as tips also show while a run is paused.</summary>
public sealed class UIAlertItem : Component, IPreviewed
{
    private const float LeavingSeconds = 0.3f;

    public Label? tipLabel;

    /// <summary>Sends the tip on the usual way from where it stands, at once and without telling anybody.</summary>
    public void showTip(string tips)
    {
        var usual = UIManager.instance;
        showTip(tips, evt: null, delayTime: 0, usual.defaultTime, Owner.LocalPosition, usual.defaultTopPos, usual.defaultEndPos);
    }

    public void showTip(
        string tips, OnAlertTipFinish? evt, float delayTime, float time, Vector3 fromPos, Vector3 toPos, Vector3 endPos)
    {
        (tipLabel ?? Owner.GetInChildren<Label>())?.Text = tips;
        Owner.LocalPosition = fromPos;
        Owner.Active = true;
        Tweens.Sequence(Owner)
            .ThenWait(delayTime)
            .Then(Tweens.MoveLocal(Owner, toPos, time / 2))
            .ThenCall(() => evt?.Invoke(this, isHalf: true))
            .Then(Tweens.MoveLocal(Owner, endPos, LeavingSeconds))
            .With(Tweens.Fade(Owner.GetOrAdd<Group>(), 0, LeavingSeconds))
            .ThenCall(() => Owner.Active = false)
            .ThenCall(() => evt?.Invoke(this, isHalf: false))
            .InRealTime();
    }

    void IPreviewed.Preview() => tipLabel?.Text = WordConfigUI.FRAGMENT_NOT_ENOUGH;
}
