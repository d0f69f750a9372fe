namespace Tumbleway.Engine;

/// <summary>
/// In a wide window, what lies under its object shows beside the canvas too. Anything else fades there, so that things can wait or
/// leave at the sides.
/// </summary>
public sealed class Panorama : Element;
