namespace Tumbleway.Engine;

/// <summary>A text that is written over in place. It becomes a string only when someone asks for one.</summary>
public sealed class TextBuffer
{
    /// <summary>Room for any count, so that one that grows by a digit needs no more.</summary>
    private const int LeastRoom = 24;

    private char[] letters = new char[LeastRoom];
    private int length;
    private string? text;

    public ReadOnlySpan<char> Letters
    {
        get => letters.AsSpan(0, length);
        set
        {
            letters = value.Length > letters.Length ? new char[value.Length] : letters;
            value.CopyTo(letters);
            (length, text) = (value.Length, null);
        }
    }

    public override string ToString() => text ??= new string(Letters);
}
