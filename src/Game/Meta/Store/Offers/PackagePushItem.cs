namespace Tumbleway.Game;

/// <summary>An offer that may open by itself at one change of screen.</summary>
/// <param name="Kind">From 1; see <see cref="Open"/>.</param>
/// <param name="Percent">How likely it opens.</param>
/// <param name="Most">How often it opens until the program is closed.</param>
public sealed record PackagePushItem(int Kind, TypePos Place, int Percent, int Most)
{
    private const int Club = 6;

    /// <summary>The pack that must still be for sale is this number plus the kind.</summary>
    private const int BeforeFirstPack = 119;

    private int pushCount;

    /// <summary>Something opens, for whose end one can wait.</summary>
    public bool HasPanel => Kind is >= 1 and <= Club;

    /// <summary>Its offer comes as often as it is drawn.</summary>
    private bool IsClub => Kind == Club;

    private bool IsForSale => IsClub
        ? GameHelper.getListAvailableUnlock(VIPManager.instance).Count > 0
        : PackageManager.instance.getPackConfigByItemID(BeforeFirstPack + Kind)?.isGet() == false;

    /// <summary>What opens is not the pack that the kind is named after.</summary>
    private OfferPanel? Panel => Kind switch
    {
        1 => OfferPanel.UIPackagePrivilege,
        3 => OfferPanel.UIPackageRole,
        4 => OfferPanel.UIPackageMech,
        5 => OfferPanel.UIPackageBastiron,
        _ => null,
    };

    /// <summary>Null for an entry that can't be read.</summary>
    public static PackagePushItem? Parse(string text) => NumberList.Parse<int>(text, separator: '_') is [var kind, var place, var percent, var most, ..]
        ? new PackagePushItem(kind, (TypePos)place, percent, most)
        : null;

    /// <summary>Draws whether it opens now, and counts it.</summary>
    public bool Fires(TypePos place)
    {
        var fires = place == Place && pushCount < Most && IsForSale && Chance.HappensInPercent(Percent);
        pushCount += fires && !IsClub ? 1 : 0;
        return fires;
    }

    public void Open()
    {
        if (IsClub)
        {
            UIVIP.Show();
        }
        else if (Panel is { } pack)
        {
            UIPackageBasic.Show(pack);
        }
    }
}
