namespace Tumbleway.Game;

/// <summary>What a run counts, and by how much skateboard, pipe and speed multiply it.</summary>
public static class HeroScoring
{
    extension(PlayerControl hero)
    {
        public void UpdateCharacterData() => hero.characterData.updateInfo();

        public void AddRunDistance(float distance) => hero.Tally.AddDistance(distance);

        public void AddRunScore(float score) => hero.Tally.AddScore(score);

        public bool HasScoreMultiple() => hero.isPipeRun || hero.character.isAcc || hero.character.isBounce;

        /// <summary>The board's rate counts whether the hero rides it or not.</summary>
        public float GetRunScoreMultiple() => RunTally.Boards?.GetCurrentAttr(SkateBoardAttr.ScoreRate) is > 0 and var rate ? rate : 1;

        public float GetRunScoreMultipleWithDistance() => hero.Tally.BoardBonus(SkateBoardAttr.RunningScoreRate);

        public float GetRunScoreMultipleWithGold() => hero.Tally.BoardBonus(SkateBoardAttr.GoldScoreRate);

        public float GetPKEnergyMultiple() => hero.Tally.BoardBonus(SkateBoardAttr.PKEnergyRate);

        public float GetPKEnergyDurationMultiple() => hero.Tally.BoardBonus(SkateBoardAttr.PKEnergyAddDuration);
    }
}
