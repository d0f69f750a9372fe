namespace Tumbleway.Game;

/// <summary>What skills, obstacles, the road and the menus ask of the hero, beyond running.</summary>
public static class HeroServices
{
    private const string RisingState = "Resurrection";
    private const float EffectiveHeight = 200;

    extension(PlayerControl hero)
    {
        /// <summary>Whether something is on the hero's level of road, and not on one far above or below.</summary>
        public bool IsTransformInEffectiveRange(SceneObject target) =>
            MathF.Abs(target.Position.Y - hero.Owner.Position.Y) < EffectiveHeight;

        public bool IsPetFollowPlayer() => hero.shipsContrl.Pet is not null;

        public void OnResumePlebTutorial() => PlebManager.Instance?.tutorial?.OnResume();

        public void UpdateCharacterData() => hero.characterData.updateInfo();

        /// <param name="isPlayer">False gives one heart and a shorter grace, as when a helper does it.</param>
        public void Resurrection(bool isAddResurrectCount, bool isPlayer) => hero.Fate.Revive(isAddResurrectCount, isPlayer);

        public void SetResurrectDistance(DeadTrigger trigger) => hero.Fate.RevivalPoint = trigger.GetResurrectPosition();

        public void SetResurrectDistance(SceneObject? trans) => hero.Fate.RevivalPoint = trans?.Position ?? hero.Fate.RevivalPoint;

        /// <summary>Whether another hero can take over now; with <paramref name="flag"/> the chosen one does.</summary>
        public bool PlayerRelay(bool flag)
        {
            if (!hero.running.canJump() || hero.HeroAnimation?.IsInState(RisingState) == true)
            {
                return false;
            }
            if (flag)
            {
                hero.shipsContrl.Relay(GameDataManager.getCurrentRoleIndex());
            }
            return true;
        }

        public void PauseAnimator()
        {
            var isPaused = Master.GameState == GameState.Pause && !hero.IfDie && SkillManager.Instance is not { isYiJiBiSha: true };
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

        public bool isCanGoOn() => hero.characterData.isCanGoOnWhenDied();

        public void StartDieCamera() => hero.Fate.StartDieCamera();

        public void ResumeDieCamera() => hero.Fate.ResumeDieCamera();

        public void AddRunDistance(float distance) => hero.Tally.AddDistance(distance);

        public void AddRunScore(float score) => hero.Tally.AddScore(score);

        public bool HasScoreMultiple() => hero.isPipeRun || hero.character.isAcc || hero.character.isBounce;

        /// <summary>The board's rate counts whether the hero rides it or not.</summary>
        public float GetRunScoreMultiple() => RunTally.Boards?.GetCurrentAttr(SkateBoardAttr.ScoreRate) is > 0 and var rate ? rate : 1;

        public float GetRunScoreMultipleWithDistance() => hero.Tally.BoardBonus(SkateBoardAttr.RunningScoreRate);

        public float GetRunScoreMultipleWithGold() => hero.Tally.BoardBonus(SkateBoardAttr.GoldScoreRate);

        public float GetPKEnergyMultiple() => hero.Tally.BoardBonus(SkateBoardAttr.PKEnergyRate);

        public float GetPKEnergyDurationMultiple() => hero.Tally.BoardBonus(SkateBoardAttr.PKEnergyAddDuration);

        /// <summary>Clears the road ahead of <paramref name="trans"/>, in the hero's lane or across its width.</summary>
        public void DestroyObstacles(SceneObject trans, float distance, bool oneTrack, bool showEffect) =>
            hero.Flight.ClearRoad(trans, distance, oneTrack, showEffect);

        public void StartFly2(float flyTime) => hero.Flight.StartRainbow(flyTime);

        public void SetFlyParticle() => hero.FlyTrail?.Active = true;

        public void SetFlyEndParticle()
        {
            if (hero.FlyTrail is { Active: true } trail)
            {
                trail.Active = false;
                hero.DestroyObstacles(hero.Owner, hero.EndFlyClearDis, oneTrack: false, showEffect: true);
            }
        }

        public void OnAttackBox() => EnemyTurnBased.instance.OrNull()?.SetState(EnemyTurnBased.State.Dead);

        public void OnHurtTurnBased(int hurt)
        {
            hero.character.healthy.LostBlood(hurt);
            hero.characterModelCtrl.OrNull()?.OnHurtTurnBased();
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
