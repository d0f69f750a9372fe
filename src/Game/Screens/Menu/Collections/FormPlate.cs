namespace Tumbleway.Game;

/// <summary>The name and the badge of the form that stands beside the present one.</summary>
public sealed class FormPlate : Component
{
    public Label Name = null!;
    public GradeBadge Grade = null!;

    /// <param name="form">From 0; null when there is no other.</param>
    public void Show(IPayData data, int? form)
    {
        Owner.Active = form is not null;
        if (form is { } other)
        {
            Name.Text = data.Iitem.NameIn(other);
            Grade.Show(data, other);
        }
    }
}
