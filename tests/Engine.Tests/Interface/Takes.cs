namespace Tumbleway.Engine.Tests;

/// <summary>By this the kit's buttons tell the game what a press takes. Here nobody asks.</summary>
public sealed class Takes : Component
{
    public string Toll = "";
}
