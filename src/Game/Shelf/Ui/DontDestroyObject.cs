namespace Tumbleway.Game;

/// <summary>Keeps its object over scene loads.</summary>
public sealed class DontDestroyObject : Component
{
    protected override void Created() => Owner.Root.SurvivesSceneLoads = true;
}
