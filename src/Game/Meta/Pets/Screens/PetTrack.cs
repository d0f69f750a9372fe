namespace Tumbleway.Game;

/// <summary>A track on which tokens improve a pet's skill: how far it has come, and the step's price. What it is called is told beside the skill.</summary>
public sealed class PetTrack : Component
{
    public SceneObject Icon = null!;

    /// <summary>A dial round the icon, for a wait that shrinks.</summary>
    public Image? Dial;

    /// <summary>The levels, now and after the next step.</summary>
    public Slider Now = null!;
    public Slider Next = null!;

    public Label Amount = null!;
    public ButtonPayConfig Buy = null!;

    /// <summary>Stands in the button's place at the end of the track.</summary>
    public SceneObject Complete = null!;

    /// <param name="amountAt">What the skill can do at a level.</param>
    /// <param name="price">Null when the track rests or has come to its end.</param>
    public void Show(Func<int, string> amountAt, int level, int top, TokenPrice? price)
    {
        Amount.Text = Change(amountAt(level), amountAt(price is null ? level : level + 1));
        (Now.Max, Next.Max) = (top, top);
        (Now.Value, Next.Value) = (level, price is null ? level : level + 1);
        Complete.Active = level >= top;
        Buy.OfferTokens(price, "CollectUpgrade");
    }

    /// <summary>What something is, and becomes. The unit stands behind the second.</summary>
    public static string Change(string now, string next) =>
        now == next ? now : $"{now[..(now.LastIndexOfAny([.. "0123456789"]) + 1)]} → {next}";
}
