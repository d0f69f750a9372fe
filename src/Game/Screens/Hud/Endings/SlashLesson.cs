namespace Tumbleway.Game;

/// <summary>After a lost fight: how one hits toys or a boss, with the finger or with the key, whichever the player uses.</summary>
public sealed class SlashLesson : Component
{
    public Image Toy = null!;
    public Label Words = null!;
    [Names<LangVersionItem>] public string ForPointer = "SlashAbout";
    [Names<LangVersionItem>] public string ForKeys = "SlashAboutKey";
    [Names<LangVersionItem>] public string ForPointerAtBoss = "BossAbout";
    [Names<LangVersionItem>] public string ForKeysAtBoss = "BossAboutKey";

    public void Show(ModelLevelMessage level)
    {
        Owner.Active = true;
        GameHelper.SetSpriteCustom(Toy, level.iconSpriteName);
        Words.Text = level.IsBoss
            ? KeyboardControl.IsInUse ? ForKeysAtBoss : ForPointerAtBoss
            : KeyboardControl.IsInUse ? ForKeys : ForPointer;
    }
}
