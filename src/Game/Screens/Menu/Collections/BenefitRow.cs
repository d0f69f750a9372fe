namespace Tumbleway.Game;

/// <summary>A picture, a name, and an amount now and next.</summary>
public sealed class BenefitRow : Component
{
    public Image Icon = null!;

    /// <summary>May be absent where the picture says it all.</summary>
    public Label? Name;

    public Label Now = null!;

    /// <summary>Shown with <see cref="Next"/>.</summary>
    public SceneObject Arrow = null!;

    public Label Next = null!;

    /// <param name="next">Null when nothing comes after.</param>
    public void Show(Benefit benefit, string? next)
    {
        GameHelper.SetSpriteCustom(Icon, benefit.Icon);
        Name?.Text = benefit.Name;
        (Now.Text, Next.Text) = (benefit.Amount, next ?? "");
        Arrow.Active = Next.Owner.Active = next is not null;
    }
}
