namespace Tumbleway.Game;

/// <summary>On what only shows something, but looks as if it could be pressed: a press tells in a line what it is.</summary>
public sealed class Explanation : Component, IClickHandler
{
    [Names<LangVersionItem>] public string Line = "";

    void IClickHandler.PointerClicked(PointerEvent pointer)
    {
        Owner.Get<Hop>()?.Play();
        GameHelper.ShowAlertTip(Line);
    }
}
