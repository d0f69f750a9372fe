namespace Tumbleway.Game;

/// <summary>Marks where an authored piece of a map begins and ends. Where it forks it has a second end.</summary>
public sealed class MapNode : Component
{
    public int ThemeID;
    public int ID;

    /// <summary>Above 0 for a fork.</summary>
    public int transitionType;
    public bool isCurve;

    public SceneObject? StartPoint { get; private set; }
    public SceneObject? EndPoint { get; private set; }
    public SceneObject? EndPoint2 { get; private set; }

    public void EnableStartPoint() => StartPoint?.Get<Shape>()?.IsOn = true;

    protected override void Created() =>
        (StartPoint, EndPoint, EndPoint2) = (Owner.Child("Start"), Owner.Child("End"), transitionType > 0 ? Owner.Child("End2") : null);
}
