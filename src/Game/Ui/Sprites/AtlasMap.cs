namespace Tumbleway.Game;

/// <summary>A name under which the sprite at a path is also known.</summary>
[Inline]
public sealed class AtlasItem
{
    public string name = "";
    public string path = "";
}

/// <summary>The component of a template in "UI/Atals": a named, ordered set of sprites, and second names for sprites.</summary>
public sealed class AtlasMap : Component
{
    public string mAtalsName = "";
    public List<Sprite> spriteList = [];
    public List<AtlasItem> paths = [];

    public void SetName(string name) => mAtalsName = name;

    public void AddSprite(Sprite sprite) => spriteList.Add(sprite);

    public void AddSprite(string name, string path) => paths.Add(new AtlasItem { name = name, path = path });

    public Sprite? GetSpriteByName(string name) => spriteList.Find(sprite => sprite.Name == name);
}
