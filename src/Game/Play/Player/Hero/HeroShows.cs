namespace Tumbleway.Game;

/// <summary>What the shows of skills, mechs and duels do to the hero, and how its animation stands still.</summary>
public static class HeroShows
{
    private const float DuelShake = 0.2f;
    private const float DuelShakeSeconds = 0.25f;

    extension(PlayerControl hero)
    {
        public void PauseAnimator()
        {
            var isPaused = Master.GameState == GameState.Pause && !hero.IfDie && SkillManager.Instance is not { isYiJiBiSha: true }
                && GameSpecialScene.instance.OrNull() is not { isHeroOn: true };
            if (hero.HeroAnimation is { } animation
                && ((isPaused && animation.Speed > 0) || hero.tutorialManager is { IsTutorial: true }))
            {
                animation.Speed = 0;
                hero.curFlyingObject?.PauseAnimator();
            }
        }

        public void ResumeAnimator()
        {
            if (Master.GameState != GameState.Pause && hero.HeroAnimation is { Speed: 0 } animation)
            {
                animation.Speed = GameControl.gameTimeScale;
                hero.curFlyingObject?.ResumeAnimator();
            }
        }

        public void OnHurtTurnBased(int hurt)
        {
            hero.character.healthy.LostBlood(hurt);
            hero.characterModelCtrl.OrNull()?.OnHurtTurnBased();
            if (hero.character.healthy.HealthyValue > 0)
            {
                hero.HeroAnimation?.Play("Knocked");
            }
            else
            {
                hero.OnDead(DeathType.Land);
            }
            CameraFollow.Instance?.ShakeCamera(DuelShake, DuelShakeSeconds);
            MusicManager.PlayVaried("duelHurt");
            MusicManager.instance?.PlayHurt();
        }

        public void ShowMech(bool isShown) => hero.m_objectMech?.Active = isShown;

        public void ShowMechEffect(bool isShown) => hero.m_objectMechEffect?.Active = isShown;

        public void ShowYiJiBiSha() => hero.YiJiBiShaObj?.Active = true;

        public void HideYiJiBiSha() => hero.YiJiBiShaObj?.Active = false;

        public void ShowYiJiBiShaEffect() => hero.YiJiBiShaEffectObj?.Active = true;

        public void HideYiJiBiShaEffect() => hero.YiJiBiShaEffectObj?.Active = false;

        internal void HideShows()
        {
            hero.HideYiJiBiSha();
            hero.HideYiJiBiShaEffect();
            hero.ShowMech(false);
            hero.ShowMechEffect(false);
        }
    }
}
