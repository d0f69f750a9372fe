namespace Tumbleway.Game;

/// <summary>The intro of endless runs. The menu's camera has done the show already, so it hands over at once.</summary>
public sealed class GameAerolinOpen : OpenningBase
{
    protected override IEnumerator<Wait> _InnerStartCG()
    {
        Finish();
        HeroAnimation?.SetInteger("OpenToRun", 0);
        yield break;
    }
}
