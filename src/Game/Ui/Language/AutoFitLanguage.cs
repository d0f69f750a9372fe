namespace Tumbleway.Game;

/// <summary>The base of most panels. Labels translate themselves; this swaps the pictures that have a variant per language.</summary>
public class AutoFitLanguage : Component
{
    public Image[] autoFitSprite = [];

    public void SetLan()
    {
        foreach (var image in autoFitSprite)
        {
            if (image.Sprite is { } plain && ImageUtil.Find(languageManager.instance.GetSpriteName(plain.Name)) is { } variant)
            {
                image.Sprite = variant;
                image.SetNativeSize();
            }
        }
    }

    protected override void Created()
    {
        if (GameHelper.isFromLoading)
        {
            SetLan();
        }
    }
}
