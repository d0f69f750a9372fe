namespace Tumbleway.Game;

/// <summary>On a panel with buttons on both sides: so much room is there for a tip between them.</summary>
public sealed class TipRoom : Component
{
    public float Width = UIAlertItem.MostWidth;
}
