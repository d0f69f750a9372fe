namespace Tumbleway.Game;

/// <summary>An obstacle plan of a road piece. It shows nothing yet.</summary>
public sealed class ObstacleGroup : Component
{
    public static float ShowDistance = 180;
    public static float HideDistance = 30;

    public void CreateObstacleGroup(ObstacleGroupData data, bool isPlaying) { }
}
