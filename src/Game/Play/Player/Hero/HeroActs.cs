namespace Tumbleway.Game;

/// <summary>
/// How the hero looks and sounds while it jumps, rolls, changes lanes, stumbles and falls. In a flight or a mech it does otherwise.
/// </summary>
internal sealed class HeroActs(PlayerControl hero)
{
    private const float StumbleSeconds = 0.7f;
    private const int RaceDeathPose = 2;
    private const int DeathPoses = 2;

    private static MusicManager? Sounds => MusicManager.instance;

    private bool IsOnFoot => !hero.isRowing && hero.character is { isFly: false, isFlyReward: false, isChangeToMecha: false };

    public void Jump()
    {
        if (hero.IsMechaPerson)
        {
            hero.shipsContrl.m_mechControl?.PlayMechaJump();
        }
        else if (IsOnFoot && !hero.character.isFall)
        {
            Sounds?.PlayerScrollUp();
            hero.Animate(AnimatorEventType.Jump, GameDataManager.getCurrentRoleIndex());
        }
    }

    public void Roll()
    {
        if (IsOnFoot)
        {
            Sounds?.PlaySlide();
            Act(AnimatorEventType.Roll);
        }
    }

    public void Lean(AnimatorEventType turn, bool isTurnBack)
    {
        var isLeft = turn == AnimatorEventType.Turn_Left;
        if (hero.character.isChangeToMecha)
        {
            Sounds?.PlayShift(!isLeft);
            hero.shipsContrl.m_mechControl?.PlayTurn(isLeft ? -1 : 1);
        }
        else if (!hero.isRowing)
        {
            Sounds?.PlayShift(!isLeft);
            hero.character.isRoll = false;
            hero.curFlyingObject?.Lean(isLeft);
            hero.Animate(turn, isTurnBack ? 1 : 0);
        }
    }

    public void Bounce(int id)
    {
        if (!hero.character.isChangeToMecha)
        {
            Act(AnimatorEventType.HighJump, id);
        }
    }

    public void Land()
    {
        if (!hero.character.isChangeToMecha)
        {
            hero.Animate(AnimatorEventType.Fall_To_Ground);
        }
    }

    public void Fall()
    {
        if (!hero.character.isChangeToMecha)
        {
            hero.Animate(AnimatorEventType.Fall, hero.character.isFall ? 1 : 0);
        }
    }

    public void Stumble()
    {
        if (!hero.isRowing)
        {
            hero.running.StartAcc(StumbleSeconds, null, speedUp: false, isenergySpeed: false);
            TakeBlow();
        }
    }

    public void TakeBlow()
    {
        if (!hero.isRowing)
        {
            Sounds?.PlayHurt();
            Act(AnimatorEventType.Hurt);
        }
    }

    public void Die() => Act(AnimatorEventType.Dead, DataController.isPkMode ? RaceDeathPose : Chance.Range(0, DeathPoses));

    /// <summary>An action that also cancels a jump which was asked for in the air.</summary>
    private void Act(AnimatorEventType action, int param = 0)
    {
        hero.Animate(action, param);
        hero.character.isJumpDouble = false;
    }
}
