namespace Tumbleway.Game;

/// <summary>Lets the shows of skills lead the camera's rig, while the chase rests.</summary>
public sealed class SkillShowCamera : Component
{
    protected override void Step()
    {
        if (PlayerControl.Instance is not { } hero)
        {
            return;
        }
        if (hero.character.isSkillEquip && EquipSkill.instance is { } show)
        {
            Owner.Position = show.GetCameraPosition();
            Owner.LookAt(show.target.Position, show.target.Up);
        }
        else if (SkillManager.Instance is { isYiJiBiSha: true } skills)
        {
            Owner.Position = skills.GetCameraPosition();
            Owner.LookAt(hero.Owner.Position + hero.Owner.Up * skills.yijibishalookheight, hero.Owner.Up);
        }
    }
}
