namespace Tumbleway.Game;

/// <summary>Which page the panel of offers shows.</summary>
public enum PushPageType
{
    Normal = 0,
    Resurrect = 1,
}

/// <summary>What an offer is about.</summary>
public enum PushTypes
{
    Random = 1,
}

/// <summary>Stand-in: the offers that come up by themselves. So far there is one: another go for a fallen hero.</summary>
public static class PushUI
{
    public static void Show(PushPageType pageType, PushTypes type, int itemID, bool isWin, int depth)
    {
        if (pageType != PushPageType.Resurrect)
        {
            return;
        }
        if (GameHelper.isTurnBased(ModelLevelManager.instance.CurLevelID))
        {
            GameRunTurnBased.instance.OrNull()?.OfferRevival();
        }
        else
        {
            UIResurrection.Show();
        }
    }

    public static void Hide(bool destroy) => UIResurrection.instance.OrNull()?.onClosePanel();
}
