namespace Tumbleway.Game;

/// <summary>Shows its object in one language only; what is meant for Chinese shows in both of its scripts.</summary>
public sealed class CircleTextChose : Component
{
    public Language textlangtype;

    protected override void Started() => Owner.Active =
        GameHelper.judgeLanType(textlangtype)
        || (textlangtype == Language.Chinese && GameHelper.judgeLanType(Language.ChineseTraditional));
}
