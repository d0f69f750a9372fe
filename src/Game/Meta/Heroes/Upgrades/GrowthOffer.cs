namespace Tumbleway.Game;

/// <summary>Something that can grow, and so would make the next run easier. Panels before and after a level offer it.</summary>
public static class GrowthOffer
{
    /// <summary>The hero, then the hero's mech, then the pet at their side, and at last a pet that is still to be had.</summary>
    private static IPayData? Offered
    {
        get
        {
            var hero = RoleManager.instance.getRoleAttr(RoleManager.instance.ICurrentID)!;
            var mech = MechManage.instance.getMechByIndex(hero.showIndex);
            var pet = PetManager.instance.Chosen;
            return ((IPayData?[])[hero, mech, pet]).FirstOrDefault(own => own is not null && !GameHelper.isMaxLevel(own))
                ?? DayDraw.Pick(GameHelper.getListAvailableUnlock(PetManager.instance));
        }
    }

    /// <summary>Names the button after what it offers, and hides it when there is nothing.</summary>
    public static void Dress(SceneObject button)
    {
        var offered = Offered;
        button.Active = offered is not null;
        if (offered is { Iitem: var thing })
        {
            var form = GameHelper.getRebornCount(offered);
            button.Child("Text")!.Require<Label>().Text = thing.NameIn(form);
            GameHelper.SetSpriteCustom(button.Child("Icon")!.Require<Image>(), thing.PictureIn(form));
            button.Child("Bargain")!.Active = offered.isGet() ? GameHelper.isUpgradeDontPay(offered) : GameHelper.isUnlockDontPay(offered);
        }
    }

    public static void Open()
    {
        if (Offered is { } collectable)
        {
            UpgradeInGame.Show(collectable, isGuid: false);
        }
    }
}
