namespace Tumbleway.Engine;

/// <summary>A text to be set into some room. Lines limits the rows; 0 allows as many as fit.</summary>
public readonly record struct TextOrder(string Text, Pen Pen, Vector2 Room, TextAlign Align, int Lines, string Language);
