namespace Tumbleway.Game;

/// <summary>One entry of a ranking list.</summary>
public sealed class CommonRankItem
{
    public string uid = "";
    public string nickname = "";
    public int rankNum;
    public float score;
    public float scoreExt;
    public string info = "";
}
