namespace Tumbleway.Game;

/// <summary>
/// On a thing that looks as if it wants to be touched, such as a chest, a prize or a hero: it hops and squeaks, and takes the free way that
/// belongs to it. It never pays, nor starts a video or a run.
/// </summary>
public sealed class Ticklish : Component, IClickHandler
{
    public string Sound = "eggWobble";

    /// <summary>Otherwise it only jokes, as what can't be had yet.</summary>
    public bool Opens = true;

    void IClickHandler.PointerClicked(PointerEvent pointer)
    {
        (Owner.GetInParents<Hop>() ?? Owner.GetInChildren<Hop>())?.Play();
        if (Opens && FindWay() is { } way)
        {
            way.Press();
        }
        else if (Owner.Get<HeroPortrait>() is { } hero)
        {
            hero.Laugh();
        }
        else
        {
            MusicManager.PlayVaried(Sound);
        }
    }

    /// <summary>
    /// The free one among the nearest buttons around it: a prize opens by the one that leads on, a chest by its own. One that has a price shows
    /// what is in it. What costs nothing comes first, and what another such thing lies nearer to is that one's.
    /// </summary>
    private Button? FindWay()
    {
        var choices = PointerRouter.Pressable().FindAll(static button =>
            button.Toll is not (Toll.Exit or Toll.Wish or Toll.Touch or Toll.Previous or Toll.Next));
        for (var around = Owner; around is not null; around = around.Parent)
        {
            if (choices.FindAll(button => button.Owner.IsWithin(around)) is { Count: > 0 } nearest)
            {
                nearest.RemoveAll(button => IsOfAnother(button, around));
                return nearest.Find(static button => button.Toll is Toll.Gift or Toll.On) ?? nearest.Find(static button => button.OnlyShows);
            }
        }
        return null;
    }

    /// <param name="around">The least that holds both the button and this.</param>
    private static bool IsOfAnother(Button button, SceneObject around)
    {
        for (var item = button.Owner; item != around; item = item.Parent!)
        {
            if (item.GetAllInChildren<Ticklish>().Exists(static other => other.Opens))
            {
                return true;
            }
        }
        return false;
    }
}
