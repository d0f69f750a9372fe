namespace Tumbleway.Game;

/// <summary>Three, two, one: the last moments before a run begins or goes on.</summary>
public sealed class CountIn : Component
{
    public Label Digit = null!;

    /// <summary>For a routine to wait for.</summary>
    public IEnumerator<Wait> Count(float secondsEach)
    {
        for (var count = 3; count > 0; count--)
        {
            (Owner.Active, Digit.Text) = (false, $"{count}");
            Owner.Active = true;
            MusicManager.PlayOneShotUI($"RaceStart{count}");
            yield return Wait.RealSeconds(secondsEach);
        }
        Owner.Active = false;
    }
}
