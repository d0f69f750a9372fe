namespace Tumbleway.Game;

/// <summary>
/// Opens a dialogue when the hero passes, or when a stop of the run has lasted for some time. The run waits for one that the hero
/// has met, so that nobody must read and dodge at once.
/// </summary>
public sealed class StoryControl : Component
{
    public int storyID;

    /// <summary>Whether a stop opens it, after <see cref="time"/> seconds, instead of the hero.</summary>
    public bool openTimeTrigger;

    public float time;

    public void ShowStory()
    {
        if (GameHelper.isFromLoading)
        {
            UISpeak.Show(storyID);
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (!openTimeTrigger && other.IsHeroBody() && GameHelper.isFromLoading)
        {
            Master.SaveAndPause();
            PlayerControl.Instance?.PauseAnimator();
            var key = Owner.GetInParents<Ground>() is { key.Length: > 0 } piece ? piece.key : null;
            UISpeak.Show(storyID, GoOn, key, isAboveHero: true);
        }
    }

    private static void GoOn(bool wasTold)
    {
        PlayerControl.Instance?.ResumeAnimator();
        Master.Restore();
        if (wasTold)
        {
            HeroHold.FindRoad();
        }
    }
}
