namespace Tumbleway.Game;

/// <summary>On a panel with buttons on both sides and somebody in the middle: where there is room for tips.</summary>
public sealed class TipRoom : Component
{
    public float Width = UIAlertItem.MostWidth;

    /// <summary>So much higher than elsewhere they rest.</summary>
    public float Lift;
}
