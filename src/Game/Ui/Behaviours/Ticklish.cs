namespace Tumbleway.Game;

/// <summary>
/// On a thing that looks as if it wants to be touched, such as a chest, a prize or a hero: it hops and squeaks, and takes the free way that
/// belongs to it. It never pays, nor starts a video or a run, but lets the button hop that does.
/// </summary>
public sealed class Ticklish : Component, IClickHandler
{
    private const float SecondsOfHops = 0.6f;

    public string Sound = "eggWobble";

    /// <summary>Otherwise it only jokes, as what can't be had yet.</summary>
    public bool Opens = true;

    void IClickHandler.PointerClicked(PointerEvent pointer)
    {
        (Owner.GetInParents<Hop>() ?? Owner.GetInChildren<Hop>())?.Play();
        var nearest = Nearest();
        if (Opens && FreeWay(nearest) is { } way)
        {
            way.Press();
            return;
        }
        if (nearest.FindAll(static button => button.Toll is Toll.Gift or Toll.Film or Toll.Price)
            .MinBy(button => Vector2.Distance(button.Layout.CanvasBounds.Centre, pointer.Position)) is { } price)
        {
            var hop = price.Owner.GetOrAdd<Hop>();
            (hop.Times, hop.Seconds) = (2, SecondsOfHops);
            hop.Play();
        }
        if (Owner.Get<HeroPortrait>() is { } hero)
        {
            hero.Laugh();
        }
        else
        {
            MusicManager.PlayVaried(Sound);
        }
    }

    /// <summary>
    /// A prize opens by the one that leads on, a chest by its own. One that has a price shows what is in it. What costs nothing comes first.
    /// </summary>
    private static Button? FreeWay(List<Button> nearest) =>
        nearest.Find(static button => button.Toll is Toll.Gift or Toll.On) ?? nearest.Find(static button => button.OnlyShows);

    /// <summary>The buttons around it. What another such thing lies nearer to is that one's.</summary>
    private List<Button> Nearest()
    {
        var choices = PointerRouter.Pressable().FindAll(static button =>
            button.Toll is not (Toll.Exit or Toll.Wish or Toll.Touch or Toll.Previous or Toll.Next));
        for (var around = Owner; around is not null; around = around.Parent)
        {
            if (choices.FindAll(button => button.Owner.IsWithin(around)) is { Count: > 0 } nearest)
            {
                nearest.RemoveAll(button => IsOfAnother(button, around));
                return nearest;
            }
        }
        return [];
    }

    /// <param name="around">The least that holds both the button and this.</param>
    private bool IsOfAnother(Button button, SceneObject around)
    {
        for (var item = button.Owner; item != around; item = item.Parent!)
        {
            if (item.GetAllInChildren<Ticklish>().Exists(other => other.Opens || !Opens))
            {
                return true;
            }
        }
        return false;
    }
}
