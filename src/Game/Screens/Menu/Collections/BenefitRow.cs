namespace Tumbleway.Game;

/// <summary>A picture, a name, and an amount now and next.</summary>
public sealed class BenefitRow : Component
{
    /// <summary>An amount with nothing after it may be a word.</summary>
    private const float RoomAlone = 280;

    private const int LongestNumber = 6;
    private const float Gap = 16;

    public Image Icon = null!;

    /// <summary>May be absent where the picture says it all.</summary>
    public Label? Name;

    public Label Now = null!;

    /// <summary>Shown with <see cref="Next"/>.</summary>
    public SceneObject Arrow = null!;

    public Label Next = null!;

    private float roomBesideNext;
    private Vector4 roomOfName;

    /// <param name="next">Null when nothing comes after.</param>
    public void Show(Benefit benefit, string? next)
    {
        GameHelper.SetSpriteCustom(Icon, benefit.Icon);
        Name?.Text = benefit.Name;
        (Now.Text, Next.Text) = (benefit.Amount, next ?? "");
        Arrow.Active = Next.Owner.Active = next is not null;
        var isWord = next is null && benefit.Amount.Length > LongestNumber;
        Now.Layout.Width = isWord ? Math.Max(RoomAlone, roomBesideNext) : roomBesideNext;
        Name?.Layout.Margins = next is null && !isWord ? roomOfName with { Z = Math.Min(roomOfName.Z, roomBesideNext + Gap) } : roomOfName;
    }

    protected override void Created() => (roomBesideNext, roomOfName) = (Now.Layout.Width, Name?.Layout.Margins ?? default);
}
