namespace Tumbleway.Game;

/// <summary>A boss in a vehicle, of which an attack moves the vehicle. No boss is made so.</summary>
public sealed class BossAnimatorControl : Component
{
    public StateMachinePlayer? carAnim;
    public StateMachinePlayer? bossAnim;

    public void SetAttack(int attackIndVal)
    {
        if (carAnim is null)
        {
            Log.Error("carAnim 不能空");
            return;
        }
        carAnim.SetNumber("AttackInd", attackIndVal);
        carAnim.SetTrigger("IsAttack");
    }
}
