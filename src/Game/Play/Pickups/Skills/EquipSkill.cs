namespace Tumbleway.Game;

/// <summary>The camera show of a weapon's skill. There are no weapons yet.</summary>
public sealed class EquipSkill : Component
{
    public static EquipSkill? instance;

    public SceneObject target = null!;

    public Vector3 GetCameraPosition() => Owner.Position;
}
