namespace Tumbleway.Game;

/// <summary>A creature that swims, and eats when it is told to.</summary>
public sealed class EnemyAnimSc : Component
{
    private const int Swimming = 1;
    private const int Eating = 2;

    public animValue Swim = new();
    public animValue Eat = new();
    public int PlayID;

    private ClipPlayer? Self;

    /// <param name="id">1 to swim, 2 to eat, 0 for what <see cref="PlayID"/> says.</param>
    public void PlayAnims(int id = 0)
    {
        PlayID = id == 0 ? PlayID : id;
        if (Self is not null && PlayID is Swimming or Eating)
        {
            (PlayID == Swimming ? Swim : Eat).PlayOn(Self!, PlayID == Swimming ? 0.4f : 0.2f);
        }
    }

    protected override void Started()
    {
        Self = Owner.GetInChildren<ClipPlayer>();
        if (Self is not null)
        {
            Swim.ApplyTo(Self);
            Eat.ApplyTo(Self);
        }
    }
}
