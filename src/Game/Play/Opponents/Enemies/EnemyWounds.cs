namespace Tumbleway.Game;

/// <summary>What hurts an enemy, and what it does to the hero who runs into it.</summary>
internal sealed class EnemyWounds(EnemyBase enemy)
{
    /// <summary>Metres a second, up and aside, with which a chief's crown flies off.</summary>
    private const float CrownUp = 4;
    private const float CrownAside = 8;

    /// <summary>Metres from which on one sees a toy well, so that a swipe through it counts.</summary>
    private const float ClearSight = 55;

    private static readonly CharacterGetHurtEvent Blow = new(1);

    /// <summary>Whether it is marked: it comes close, and keys aim at it, too.</summary>
    public bool IsInReach { get; private set; }

    /// <summary>What swipes have dealt it while it was still unfolding. It feels that as soon as it stands there.</summary>
    private float early;

    public void Forget() => early = 0;

    /// <summary>Whether a slash can hit it, now or once it is near or has made its entrance.</summary>
    private bool IsOpenToSlashes => enemy.IsAlive && !enemy.IsPushEnemy;

    /// <summary>Lets swipes hit it as soon as one sees it well, and marks it once it is in reach.</summary>
    public void Mark(SceneObject hero)
    {
        if (!IsOpenToSlashes)
        {
            return;
        }
        var marker = enemy.Marker;
        var reach = marker.useOwnBeAttackDistance ? marker.beAttackDistance : EnemyManager.Instance?.maxAttackDistance ?? 0;
        var isInReach = hero.IsNear(enemy.Owner.Position, reach) || enemy.Lesson.IsHeroHeld;
        var isInSight = isInReach || hero.IsNear(enemy.Owner.Position, ClearSight);
        if (isInSight != enemy.slideCollider.IsOn)
        {
            enemy.slideCollider.IsOn = isInSight;
            enemy.Lesson.Mark(isInSight);
        }
        if (!enemy.IsHurtEnabled())
        {
            return;
        }
        if (early > 0)
        {
            TakeSlash(early, enemy.isHurtDirLeft);
            early = 0;
            return;
        }
        if (isInReach != IsInReach)
        {
            IsInReach = isInReach;
            enemy.sightingEffect?.Active = isInReach;
        }
    }

    public void HideMark()
    {
        enemy.slideCollider.IsOn = IsInReach = false;
        enemy.sightingEffect?.Active = false;
    }

    public bool TakeSlash(float attack, bool isLeft)
    {
        if (!IsOpenToSlashes || !enemy.Lesson.AllowsSlash)
        {
            return false;
        }
        if (!enemy.IsHurtEnabled())
        {
            early += attack;
            enemy.isHurtDirLeft = isLeft;
            return true;
        }
        CameraFollow.Instance?.upDownEffect.Refresh();
        Take(attack, isLeft);
        return true;
    }

    public void TakeSkill(int damage, bool isLeft)
    {
        if (enemy.Lesson.IsOn || !enemy.IsAlive
            || (enemy.enemyLogic is DefendEnemyLogic defender
                && (!defender.CheckEnemyData || (defender.IsSkillProtected && !IsInReach))))
        {
            return;
        }
        Log.d($"{enemy.Owner.Name} OnSkillHurt {damage}");
        if (!enemy.BreaksOpen())
        {
            Take(damage, isLeft);
        }
    }

    public void Take(float attack, bool isLeft)
    {
        var encounter = enemy.enemyLogic;
        if (enemy.CanLostBlood())
        {
            encounter.hp = MathF.Max(0, encounter.hp - attack);
            enemy.hpbar?.SetValue(enemy.HP > 0 ? encounter.hp / enemy.HP : 0);
            PlayerControl.Instance?.PlayAttack();
        }
        enemy.isHurtDirLeft = isLeft;
        if (encounter.hp > 0)
        {
            MusicManager.instance?.PlayTouchEnemy(enemy.hurtSoundId);
            EnemyBase.Show(enemy.hurtEffect);
            if (enemy.crown is { Active: true } crown && encounter.hp <= enemy.HP / 2)
            {
                LostPart.Throw(crown, Vector3.UnitY * CrownUp + enemy.Owner.Right * (isLeft ? CrownAside : -CrownAside));
                MusicManager.PlayVaried("chiefArrives");
            }
            enemy.HandleMessage(EnemyState.Hurt);
            return;
        }
        enemy.hpbar?.Owner.Active = false;
        MusicManager.instance?.PlayTouchEnemyDie(enemy.hurtSoundId);
        HideMark();
        enemy.LostCoin();
        enemy.HandleMessage(EnemyState.Dead);
        EnemyManager.Instance?.Refresh();
        enemy.Lesson.End(enemy);
    }

    public void MeetHero()
    {
        // What bowls obstacles over doesn't stop for a toy.
        if (PlayerControl.Instance is { character: { isInvicinble: true } or { isDriverTiger: true } } && !enemy.Lesson.IsOn)
        {
            TakeSkill((int)MathF.Ceiling(enemy.HP), isLeft: Chance.Happens(0.5f));
            return;
        }
        HurtHero();
        if (!enemy.BreaksOpen() && HeroDistances.IsRunAfterLevel)
        {
            // It bounces off the cart, and has to catch up again.
            enemy.HandleMessage(EnemyState.Hurt);
        }
    }

    public void HurtHero()
    {
        if (EnemyManager.Instance is { IsPlayerHurt: true })
        {
            GameEventDispatcher.dispatcherEvent(enemy, Blow);
        }
    }
}
