namespace Tumbleway.Game;

/// <summary>A marker for obstacles that stand still.</summary>
public sealed class ObjectSpawn : SpawnMarker
{
    public Vector3[] objPosition = [];
    public Quaternion[] objRotation = [];
    public Vector3[] objScale = [];

    protected override int Count => objPosition.Length;

    protected override void Arrange(SceneObject copy, int index)
    {
        var scale = index < objScale.Length ? objScale[index] : Vector3.One;
        copy.SetLocalPose(objPosition[index], objRotation.ElementAtOrDefault(index), scale);
    }

    protected override void Remember(SceneObject[] copies)
    {
        objPosition = Array.ConvertAll(copies, copy => copy.LocalPosition);
        objRotation = Array.ConvertAll(copies, copy => copy.LocalRotation);
        objScale = Array.ConvertAll(copies, copy => copy.LocalScale);
    }
}
