namespace Tumbleway.Game;

/// <summary>After a lost level of toys: how one hits them, with the finger or with the key, whichever the player uses.</summary>
public sealed class SlashLesson : Component
{
    public Image Toy = null!;
    public Label Words = null!;
    [Names<LangVersionItem>] public string ForPointer = "SlashAbout";
    [Names<LangVersionItem>] public string ForKeys = "SlashAboutKey";

    public void Show(ModelLevelMessage level)
    {
        Owner.Active = true;
        GameHelper.SetSpriteCustom(Toy, level.iconSpriteName);
        Words.Text = KeyboardControl.IsInUse ? ForKeys : ForPointer;
    }
}
