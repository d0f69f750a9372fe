namespace Tumbleway.Endurance.Tests;

/// <summary>Each table in its turn, and always with the panel or the run that reads it.</summary>
public sealed class DamagedTable : DamageTrial
{
    private const string Extension = ".xml";

    /// <summary>Spreads a few variants over all tables.</summary>
    private const int Stride = 5;

    private static readonly byte[] Broken = "<broken"u8.ToArray();

    private readonly string[] tables = [.. Content.List("data", Extension)];

    /// <summary>The panel that first reads a table: none if the start does, and null if only a run can.</summary>
    private readonly Dictionary<string, string[]?> readers = [];

    private string table = "";

    protected override string Damage(Vandal vandal)
    {
        table = tables[Number * Stride % tables.Length];
        if (!readers.ContainsKey(table))
        {
            DamageContent(table, Extension, _ => Broken);
            readers[table] = FindReader();
            Restart();
        }
        DamageContent(table, Extension, vandal.Dice.Next(3) == 0 ? vandal.Misedit : vandal.Damage);
        return Path.GetFileName(table);
    }

    protected override void UseTheFile()
    {
        if (readers[table] is { } panels)
        {
            StartServices();
            BrowseTheHub(panels);
        }
        else
        {
            PlayFromHubToHub();
        }
    }

    private string[]? FindReader()
    {
        StartServices();
        return IsRead() ? [] : Panels.FirstOrDefault(panel =>
        {
            GameSetup.PreviewPanel(panel);
            Step(2);
            return IsRead();
        }) is { } reader ? [reader] : null;

        bool IsRead() => TakeErrors().Any(error => error.Contains(Path.GetFileName(table)));
    }
}
