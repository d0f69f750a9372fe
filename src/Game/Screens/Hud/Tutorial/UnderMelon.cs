namespace Tumbleway.Game;

/// <summary>Stays where the melon is seen that flies at the hero.</summary>
public sealed class OverMelon : Component
{
    protected override void LateStep()
    {
        if (CuterItem.Current.OrNull() is { } melon)
        {
            Owner.LocalPosition = new Vector3(TutorialPointer.ConvertWorldToCanvasPoint(melon.Owner.Position), 0);
        }
    }
}
