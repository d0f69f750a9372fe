namespace Tumbleway.Game;

/// <summary>Puts on the hat of the country in which it stands: the template in "Obstacle/Hats" that is named after the sky.</summary>
public sealed class Hat : Component
{
    /// <summary>Where the head ends.</summary>
    public float Height = 2.7f;

    private SceneObject? worn;
    private int country = -1;

    protected override void Activated()
    {
        if (country == RunSequences.Country)
        {
            return;
        }

        country = RunSequences.Country;
        worn?.Destroy();
        worn = SpawnManager.instance?.Country.Hat?.Copy(Owner);
        worn?.LocalPosition = new(0, Height, 0);
    }
}
