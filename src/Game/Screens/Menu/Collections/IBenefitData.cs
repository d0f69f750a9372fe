namespace Tumbleway.Game;

/// <summary>A collectable that knows by itself what it gives, without a row of the bonus table.</summary>
public interface IBenefitData
{
    IEnumerable<Benefit> BenefitsAt(int level);
}
