namespace Tumbleway.Game;

/// <summary>Outlasts scene loads, and gives the menus an interface to the gameplay before any gameplay scene has started.</summary>
public sealed class ProjectControl : Component
{
    protected override void Created() => Owner.SurvivesSceneLoads = true;

    protected override void Started() => LTUIInterface.instance?.SetUIInterface(new VessaUIGameInterface());
}
