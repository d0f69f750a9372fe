namespace Tumbleway.Game;

/// <summary>An authoring tool: strings the points below a holder into a line, by the numbers in their names.</summary>
public sealed class RoadLine : Component
{
    /// <summary>A point's number follows this many characters of its name.</summary>
    private const int NamePrefixLength = 12;

    public SceneObject allPoints = null!;
    public ScenePoints ScenesPoint = new();

    public void GetChilds() =>
        ScenesPoint.Points = [.. allPoints.Tree().Where(point => point != allPoints).OrderBy(NumberOf)];

    private static int NumberOf(SceneObject point) => int.Parse(point.Name.AsSpan(NamePrefixLength));
}

/// <summary>A line through a scene, and the speed at which it is run.</summary>
[Inline]
public sealed class ScenePoints
{
    public string SceneName = "";
    public float Speed;
    public SceneObject[] Points = [];
}
