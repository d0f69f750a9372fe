namespace Tumbleway.Game;

/// <summary>How many invitations lie on the roads of a country, and how many pieces apart.</summary>
[Inline]
public sealed class InvitationInfo
{
    public int id;
    public int minRange;
    public int maxRange;
    public int maxCount;
}

/// <summary>Lays invitations on the road.</summary>
public sealed class Invitation : Component
{
    public InvitationInfo[] config = [];

    private InvitationInfo? curConfig;
    private int curRange;
    private int targetRange;
    private int curCount;

    public void Init(int countryId)
    {
        (curCount, curConfig) = (0, config.FirstOrDefault(row => row.id == countryId));
        Reset();
    }

    /// <summary>Asked once for each piece that could have one.</summary>
    public bool CheckInvitationCreated()
    {
        if (curConfig is not { } plan || curCount >= plan.maxCount || curRange++ < targetRange)
        {
            return false;
        }
        curCount++;
        Reset();
        return true;
    }

    public void AddInvitation()
    {
        GameRunUI.instance?.ShowEndlessTarget();
        GameDataManager.addVal(G_DataType.RedEnvelope, 1);
    }

    private void Reset() => (curRange, targetRange) = (0, curConfig is { } plan ? Chance.Range(plan.minRange, plan.maxRange + 1) : 0);
}
