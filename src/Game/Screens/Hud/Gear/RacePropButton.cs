namespace Tumbleway.Game;

/// <summary>The prop that the player has found in a race, as long as they hold it.</summary>
public sealed class RacePropButton : Component
{
    private const string SpaceToldKey = "ToldWhatSpaceDoesInRaces";

    public SceneObject Button = null!;
    public Image Picture = null!;

    public void Show(string sprite)
    {
        GameHelper.SetSpriteCustom(Picture, sprite);
        Button.Active = false;
        Button.Active = true;
        if (KeyboardControl.IsInUse && !RunnerInput.IsByPointer && !PlayerUtils.GetBool(SpaceToldKey))
        {
            PlayerUtils.Save(SpaceToldKey, true);
            UIManager.instance.Tips.ShowNews(GameHelper.GetValueByKey("RaceSpace"), sprite);
        }
    }

    public void OnClickUse()
    {
        if (LTUIInterface.instance.mInf is { } run && run.IsGameRunState())
        {
            run.UseBufferProp();
        }
    }

    protected override void Step() =>
        Button.Active &= PlayerControl.Instance is { } hero && hero.characterData.canUseBufferItem();
}
