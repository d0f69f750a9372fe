namespace Tumbleway.Game;

/// <summary>To the eggs. It calls when one is free.</summary>
public sealed class EggsDoor : HubDoor
{
    private const float HoursToNext = 20;

    public override bool IsThere => PetRewardManager.instance.CanDraw(OpenEggParam.Luma, EggType.Advanced);

    public override bool HasNews => Clock.Now > OpenEggUI.FreeFrom(HoursToNext);

    /// <summary>Once all gifts of the first days are taken, the free egg is what the day brings.</summary>
    public override bool CallsHand => HasNews && !SevenDayRewardUI.IsOpen;

    /// <summary>It holds pieces of a friend, as long as some are missing.</summary>
    public override (string Words, string Picture) Present => OpenEggParam.Luma is var eggs && eggs.Required is { Count: 0 } friend
        ? (GameHelper.Format("HubEggOfFriend", friend.LocalName(), eggs.Fragment.Count, eggs.fragmentCout), "Heads/Luma")
        : (GameHelper.GetStrByKey("HubEggWaits"), "Pets/HeroEgg");

    public void OnClickOpenEgg() => OpenEggUI.Show(OpenEggParam.Luma, -1);
}
