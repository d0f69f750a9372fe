namespace Tumbleway.Game;

/// <summary>What the large button of a duel does, by the opponent.</summary>
/// <param name="Words">On the button.</param>
public sealed record DuelDeed([property: Names<LangVersionItem>] string Words)
{
    private static readonly Dictionary<TypeEnemyOneKey, DuelDeed> all = new()
    {
        [TypeEnemyOneKey.宝箱] = new("开宝箱"),
        [TypeEnemyOneKey.人物] = new("对话"),
        [TypeEnemyOneKey.宠物] = new("帮助"),
        [TypeEnemyOneKey.翅膀] = new("拾取"),
        [TypeEnemyOneKey.武器] = new("进化"),
        [TypeEnemyOneKey.腰带] = new("穿戴"),
    };

    public static DuelDeed? Of(TypeEnemyOneKey type) => all.GetValueOrDefault(type);
}
