namespace Tumbleway.Game;

/// <summary>The facade's arithmetic of levels, stages and rebirths, which all collectables share.</summary>
public static class CollectableLevels
{
    extension(GameHelper)
    {
        /// <summary>A saved level outside the collectable's reads as the nearest of its own. Without stages there is no top.</summary>
        public static int getLevel(IPayData data) =>
            Math.Max(Math.Min(data.Iitem.Level, GameHelper.getTopLevel(data) is > 0 and var top ? top : int.MaxValue), data.getMinLevel());

        public static int getTopLevel(IPayData data) => GameHelper.getMaxLevelLogic(data) + data.getMaxLevelOffset();

        /// <summary>The rebirths reached.</summary>
        public static int getRebornCount(IPayData data) => GameHelper.getRebornCount(data, GameHelper.getLevel(data));

        public static int getRebornCount(IPayData data, int level) =>
            Math.Min(data.getRebornMaxCount(), StagesIn(Math.Max(level - 1, 1), data));

        /// <summary>The rebirths that the item's level stands for, however many the collectable has.</summary>
        public static int getRebornCountByItem(IPayData data, Item item) => StagesIn(item.Level - 1, data);

        public static bool isRebornMax(IPayData data) => GameHelper.getRebornCount(data) >= data.getRebornMaxCount();

        /// <summary>The level at which the present stage ends.</summary>
        public static int getRebornLevel(IPayData data) => data.getMaxLevel() * (GameHelper.getRebornCount(data) + 1);

        public static bool isReborn(IPayData data) => GameHelper.getLevel(data) >= GameHelper.getRebornLevel(data);

        /// <summary>Whether the next upgrade is a rebirth.</summary>
        public static bool isRebornLevel(IPayData data) =>
            GameHelper.getLevel(data) == GameHelper.getRebornLevel(data) && !GameHelper.isMaxLevel(data);

        /// <summary>The level at which the last stage ends.</summary>
        public static int getMaxLevelLogic(IPayData data) => data.getMaxLevel() * (data.getRebornMaxCount() + 1);

        public static bool isMaxLevel(IPayData data) =>
            GameHelper.getLevel(data) >= GameHelper.getTopLevel(data);

        /// <summary>The levels left in the present stage.</summary>
        public static int getButtonSubscript(IPayData data)
        {
            var level = GameHelper.getLevel(data);
            return data.getMaxLevel() * (StagesIn(level, data) + 1) - level;
        }
    }

    private static int StagesIn(int levels, IPayData data) => data.getMaxLevel() == 0 ? 0 : levels / data.getMaxLevel();
}
