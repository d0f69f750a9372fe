namespace Tumbleway.Game;

/// <summary>Leads from any object of a scene to a road piece.</summary>
public sealed class GroundValue : Component
{
    public Ground? ground;
    public SceneObject? groundObj;
}

/// <summary>The name of a level's road.</summary>
[Inline]
public sealed class RoadScense
{
    public int levelID;
    public string roadName = "";
}
