namespace Tumbleway.Endurance.Tests;

public sealed class DamagedTable : DamageTrial
{
    private const string Extension = ".xml";

    private readonly string[] tables = [.. Content.List("data", Extension)];

    protected override string Damage(Vandal vandal)
    {
        var table = vandal.Pick(tables);
        DamageContent(table, Extension, vandal.Dice.Next(3) == 0 ? vandal.Misedit : vandal.Damage);
        return Path.GetFileName(table);
    }

    protected override void UseTheFile() => BrowseTheHub();
}
