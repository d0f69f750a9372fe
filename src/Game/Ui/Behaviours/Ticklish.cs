namespace Tumbleway.Game;

/// <summary>
/// On a thing that looks as if it wants to be touched, such as a chest, an egg or a present: it hops and squeaks, and opens if that is free now.
/// It never pays nor starts a video.
/// </summary>
public sealed class Ticklish : Component, IClickHandler
{
    public string Sound = "eggWobble";

    void IClickHandler.PointerClicked(PointerEvent pointer)
    {
        Owner.Get<Hop>()?.Play();
        if (Owner.Parent!.GetAllInChildren<Button>().Find(Opens) is { } way)
        {
            way.Press();
        }
        else
        {
            MusicManager.PlayVaried(Sound);
        }
    }

    /// <summary>The one thing beside it that can be done now.</summary>
    private static bool Opens(Button beside) => beside.Toll is Toll.Gift or Toll.On or Toll.Free && PointerRouter.PressPoint(beside) is not null;
}
