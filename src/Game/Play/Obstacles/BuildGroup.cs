namespace Tumbleway.Game;

/// <summary>A scenery plan of a road piece. It shows nothing yet.</summary>
public sealed class BuildGroup : Component
{
    public void CreateBuildGroup(BuildGroupData data) { }
}
