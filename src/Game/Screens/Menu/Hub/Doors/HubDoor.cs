namespace Tumbleway.Game;

/// <summary>
/// A button of the hub that leads to a screen. Its template lies in UI/Hub/Doors and tells where it hangs; the class derived from
/// this one holds what a press does, and what the button shows of the things behind it.
/// </summary>
public abstract class HubDoor : Component
{
    public HubPlace Place;

    /// <summary>Its turn among the doors of its place.</summary>
    public int Order;

    /// <summary>A press would do something. Before the first lesson is over no door shows at all.</summary>
    public virtual bool IsThere => true;

    /// <summary>Not earned yet: the button is grey, and a press tells why.</summary>
    public virtual bool IsGrey => false;

    /// <summary>The red point: something can be had at once, and for nothing.</summary>
    public virtual bool HasNews => false;

    /// <summary>A present lies here. The hand comes back until it is taken.</summary>
    public bool HasGift => HasNews && (Place is HubPlace.Gifts or HubPlace.Chests);

    /// <summary>What the hub says of that present, beside its picture.</summary>
    public virtual (string Words, string Picture) Present => (GameHelper.GetStrByKey("HubGiftWaits"), "gift");

    /// <summary>The film in the red point's place: what is new there asks for a video.</summary>
    public virtual bool AsksForVideo => false;

    /// <summary>Nothing is for sale there, but for videos, whether or not one is still to be had today.</summary>
    public virtual bool IsForVideos => ShowsFilm;

    public bool ShowsFilm => AsksForVideo && !HadNews && !UniversalVideoManager.IsSparingVideos;

    /// <summary>Only for sale, and the player can't pay for it: the keys begin elsewhere.</summary>
    public virtual bool IsTooDear => false;

    /// <summary>The arrow in the red point's place: the player has the coins for something new there.</summary>
    public virtual bool HasBargain => false;

    /// <summary>Gives a button its name and picture where these change with what is behind it.</summary>
    public virtual void Dress() { }

    /// <summary>As it was when the hub was drawn last.</summary>
    [NotAuthored] public bool HadNews;

    /// <summary>The hand points here.</summary>
    public virtual bool CallsHand => false;
}
