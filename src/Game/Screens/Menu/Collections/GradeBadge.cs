namespace Tumbleway.Game;

/// <summary>The badge of a collectable's form, with one, two or three stars. It stands beside the name.</summary>
public sealed class GradeBadge : Component
{
    private string shown = "";

    /// <param name="data">What has no badge hides it.</param>
    /// <param name="form">From 0.</param>
    public void Show(IPayData? data, int form)
    {
        var grade = GameHelper.splitByIndex((data as Collectable)?.Grades ?? "", form);
        Owner.Active = grade.Length > 0;
        if (grade != shown)
        {
            shown = grade;
            GameHelper.SetSpriteCustom(Owner.Get<Image>(), grade);
        }
    }
}
