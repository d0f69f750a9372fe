namespace Tumbleway.Game;

/// <summary>Shows a star for each level of an item: its first children, as many as there are levels.</summary>
public sealed class LevelStars : Component
{
    [Names<Item>] public int Item;

    protected override void Activated()
    {
        GameHelper.addListenerLevel(OnLevelChanged);
        OnLevelChanged(Item);
    }

    protected override void Deactivated() => GameHelper.removeListenerLevel(OnLevelChanged);

    private void OnLevelChanged(int itemId)
    {
        if (itemId == Item)
        {
            var item = ItemManager.instance.GetItem(Item);
            foreach (var (index, star) in Owner.Children.Index())
            {
                star.Active = item.Count > 0 && index < item.Level;
            }
        }
    }
}
