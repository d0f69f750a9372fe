namespace Tumbleway.Game;

/// <summary>
/// Who hits nothing, though there are toys in reach, is shown again how one does it: a finger swings over the nearest one, or where the next
/// one will be, until a slash has hit.
/// </summary>
public sealed class SlashHint
{
    /// <summary>Of a time in which a toy could have been hit.</summary>
    private const float Patience = 2;

    /// <summary>Where the first toys in reach are drawn, from the middle of the screen.</summary>
    private static readonly Vector2 MeetingPlace = new(0, 60);

    private float missed;
    private bool isShown;
    private bool isAboutBoss;

    /// <summary>Nothing else should be explained now.</summary>
    public bool IsDue => missed >= Patience;

    /// <summary>The lesson has fingers of its own, and elsewhere nobody slashes.</summary>
    private static bool IsForSlashing => LevelModelManager.Instance is { IsEnemyLevel: true, isEnemyTutorial: false };

    public void NoteHit() => missed = 0;

    /// <summary>Taps that miss a boss are hard to aim; a swipe finds it.</summary>
    public void NoteTap()
    {
        (missed, isAboutBoss) = (Patience, true);
        BossControl.Bar?.Advise("SlashTitle");
    }

    /// <param name="target">Where on the screen the nearest toy is.</param>
    public void Step(Vector2? target)
    {
        if (!IsForSlashing)
        {
            (missed, isShown) = (0, false);
            return;
        }
        if (isAboutBoss && !BossManager.IsBossInPlay)
        {
            (missed, isAboutBoss) = (0, false);
        }
        // A boss shows by itself what can be hit, and when.
        missed += target is null || BossManager.IsBossInPlay ? 0 : Clock.Delta;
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
