using System.Buffers;
using System.Buffers.Binary;

namespace Tumbleway.Engine;

/// <summary>Reads the length of an Ogg Vorbis sound from its first and last page, without decoding it.</summary>
internal static class OggFile
{
    private const int PageHeaderSize = 27;
    private const int LongestPage = 65_307;
    private const int SampleCountAt = 6;
    private const int SampleRateAt = 12;

    private static ReadOnlySpan<byte> PageMark => "OggS\0"u8;

    private static ReadOnlySpan<byte> FormatMark => "\u0001vorbis"u8;

    /// <exception cref="InvalidDataException">The file is not an Ogg Vorbis sound.</exception>
    public static float Seconds(string file)
    {
        using var handle = File.OpenHandle(file);
        var buffer = ArrayPool<byte>.Shared.Rent(LongestPage);
        try
        {
            var rate = SampleRate(Read(0));
            var samples = SampleCount(Read(Math.Max(0, RandomAccess.GetLength(handle) - LongestPage)));
            return rate > 0 && samples > 0 ? (float)((double)samples / rate) : throw new InvalidDataException("The sound is empty.");
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }

        ReadOnlySpan<byte> Read(long from) => buffer.AsSpan(0, RandomAccess.Read(handle, buffer.AsSpan(0, LongestPage), from));
    }

    private static int SampleRate(ReadOnlySpan<byte> start)
    {
        var format = start.StartsWith(PageMark) ? start.IndexOf(FormatMark) : -1;
        return format < 0 || format + SampleRateAt + sizeof(int) > start.Length
            ? throw new InvalidDataException("This is not an Ogg Vorbis sound.")
            : BinaryPrimitives.ReadInt32LittleEndian(start[(format + SampleRateAt)..]);
    }

    private static long SampleCount(ReadOnlySpan<byte> end)
    {
        var lastPage = end.LastIndexOf(PageMark);
        return lastPage < 0 || lastPage + PageHeaderSize > end.Length
            ? throw new InvalidDataException("This is not a whole Ogg Vorbis sound.")
            : BinaryPrimitives.ReadInt64LittleEndian(end[(lastPage + SampleCountAt)..]);
    }
}
