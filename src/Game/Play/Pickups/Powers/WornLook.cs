namespace Tumbleway.Game;

/// <summary>The look that a runner wears while an effect lasts. It is made once, and flickers to warn of the end.</summary>
public sealed class WornLook
{
    public const float WarningSeconds = 1.5f;

    private const float FlickersPerSecond = 4;

    /// <summary>The share of a flicker for which the look is seen.</summary>
    private const float SeenShare = 0.6f;

    private readonly List<Renderer> renderers = [];
    private SceneObject? look;

    public bool IsShown
    {
        get => look.OrNull() is { Active: true };
        set => look.OrNull()?.Active = value;
    }

    /// <summary>Makes the look unless it is there, and leaves it hidden.</summary>
    public void Prepare(Template? template, SceneObject wearer)
    {
        if (look.OrNull() is null)
        {
            look = template?.Copy(wearer);
            look?.SetLayerOfTree(wearer.Layer);
            renderers.Clear();
            renderers.AddRange(look?.GetAllInChildren<MeshRenderer>() ?? []);
        }
        IsShown = false;
    }

    /// <summary>Shows the look from its beginning.</summary>
    public void PutOn(Template? template, SceneObject wearer)
    {
        Prepare(template, wearer);
        IsShown = true;
    }

    /// <summary>Goes with whoever climbs a wall, grows with a giant, and flickers in the last moments.</summary>
    /// <param name="aside">From the wearer's place to where their models are.</param>
    public void Follow(Vector3 aside, float wearerSize, float timeLeft)
    {
        look?.LocalPosition = aside;
        look?.LocalScale = new Vector3(wearerSize);
        var isSeen = timeLeft > WarningSeconds || timeLeft * FlickersPerSecond % 1 < SeenShare;
        foreach (var renderer in renderers)
        {
            renderer.IsOn = isSeen;
        }
    }
}
