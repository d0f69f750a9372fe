namespace Tumbleway.Game;

/// <summary>A finished model. A weapon comes in the hand of a stand-in figure, as <paramref name="defaultObj"/>.</summary>
public sealed record ModelInfoItem(SceneObject? modelObj = null, SceneObject? defaultObj = null);
