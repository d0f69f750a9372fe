namespace Tumbleway.Game;

/// <summary>What is offered at the turning points of play, and the words for it.</summary>
public static class PushManager
{
    private const string Offers = "pushCfg";
    private const string Notices = "pushNoticeCfg";

    private enum Moment
    {
        Always = 0,
        Won = 1,
        Lost = 2,
        Revive = 3,
        NoRevive = 4,
    }

    private static ILookup<int, PushMessage> pushItemsForLevel = Enumerable.Empty<PushMessage>().ToLookup(static offer => offer.levelId);
    private static ILookup<int, PushNotice> pushNotices = Enumerable.Empty<PushNotice>().ToLookup(static notice => notice.type);

    public static void Initialize()
    {
        OnCfgUpdateResult(Offers);
        OnCfgUpdateResult(Notices);
    }

    public static void OnCfgUpdateResult(string tableName)
    {
        if (tableName == Offers && FileUtil.LoadRows<PushMessage>(Offers, OnCfgUpdateResult) is [_, ..] offers)
        {
            pushItemsForLevel = offers.ToLookup(static offer => offer.levelId);
        }
        if (tableName == Notices && FileUtil.LoadRows<PushNotice>(Notices, OnCfgUpdateResult) is [_, ..] notices)
        {
            pushNotices = notices.ToLookup(static notice => notice.type);
        }
    }

    /// <summary>A sentence about an item at a level, or else about the item at any level.</summary>
    /// <param name="itemId">Below 1 for any item.</param>
    public static PushNotice getPushNotice(PushTypes type, int itemId, int level)
    {
        var fitting = pushNotices[(int)PushTypes.Random].Where(notice => itemId < 1 || notice.itemId == itemId).ToList();
        return fitting.FindAll(notice => notice.level == level) is [_, ..] exact ? Chance.Pick(exact)
            : fitting.FindAll(static notice => notice.level == -1) is [_, ..] general ? Chance.Pick(general)
            : PushNotice.Empty;
    }

    /// <summary>What is offered at a level now; null for nothing.</summary>
    public static PushMessage? getPushItem(int levelId, bool isWin, bool isResurrect)
    {
        var moment = isResurrect ? Moment.Revive : isWin ? Moment.Won : Moment.Lost;
        var fitting = pushItemsForLevel[levelId].Where(offer => offer.pushRate > 0 && ((Moment)offer.pushTime == moment
            || (Moment)offer.pushTime is Moment.Always || ((Moment)offer.pushTime is Moment.NoRevive && !isResurrect))).ToList();
        return fitting.Count > 0 && Chance.Pick(fitting) is var drawn && Chance.HappensInPercent(drawn.pushRate) ? drawn : null;
    }
}
