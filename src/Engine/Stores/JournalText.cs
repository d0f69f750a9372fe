namespace Tumbleway.Engine;

/// <summary>What can still be read of a settings journal, and whether anything of it is missing.</summary>
internal sealed class JournalText
{
    private SortedList<long, JournalEntry> entries = [];

    public JournalText(ReadOnlySpan<byte> text)
    {
        while (text.IndexOf(JournalLine.End) is >= 0 and var end)
        {
            LineCount++;
            if (JournalLine.Decode(text[..end]) is not { } entry || !Add(entry))
            {
                DamagedLines.Add(LineCount);
            }

            text = text[(end + 1)..];
        }

        EndsInMidLine = !text.IsEmpty;
    }

    /// <summary>Counted from 1.</summary>
    public List<int> DamagedLines { get; } = [];

    public int LineCount { get; }

    /// <summary>The trace of a crash, unless a copy knows better.</summary>
    public bool EndsInMidLine { get; }

    /// <summary>Its lines have no numbers yet, so nothing tells which are missing.</summary>
    public bool IsOfFirstReleases => entries.Count > 0 && entries.Values[0].Number is null;

    public bool IsEmpty => entries.Count == 0;

    public long LastNumber => IsEmpty ? 0 : entries.Keys[^1];

    /// <summary>All lines from a beginning on are there, as far as these lines can tell.</summary>
    public bool IsWhole => DamagedLines.Count == 0 && !EndsInMidLine && (IsOfFirstReleases || (HasAll && FindBeginning() == 0));

    /// <summary>Nothing can have stood behind the last line.</summary>
    public bool IsClosed => !IsEmpty && entries.Values[^1].Mark == JournalMark.End;

    /// <summary>Whatever is missing lies before a beginning, and so has no say.</summary>
    public bool HasAll => FindBeginning() is >= 0 and var beginning
        && LastNumber - entries.Keys[beginning] == entries.Count - 1 - beginning
        && entries.Values.Skip(beginning).Any(entry => entry.Mark == JournalMark.Told);

    /// <summary>What leads to the last state.</summary>
    public IEnumerable<SettingChanges> Changes =>
        entries.Values.Skip(HasAll ? FindBeginning() : 0).Select(entry => entry.Changes).OfType<SettingChanges>();

    /// <summary>Takes the lines that only the copy has.</summary>
    /// <returns>False if the copy is that of another journal.</returns>
    public bool MendFrom(JournalText copy)
    {
        if (IsOfFirstReleases || copy.IsOfFirstReleases
            || entries.Any(entry => copy.entries.TryGetValue(entry.Key, out var same) && same.Checksum != entry.Value.Checksum))
        {
            return false;
        }

        entries = new(entries.Concat(copy.entries).DistinctBy(entry => entry.Key).ToDictionary());
        return true;
    }

    /// <returns>False for a line that is there twice.</returns>
    private bool Add(JournalEntry entry) => entries.TryAdd(entry.Number ?? LastNumber + 1, entry);

    /// <summary>The place of the last beginning; -1 if there is none.</summary>
    private int FindBeginning()
    {
        for (var place = entries.Count - 1; place >= 0; place--)
        {
            if (entries.Values[place].Mark == JournalMark.Begin)
            {
                return place;
            }
        }

        return -1;
    }
}
