namespace Tumbleway.Game;

internal static class Bonuses
{
    extension(Label label)
    {
        /// <summary>What came on top, as "+12"; nothing for nothing.</summary>
        public void ShowBonus(int bonus)
        {
            label.Owner.Active = bonus >= 1;
            label.SetNumber(bonus, "+");
        }
    }
}
