namespace Tumbleway.Game;

/// <summary>Comes up over something on the map for a moment, with what it holds.</summary>
public sealed class GiftBubble : Component
{
    /// <summary>Long enough to look at; one with something to press stays longer.</summary>
    public float SecondsOpen = 2.5f;

    // Where its middle may lie on the map, so that it doesn't leave the screen and nothing at the edges covers it.
    public float MostLeft = -150;
    public float MostRight = 190;

    /// <summary>Higher up it hangs below its gift, as the map's name would cover it.</summary>
    private const float MostUp = 430;

    /// <summary>What stands beside its gifts would cover it, so their layer comes in front of this one while it is open.</summary>
    public string Above = "";

    private float? rise;
    private int stepsUp;

    private SceneObject Layer => Owner.Parent!.Parent!;

    public void Show()
    {
        Hide();
        stepsUp = Math.Max(0, (Layer.Parent?.Child(Above)?.SiblingIndex ?? 0) - Layer.SiblingIndex);
        Layer.SiblingIndex += stepsUp;
        var place = Owner.Parent!.Layout().At;
        var up = rise ??= Owner.Layout().At.Y;
        Owner.Layout().At = new Vector2(Math.Clamp(place.X, MostLeft, MostRight) - place.X, place.Y + up > MostUp ? -up : up);
        Owner.Active = true;
        this.CancelCall(nameof(Hide));
        this.CallAfter(SecondsOpen, Hide);
    }

    public void Hide()
    {
        Layer.SiblingIndex -= stepsUp;
        stepsUp = 0;
        Owner.Active = false;
    }
}
