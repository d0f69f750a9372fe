namespace Tumbleway.Game;

/// <summary>What a model slot is for; it decides how the model is animated.</summary>
public enum TypeModelShow
{
    Default = 0,
    PackageBastiron = 1,
    MapPet = 2,
    UIPetNext = 3,
    UIPetShowCurrent = 4,
    UIGameSkill = 5,
    UIPetHideParticle = 6,
    MechButton = 7,
    Failure = 8,
    TurnBasedEnemy = 9,
    Develop = 10,
}
