namespace Tumbleway.Engine;

/// <summary>
/// In a wide window, what lies under its object shows beside the canvas too, as <see cref="Confetti"/> always does, but can't be pressed there.
/// What lies neither under one nor on a <see cref="WideLayer"/> fades at the canvas's sides, so that things can wait or leave there.
/// </summary>
public sealed class Panorama : Element;
