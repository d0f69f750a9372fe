namespace Tumbleway.Game;

/// <summary>An arrow has led from one button to another.</summary>
internal readonly record struct KeyStep(Button From, Button To, Vector2 Arrow);
