namespace Tumbleway.Game;

/// <summary>The bar of prop buttons in a run.</summary>
public class GameRunPropUI : Component
{
    public void ShowProp() => Owner.Active = true;
}
