using System.Buffers.Binary;

namespace Tumbleway.Engine;

/// <summary>Reads the length of an Ogg Vorbis sound from its first and last page, without decoding it.</summary>
internal static class OggFile
{
    private const int PageHeaderSize = 27;
    private const int SampleCountAt = 6;
    private const int SampleRateAt = 12;

    private static ReadOnlySpan<byte> PageMark => "OggS\0"u8;

    private static ReadOnlySpan<byte> FormatMark => "\u0001vorbis"u8;

    /// <exception cref="InvalidDataException">The bytes are not an Ogg Vorbis sound.</exception>
    public static float Seconds(ReadOnlySpan<byte> file)
    {
        var format = file.StartsWith(PageMark) ? file.IndexOf(FormatMark) : -1;
        var lastPage = file.LastIndexOf(PageMark);
        if (format < 0 || lastPage < format + SampleRateAt + sizeof(int) || lastPage + PageHeaderSize > file.Length)
        {
            throw new InvalidDataException("This is not a whole Ogg Vorbis sound.");
        }

        var rate = BinaryPrimitives.ReadInt32LittleEndian(file[(format + SampleRateAt)..]);
        var samples = BinaryPrimitives.ReadInt64LittleEndian(file[(lastPage + SampleCountAt)..]);
        return rate > 0 && samples > 0 ? (float)((double)samples / rate) : throw new InvalidDataException("The sound is empty.");
    }
}
