namespace Tumbleway.Engine;

/// <summary>A sound line of the settings journal.</summary>
/// <param name="Number">Null in journals of the first releases.</param>
/// <param name="Changes">Null in a line that is a mark.</param>
internal sealed record JournalEntry(long? Number, uint Checksum, JournalMark? Mark, SettingChanges? Changes);
