namespace Tumbleway.Game;

/// <summary>Finds sprites by the names that tables and code use: first in the atlases, then among the content's drawings.</summary>
public static class ImageUtil
{
    private const string AtlasFolder = "UI/Atals";

    private static readonly List<AtlasMap> atlasMapCache = [];
    private static readonly OrderedDictionary<string, Sprite?> imageCache = [];

    public static bool HasLoaded { get; private set; }

    public static void LoadAll()
    {
        for (var steps = LoadAllAync(); steps.MoveNext();)
        {
        }
    }

    /// <summary>Registers one atlas a step. Of two sprites with one name the later counts.</summary>
    public static IEnumerator<Wait> LoadAllAync()
    {
        var start = Clock.RealTime;
        foreach (var path in HasLoaded ? [] : Content.List(AtlasFolder, ".xml"))
        {
            if (Template.Load(path)?.Root.Get<AtlasMap>() is { } atlas && !atlasMapCache.Contains(atlas))
            {
                atlasMapCache.Add(atlas);
                atlas.spriteList.ForEach(sprite => AddSprite(sprite.Name, sprite));
                atlas.paths.ForEach(item => AddSprite(item.name, Sprite.Find(item.path)));
                yield return Wait.Step;
            }
        }
        HasLoaded = true;
        Log.d(atlasMapCache.Count == 0 ? "在Images下面没有找到图片资源" : $"加载图片资源，使用了 {Clock.RealTime - start}s");
    }

    /// <summary>Like <see cref="GetSprite"/>, for a sprite that may well be missing.</summary>
    public static Sprite? Find(string name)
    {
        if (!HasLoaded)
        {
            LoadAll();
        }
        return imageCache.GetValueOrDefault(name) ?? Sprite.Find(name);
    }

    public static Sprite? GetSprite(string imageName)
    {
        var sprite = Find(imageName);
        if (sprite is null)
        {
            Log.Warning($"在Images文件夹下面没有找到:{imageName}的图片资源,尝试更新图片资源或者检查是否资源丢失");
        }
        return sprite;
    }

    public static bool HasImage(string imageName) => GetSprite(imageName) is not null;

    public static void SetSprite(Image image, string spriteName) => image.Sprite = GetSprite(spriteName);

    public static void AddSprite(string spriteName, Sprite? sprite) => imageCache[spriteName] = sprite;

    public static List<Sprite>? GetSpritesAt(string folderName)
    {
        LoadAll();
        return atlasMapCache.Find(atlas => atlas.mAtalsName == folderName)?.spriteList;
    }

    /// <summary>The frames of an animation, in the order in which the atlases list them.</summary>
    public static List<Sprite> GetSpriteWithPrefix(string prefix)
    {
        LoadAll();
        var frames = imageCache.Where(entry => entry.Key.StartsWith(prefix, StringComparison.Ordinal));
        return [.. frames.Select(entry => entry.Value).OfType<Sprite>()];
    }
}
