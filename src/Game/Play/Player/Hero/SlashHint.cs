namespace Tumbleway.Game;

/// <summary>
/// Who hits nothing, though there are toys in reach, is shown again how one does it: a finger swings over the nearest one, until a slash has
/// hit.
/// </summary>
public sealed class SlashHint
{
    /// <summary>Of a time in which a toy could have been hit.</summary>
    private const float Patience = 2;

    /// <summary>Where a boss opens up, from the middle of the screen.</summary>
    private static readonly Vector2 BossPlace = new(0, 60);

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

    /// <param name="target">Where on the screen the nearest toy is that a swipe can hit.</param>
    /// <param name="isInReach">Whether one is so near that it is time to hit it.</param>
    public void Step(Vector2? target, bool isInReach)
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
        missed += isInReach && !BossManager.IsBossInPlay ? Clock.Delta : 0;
        target ??= isAboutBoss ? Canvas.ToScreen(BossPlace) : null;
        if (GameRunEnemyUI.instance.OrNull() is not { } fingers)
        {
            return;
        }
        if (IsDue && target is { } place)
        {
            isShown = true;
            fingers.Show([place]);
        }
        else if (isShown)
        {
            isShown = false;
            fingers.Hide();
        }
    }
}
