namespace Tumbleway.Game;

/// <summary>
/// Could open an offer by chance when the player passes from one screen to another. It never does, as the game's list of offers is
/// empty: offers open on a press.
/// </summary>
public static class PackagePushManage
{
    private static List<PackagePushItem>? s_listItem;
    private static CallBack_Void? s_callback;

    /// <summary>Entries of kind, place, chance in percent and most openings a start, joined by "_" and parted by ",".</summary>
    public static string s_stringPush
    {
        get => field ?? (ButtonPayConfig.s_isGlobalOpen ? GameHelper.GetStringParamNet("ShowGiftsbox", "") : "");
        set;
    }

    /// <param name="callback">Called when the offer that opens is closed; never if none opens.</param>
    public static void Show(TypePos pos, CallBack_Void? callback = null)
    {
        if (s_stringPush == "")
        {
            return;
        }

        s_callback = null;
        foreach (var entry in s_listItem ??= [.. s_stringPush.Split(',').Select(PackagePushItem.Parse).OfType<PackagePushItem>()])
        {
            if (entry.Fires(pos))
            {
                s_callback = entry.HasPanel ? callback : s_callback;
                entry.Open();
            }
        }
    }

    /// <summary>Every offer calls this when it closes.</summary>
    public static void resetPayPos()
    {
        (var callback, s_callback) = (s_callback, null);
        callback?.Invoke();
    }
}
