using System.Globalization;

namespace Tumbleway.Game;

/// <summary>What a pet's skill can do at a level, in words.</summary>
public static class PetFacts
{
    extension(PetAttribute pet)
    {
        /// <summary>The seconds between two uses.</summary>
        public string RestAt(int level) => Measure(pet.Skill?.getCDTimeByLevel(level) ?? 0, "KeySecond");

        /// <summary>That time as a share of the first level's.</summary>
        public float RestShareAt(int level) =>
            pet.Skill is { } skill && skill.getCDTimeByLevel(1) is > 0 and var longest ? skill.getCDTimeByLevel(level) / longest : 1;

        /// <summary>How long or how far the skill reaches, by the level of that track.</summary>
        public string ReachAt(int level) => pet.IsTimed
            ? Measure(pet.Skill!.getDurationByLevel(level), "KeySecond")
            : Measure(MathF.Round(pet.Skill?.getDistanceByLevel(level) ?? 0), "KeyMeter");

        /// <summary>A road leads to the flag.</summary>
        public string ReachPicture => pet.IsTimed ? "bolt" : "flag";

        public string ReachName => pet.IsTimed ? "PetSkillDurationText" : "PetSkillDistanceText";
    }

    private static string Measure(float amount, string unit) =>
        amount.ToString("0.#", CultureInfo.InvariantCulture) + GameHelper.GetStrByKey(unit);
}
