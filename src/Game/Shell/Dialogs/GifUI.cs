namespace Tumbleway.Game;

/// <summary>A wrapped gift, to be looked at. No screen opens it.</summary>
public sealed class GifUI : Component
{
    public void OnClose() => GameHelper.HidePanelPoor(PanelNames.GifPanel);
}
