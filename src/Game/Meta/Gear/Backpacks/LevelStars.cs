namespace Tumbleway.Game;

/// <summary>Shows as many of its children as a collectable has levels: a star for each.</summary>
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
            var level = ModelFamily.RecordOf(ItemManager.instance.GetItem(Item)) is { } record && record.isGet() ? GameHelper.getLevel(record) : 0;
            foreach (var (index, star) in Owner.Children.Index())
            {
                star.Active = index < level;
            }
        }
    }
}
