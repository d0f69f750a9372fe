namespace Tumbleway.Engine;

/// <summary>Something that <see cref="Content"/> loads by path. A template fills a field of such a type from a path.</summary>
public interface IAsset<TSelf> where TSelf : class, IAsset<TSelf>
{
    /// <summary>Null when there is no such file; throws when it is damaged.</summary>
    static abstract TSelf? Read(string path);
}
