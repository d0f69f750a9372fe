namespace Tumbleway.Game;

/// <summary>Puts on the hat of the country in which it stands: the template in "Obstacle/Hats" that is named after the sky.</summary>
public sealed class Hat : Component
{
    /// <summary>Where the head ends.</summary>
    public float Height = 2.7f;

    private SceneObject? worn;
    private Material? sky;

    protected override void Activated()
    {
        if (sky == Atmosphere.Sky)
        {
            return;
        }

        sky = Atmosphere.Sky;
        worn?.Destroy();
        worn = Template.Load($"Obstacle/Hats/{sky.Name}")?.Copy(Owner);
        worn?.LocalPosition = new(0, Height, 0);
    }
}
