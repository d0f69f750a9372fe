namespace Tumbleway.Game;

/// <summary>Spends its tokens, wherever a pet wants them, buys the pet that it would like to have, and leaves.</summary>
public sealed class PetsHabit() : ShelfHabit(UIPet.c_name, "Pets")
{
    public override string NextPress() => UIPet.instance!.m_petAtt switch
    {
        { UnlockTokens.IsCovered: true } => "Buy",
        { RestTokens.IsCovered: true } => "Rest/Step",
        { ReachTokens.IsCovered: true } => "Reach/Step",
        _ => PetManager.instance.IData.OfType<PetAttribute>()
            .Any(static pet => pet.UnlockTokens?.IsCovered == true) ? "Next" : Purchase ?? "Back",
    };
}

public sealed class PetSkillHabit() : LeavingHabit(UIPetSkill.c_name, "Close");

/// <summary>Opens the free egg.</summary>
public sealed class EggsHabit() : Habit(OpenEggUI.c_name)
{
    public override string NextPress() => OpenEggUI.instance!.isNormalFree() ? "One" : "Close";
}

public sealed class EggRewardHabit() : LeavingHabit(EggRewardUI.c_name, "Next");
