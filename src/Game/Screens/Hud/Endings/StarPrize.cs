namespace Tumbleway.Game;

/// <summary>One star of a level's result, with what it pays.</summary>
public sealed class StarPrize : Component
{
    public SceneObject Earned = null!;

    /// <summary>Comes after the star, if the star is paid for.</summary>
    public SceneObject Prizes = null!;

    public List<RewardItemUI> Rewards = [];

    public void Clear() => Earned.Active = Prizes.Active = false;

    public void Drop(IReadOnlyList<Item> prizes, bool isPaid)
    {
        Rewards.Show(prizes);
        Earned.Active = true;
        Prizes.Active = isPaid;
    }

    /// <summary>Its prizes fly to their counters, unless they have gone already.</summary>
    public void SendHome()
    {
        if (Prizes.Active)
        {
            Rewards.SendHome();
            Prizes.Active = false;
        }
    }
}
