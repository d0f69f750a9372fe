namespace Tumbleway.Game;

/// <summary>Opens a dialogue when the hero passes, or when a stop of the run has lasted for some time.</summary>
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
        if (!openTimeTrigger && other.IsHeroBody())
        {
            UISpeak.Show(storyID, key: Owner.GetInParents<Ground>() is { key.Length: > 0 } piece ? piece.key : null);
        }
    }
}
