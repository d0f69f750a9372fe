namespace Tumbleway.Game;

/// <summary>Fills a long list with the items of the game, over and over, so that it can be looked at.</summary>
public sealed class ListSample : Component
{
    public UIScroll list = null!;
    public Template row = null!;
    public int count;

    private Item[] items = [];

    protected override void Started()
    {
        items = [.. ItemManager.instance.getItemsByTag("role") ?? []];
        list.Init(items.Length > 0 ? count : 0, Fill);
    }

    private void Fill(UIScrollItem cell, int index)
    {
        var shown = cell.GetItem() ?? row.Copy(cell.Owner);
        var item = items[index % items.Length];
        cell.SetItem(shown);
        GameHelper.SetSpriteCustom(shown.Descendant("Icon")!.Require<Image>(), item.spriteName);
        shown.Child("Name")!.Require<Label>().Text = $"{index + 1}. {GameHelper.GetStrByKey(item.name)}";
        shown.Child("Detail")!.Require<Label>().Text = item.description;
    }
}
