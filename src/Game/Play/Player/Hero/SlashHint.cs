namespace Tumbleway.Game;

/// <summary>
/// Who hits nothing, though there are toys in reach, is shown again how one does it: a finger swings over the nearest one, or where the next
/// one will be, until a slash has hit. Bosses and the lesson have fingers of their own.
/// </summary>
public sealed class SlashHint
{
    /// <summary>Of a time in which a toy could have been hit.</summary>
    private const float Patience = 2;

    /// <summary>Where the first toys in reach are drawn, from the middle of the screen.</summary>
    private static readonly Vector2 MeetingPlace = new(0, 60);

    private float missed;
    private bool isShown;

    /// <summary>Nothing else should be explained now.</summary>
    public bool IsDue => missed >= Patience;

    private static bool HasOwnFinger => BossManager.IsBossInPlay || LevelModelManager.Instance is not { IsEnemyLevel: true, isEnemyTutorial: false };

    public void NoteHit() => missed = 0;

    /// <summary>Toys aren't tapped, but whoever taps one wants to hit it.</summary>
    public void NoteTap() => missed = Patience;

    /// <param name="target">Where on the screen the nearest toy is.</param>
    public void Step(Vector2? target)
    {
        if (HasOwnFinger)
        {
            (missed, isShown) = (0, false);
            return;
        }
        missed += target is null ? 0 : Clock.Delta;
        if (GameRunEnemyUI.instance.OrNull() is not { } fingers)
        {
            return;
        }
        if (IsDue)
        {
            isShown = true;
            fingers.Show([target ?? Canvas.ToScreen(MeetingPlace)]);
        }
        else if (isShown)
        {
            isShown = false;
            fingers.Hide();
        }
    }
}
