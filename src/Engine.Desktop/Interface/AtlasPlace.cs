namespace Tumbleway.Engine.Desktop;

/// <summary>Where an artwork lies in the atlas; ToTexture turns its own units into texture coordinates.</summary>
internal readonly record struct AtlasPlace(AtlasPage Page, Matrix3x2 ToTexture);
