namespace Tumbleway.Game;

/// <summary>What an item is called and how it looks in each of its forms, which begin at 0. One that has fewer keeps the last.</summary>
public static class ItemLooks
{
    extension(Item item)
    {
        /// <summary>In the player's language.</summary>
        public string LocalName(int form = 0) => GameHelper.GetStrByCHS(item.NameIn(form));

        public string UnlockedWords() => GameHelper.GetStrByCHS("恭喜您解锁 ") + item.LocalName();

        /// <summary>For labels, which translate by themselves.</summary>
        public string NameIn(int form) => GameHelper.splitByIndex(item.name, form);

        /// <summary>As with <see cref="NameIn"/>. A thrower tells whose it is.</summary>
        public string AboutIn(int form) =>
            item.tag == ModelFamily.Equipment && RoleManager.instance.getRoleAttrsByEquipmentID(item.itemId) is { } bearer
                ? GameHelper.Format(form == 0 ? "AboutThrowerOf" : "AboutGoldThrowerOf", bearer.Iitem.LocalName())
                : GameHelper.splitByIndex(item.description, form);

        public string PictureIn(int form) => GameHelper.splitByIndex(item.spriteName, form);
    }

    extension(RoleAttr hero)
    {
        /// <summary>The title of what this hero alone gains by: "Power-ups: Bo".</summary>
        public string TitleOf([Names<LangVersionItem>] string thing) =>
            GameHelper.Format("ThingIs", GameHelper.GetStrByCHS(thing), hero.Iitem.LocalName(GameHelper.getRebornCount(hero)));
    }
}
