namespace Tumbleway.Game;

/// <summary>Phone credit that lies on the road of an endless run.</summary>
public sealed class TelephoneFare : PrizePlan
{
    /// <summary>Of the laid prizes, that in phone credit.</summary>
    public const int Credit = 2;

    private const int PieceLength = 100;

    public bool OnCreated() => IsDue();

    /// <summary>Phone credit was laid, or, with a negative amount, was missed.</summary>
    public void AddTelephoneFare(int money)
    {
        GameDataManager.addVal(G_DataType.RedEnvelope, Laid, money);
        GameDataManager.addVal(G_DataType.RedEnvelope, Credit, money);
    }

    /// <summary>The hero has collected a scrambled amount.</summary>
    public void AddTelephoneFare(string money)
    {
        var amount = MD5Code.DecodeNumber<int>(money);
        GameDataManager.addVal(G_DataType.RedEnvelope, Collected, amount);
        GameRunUI.instance?.showEndlessTargetCalls(amount);
    }

    /// <summary>The menus have a prize for the run.</summary>
    /// <param name="count">Metres from now; negative for no prize.</param>
    public void SetDistance(int count, int money)
    {
        var isPlanned = count >= 0 && money >= 1;
        Plan(isPlanned ? count / PieceLength : None, money);
        if (isPlanned)
        {
            GameDataManager.setVal(G_DataType.RedEnvelope, Laid, GameDataManager.getVali(G_DataType.RedEnvelope, Credit) + money);
        }
    }

    /// <summary>Metres to the next prize, or -1.</summary>
    public int GetDistance() => PiecesLeft < 0 ? None : PiecesLeft * PieceLength + PieceLength;

    protected override string NextPrize(bool isReset) => CallsManager.instance.getCallsInterValWithClear(isReset);

    protected override void Note(int price) => AddTelephoneFare(price);
}
