namespace Tumbleway.Game;

/// <summary>To the eggs. It calls when one is free.</summary>
public sealed class EggsDoor : HubDoor
{
    private const float HoursToNext = 20;

    public override bool IsThere => PetRewardManager.instance.CanDraw(OpenEggParam.Luma, EggType.Advanced);

    public override bool HasNews => Clock.Now > OpenEggUI.FreeFrom(HoursToNext);

    public void OnClickOpenEgg() => OpenEggUI.Show(OpenEggParam.Luma, -1);
}
