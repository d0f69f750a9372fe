/*
 * Turns the level into one of type Enemy, sets the hero running on track 0 and sees to the weapon,
 * by a path that depends on isFromLoading.
 */
namespace Tumbleway.Game;

/// <summary>The toy thrower that turns a run into a level with enemies.</summary>
public static class PistolProp
{
    private const int Unarmed = -1;

    public static void SwitchEnemyMode(PlayerControl hero)
    {
        LevelModelManager.Instance?.type = LevelType.Enemy;
        hero.characterModelCtrl?.OnAnimatorEvent(AnimatorEventType.Run, 0);
        (hero.isDirKey, hero.character.trackId) = (false, 0);
        if (!GameHelper.isFromLoading)
        {
            // Matches only a hand without children, so a repeated call adds no second gun.
            if (hero.Owner.Descendant("xx_gun") is { Children: [] } hand)
            {
                Template.Require("Gun/Gun_1").Copy(hand).ResetLocalPose();
            }
            // Set even when no hand was found.
            hero.equipId = 0;
        }
        else if (hero.equipId == Unarmed)
        {
            GameRunUI.s_equipmentProperty?.initFreeWeapon();
        }
        else
        {
            GameEventDispatcher.dispatcherEvent(hero, new GameEvent("GameDataChangeEventUI"));
        }
        hero.character.healthy?.RefreshRenderers();
    }
}
