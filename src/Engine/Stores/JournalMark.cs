namespace Tumbleway.Engine;

/// <summary>What a line of the settings journal says beside changes.</summary>
internal enum JournalMark
{
    /// <summary>From here on all values are told, whatever stood before.</summary>
    Begin,

    /// <summary>All values were told. Without it, a beginning was cut short.</summary>
    Told,

    /// <summary>The program ended in order: what was written so far is all there was.</summary>
    End,
}
