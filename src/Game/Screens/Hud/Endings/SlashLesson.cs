namespace Tumbleway.Game;

/// <summary>
/// After a lost fight: how one hits toys or a boss, with the finger or with the key, whichever the player uses, and what one kicks at the captain.
/// </summary>
public sealed class SlashLesson : Component
{
    /// <summary>Of a chase, which shows the hero's own cart elsewhere.</summary>
    [Names<Sprite>] private const string Chaser = "Goals/Crate";

    public Image Toy = null!;
    public Label Words = null!;

    /// <summary>How a blow is done, and in its place what flies at whom.</summary>
    public SceneObject Swipe = null!;
    public SceneObject Kick = null!;
    public Image Captain = null!;
    [Names<LangVersionItem>] public string ForPointer = "SlashAbout";
    [Names<LangVersionItem>] public string ForKeys = "SlashAboutKey";
    [Names<LangVersionItem>] public string ForPointerAtBoss = "BossAbout";
    [Names<LangVersionItem>] public string ForKeysAtBoss = "BossAboutKey";
    [Names<LangVersionItem>] public string AtCaptain = "GoalClatter";

    public void Show(ModelLevelMessage level)
    {
        Owner.Active = true;
        var isCaptain = (LevelType)level.levelType == LevelType.BossWar;
        (Swipe.Active, Kick.Active) = (!isCaptain, isCaptain);
        GameHelper.SetSpriteCustom(isCaptain ? Captain : Toy, level is { IsBoss: false, levelType: (int)LevelType.RunAfter } ? Chaser : level.iconSpriteName);
        Words.Text = isCaptain ? AtCaptain
            : level.IsBoss
            ? KeyboardControl.IsInUse ? ForKeysAtBoss : ForPointerAtBoss
            : KeyboardControl.IsInUse ? ForKeys : ForPointer;
    }
}
