namespace Tumbleway.Game;

/// <summary>Stand-in: the camera show of a weapon's skill. There are no weapons yet.</summary>
public sealed class EquipSkill : Component
{
    public static EquipSkill? instance;

    public SceneObject target = null!;

    /// <summary>Seconds in which the camera swings out again.</summary>
    public float timeOut;

    public bool startGame { get; private set; }
    public bool isRotateIn { get; private set; }

    public void RotateIn() => startGame = isRotateIn = true;

    public void RotateOut() => isRotateIn = false;

    public void OnClose() => startGame = false;

    public Vector3 GetCameraPosition() => Owner.Position;

    protected override void Created() => instance = this;

    protected override void Destroyed() => instance = instance == this ? null : instance;
}
