namespace Tumbleway.Game;

/// <summary>Lets the hero on the level map hop out of a hatch in the ground, and drop back into it.</summary>
public sealed class MapRoleAni : Component
{
    public SceneObject rlGroundOpen = null!;
    public SceneObject rlGroundClose = null!;
    public SceneObject rlRole = null!;

    public void Reset() => ShowGround(rlGroundOpen);

    public void PlayGroundOpen() => Play(rlGroundOpen, "map_down");

    public void PlayGroundClose() => Play(rlGroundClose, "map_jump");

    private void ShowGround(SceneObject ground) =>
        (rlGroundOpen.Active, rlGroundClose.Active) = (ground == rlGroundOpen, ground == rlGroundClose);

    private void Play(SceneObject ground, string heroClip)
    {
        rlRole.Active = true;
        ShowGround(ground);
        ground.Get<ClipPlayer>()?.Restart();
        rlRole.Get<ClipPlayer>()?.Restart(heroClip);
    }
}
