namespace Tumbleway.Endurance.Tests;

/// <summary>A damaged template or model of what stands on and beside the road.</summary>
public sealed class DamagedAsset : DamageTrial
{
    private static readonly string[] TemplateFolders = ["Obstacle", "Build", "Pickups", "Props", "Effects", "Skill"];

    private readonly (string Path, string Extension)[] assets =
    [
        .. TemplateFolders.SelectMany(folder => Content.List(folder, ".xml")).Select(path => (path, ".xml")),
        .. Content.List("Models", ModelFile.Extension).Select(path => (path, ModelFile.Extension)),
    ];

    protected override string Damage(Vandal vandal)
    {
        var (path, extension) = vandal.Pick(assets);
        DamageContent(path, extension, vandal.Damage);

        // What was read for the last variant is forgotten.
        var overlay = Content.Overlay;
        Content.Overlay = null;
        Content.Overlay = overlay;
        return path;
    }
}
