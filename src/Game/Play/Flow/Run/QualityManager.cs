namespace Tumbleway.Game;

/// <summary>Tells whether the game must make do with less content. A desktop never has to, unless a test asks for it.</summary>
public sealed class QualityManager : Component
{
    private const int FullLevel = 3;

    public static bool isLow;
    public static bool isResourceLow;

    public bool isLowTest;

    /// <summary>They are smaller where the game makes do with less.</summary>
    public Texture2DSizeModifier[] modifyTextures = [];

    public static bool IsReduced => isLow || isResourceLow;

    /// <summary>Levels 2 to 5 are the full game, the first of them with fewer frames.</summary>
    public static void setQuality(int level)
    {
        isLow = isResourceLow = DataController.isQualityLow = level is < 2 or > 5;
        Quality.MostFrames = isLow ? 30 : level == 2 ? 40 : 60;
        if (isLow)
        {
            World.First<QualityManager>()?.CompressTextures();
        }
    }

    /// <summary>The frames stay as many as they are.</summary>
    public void SetLowQuality()
    {
        isLow = isResourceLow = DataController.isQualityLow = true;
        CompressTextures();
    }

    protected override void Started()
    {
        if (isLowTest)
        {
            SetLowQuality();
        }
        else
        {
            setQuality(FullLevel);
        }
    }

    private void CompressTextures() => Array.ForEach(modifyTextures, each => Texture.Load(each.texture)?.Resize((int)each.maxSize));
}
