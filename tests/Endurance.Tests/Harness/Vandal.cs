/*
 * Makes broken versions of files and settings, with dice seeded so that a number brings back the
 * same damage. Damage works on raw bytes; Misedit keeps a table readable, or a setting properly
 * encoded, and spoils only its content. Each leaves its description in Deed for the report of a
 * fault.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Tumbleway.Endurance.Tests;

/// <summary>Damages a file as failing disks, broken copies and careless hands do.</summary>
public sealed class Vandal(int seed)
{
    private const int LongestStretch = 512;
    public const int InstallIdLength = 32;
    /// <summary>
    /// In whole numbers 32 * 4 / 3 is 42. Ledger.NameOf takes keys longer than that for scrambled
    /// ones.
    /// </summary>
    public const int ScrambledKeyLength = InstallIdLength * 4 / 3;

    private static readonly string[] OddValues = ["", "0", "-1", "7", "99", "106", "2147483647", "-2147483648", "1e30", "NaN", "x", "1,,2"];

    /// <summary>
    /// Callers who draw from it, too, shift what later damage will be.
    /// </summary>
    public Random Dice { get; } = new(seed);

    /// <summary>The last deed, in words.</summary>
    public string Deed { get; private set; } = "";

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Dice.Next(choices.Count)];

    public byte[] Damage(byte[] file)
    {
        // The file must have at least one byte, as a flip reads the one at this place.
        var from = Dice.Next(file.Length);
        // The nested draw favours short stretches: 1 to 511 bytes, less where the file ends. The
        // end is exclusive, so 10..14 twice repeats bytes 10 to 13.
        var to = Math.Min(file.Length, from + 1 + Dice.Next(Dice.Next(LongestStretch)));
        var noise = new byte[to - from];
        // Drawn whatever the deed, before the throw that picks it. Of 20 throws 7 flip a bit and 1
        // empties the file.
        Dice.NextBytes(noise);
        (string Deed, byte[] Damaged) result = Dice.Next(20) switch
        {
            < 7 => ($"a bit of byte {from} flipped", [.. file[..from], (byte)(file[from] ^ 1 << Dice.Next(8)), .. file[(from + 1)..]]),
            < 10 => ($"noise in {from}..{to}", [.. file[..from], .. noise, .. file[to..]]),
            < 12 => ($"zeros in {from}..{to}", [.. file[..from], .. new byte[to - from], .. file[to..]]),
            < 14 => ($"{from}..{to} missing", [.. file[..from], .. file[to..]]),
            < 16 => ($"{from}..{to} twice", [.. file[..to], .. file[from..]]),
            < 19 => ($"cut at {from}", file[..from]),
            _ => ("emptied", []),
        };
        Deed = result.Deed;
        return result.Damaged;
    }

    /// <summary>Leaves a table well formed, but takes a row out or puts an odd value in.</summary>
    public byte[] Misedit(byte[] table)
    {
        var text = Encoding.UTF8.GetString(table);
        // A row is an indented line closed by the tag that opens it. A cell is only the text
        // between two tags, as 5 in <price>5</price>, so replacing it leaves the tags whole.
        var (rows, cells) = (Regex.Matches(text, @"(?m)^ +<(\w+)>.*</\1>$"), Regex.Matches(text, @"(?<=<(\w+)>)[^<]*(?=</\1>)"));
        if (cells.Count == 0)
        {
            return Damage(table);
        }
        var takesRow = Dice.Next(3) == 0 && rows.Count > 0;
        var place = Pick<Match>(takesRow ? rows : cells);
        var value = takesRow ? "" : Pick(OddValues);
        Deed = $"line {text.AsSpan(0, place.Index).Count('\n') + 1} " + (takesRow ? "missing" : $"has {place.Groups[1]} '{value}'");
        // The line break after a row isn't part of the match, so a missing row leaves an empty
        // line and the lines below keep their numbers.
        return Encoding.UTF8.GetBytes(text[..place.Index] + value + text[(place.Index + place.Length)..]);
    }

    /// <summary>Saves one of the odd values, plain or scrambled, in place of the sound one.</summary>
    public void Misedit(SettingsStore store, string key, int which)
    {
        // Any which from 0 up will do, as it wraps round the 12 values: 13 picks "0" again.
        var (name, value) = (Ledger.NameOf(key), OddValues[which % OddValues.Length]);
        // A key that is its own name is stored plain. Others are encoded once, items twice, to
        // match how Ledger decodes them.
        store.Apply(SettingChanges.Of(key, name == key ? value : MD5Code.Encode(Ledger.IsItem(name) ? MD5Code.Encode(value) : value)));
        Deed = $"{name}='{value}'";
    }
}
