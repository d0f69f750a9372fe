namespace Tumbleway.Endurance.Tests;

/// <summary>A damaged template, model, material or state machine.</summary>
public sealed class DamagedAsset : DamageTrial
{
    private readonly string[] texts = [.. Content.List("", ".xml").Where(path => !path.StartsWith("data/"))];
    private readonly string[] models = [.. Content.List("Models", ModelFile.Extension)];

    protected override string Damage(Vandal vandal)
    {
        var (path, extension) = vandal.Dice.Next(3) == 0 ? (vandal.Pick(models), ModelFile.Extension) : (vandal.Pick(texts), ".xml");
        DamageContent(path, extension, vandal.Damage);

        // What was read for the last variant is forgotten.
        var overlay = Content.Overlay;
        Content.Overlay = null;
        Content.Overlay = overlay;

        // Who misses an object that has lost its name knows the template by its own name only.
        return path[(path.LastIndexOf('/') + 1)..];
    }
}
