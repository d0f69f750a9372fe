namespace Tumbleway.Game;

/// <summary>
/// Something that is used up: a curious bot allows itself each kind a few times a week, when it hardly notices the price.
/// </summary>
public sealed record Treat(string Panel, string Button, int PerWeek, PayConfigItem Price)
{
    private const int Spin = 3500;
    private const int Egg = 2100;
    private const int TenEggs = 2101;
    private const int Revive = 3180;
    private const int FiveProps = 60;

    private static readonly (TypeProp Prop, Key Key)[] Props =
    [
        (TypeProp.Double, Key.Digit5), (TypeProp.Shield, Key.Digit1), (TypeProp.Magnet, Key.Digit2),
        (TypeProp.DoubleCoin, Key.Digit3), (TypeProp.Clear, Key.Digit4),
    ];

    private static readonly Dictionary<(string Panel, string Button), (int Week, int Count)> had = [];

    private static IEnumerable<Treat> All =>
    [
        new(UIResurrection.c_name, "Pay", 2, PriceOf(Revive)),
        new(UIGamePropBuy.c_name, "Buy", 1, PriceOf(FiveProps)),
        new(PKRunReady.c_name, "Energy/Video", 14, PriceOf(0)),
        new(PKRunReady.c_name, "Board/Price", 5, new() { priceInDiamond = RaceBoosts.Price }),
        new(OpenEggUI.c_name, "Ten", 1, PriceOf(TenEggs)),
        new(OpenEggUI.c_name, "One", 2, PriceOf(Egg)),
        new(UIBigWheelMainPanel.Name, "Start", 14, PriceOf(Spin)),
    ];

    private static bool IsSlashing => LevelModelManager.Instance is { IsEnemyLevel: true };

    private static int Week => Clock.Now.DayOfYear / 7;

    private bool IsAllowed => Had < PerWeek && GearWish.IsPocketMoney(Price);

    private int Had => had.GetValueOrDefault((Panel, Button)) is var (week, count) && week == Week ? count : 0;

    /// <summary>The first that can be pressed on a panel.</summary>
    public static bool Take(string? panel, Func<string, bool> press)
    {
        foreach (var treat in All.Where(treat => treat.Panel == panel && treat.IsAllowed))
        {
            if (press(treat.Button))
            {
                had[(treat.Panel, treat.Button)] = (Week, treat.Had + 1);
                return true;
            }
        }
        return false;
    }

    /// <summary>The key of a prop that it carries, or of one that it would buy.</summary>
    public static Key? NextProp() =>
        Array.Find(Props, static entry => ItemManager.instance.GetItem((int)entry.Prop).Count > 0
            && (entry.Prop != TypeProp.Double || SkillManager.Instance?.IsDoubleAttackOfUse == true)) is { Key: > 0 } carried ? carried.Key
        : !IsSlashing && All.Any(static treat => treat.Panel == UIGamePropBuy.c_name && treat.IsAllowed) ? Key.Digit1
        : null;

    private static PayConfigItem PriceOf(int id) => PayConfigManager.getPayConfig(id)!;
}
