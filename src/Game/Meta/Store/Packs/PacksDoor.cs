namespace Tumbleway.Game;

/// <summary>To one of several packs, another one each day. Two things in it take turns in the picture.</summary>
public sealed class PacksDoor : PackDoor
{
    public Image First = null!;
    public Image Second = null!;

    /// <summary>
    /// Rather one that the player can pay for. Of several each has its day, so that who comes back finds it where it was.
    /// </summary>
    protected override PackageConfigUI Choose()
    {
        List<PackageConfigUI> alike = [.. ForSale
            .GroupBy(GameHelper.isUnlockDontPay)
            .MaxBy(static alike => alike.Key)!];
        return alike[Clock.Now.DayOfYear % alike.Count];
    }

    protected override void Show(PackageConfigUI pack)
    {
        Owner.Child("Text")!.Require<Label>().Text = pack.Iitem.name;
        GameHelper.SetSpriteCustom(First, pack.PictureOf(0));
        GameHelper.SetSpriteCustom(Second, pack.PictureOf(1));
    }
}
