using System.Xml;

namespace Tumbleway.Game;

/// <summary>Keeps out what a server must not send: files with a way in their name, and contents that the game couldn't read.</summary>
internal static class UpdateCheck
{
    private const int LongestName = 64;

    private static readonly XmlReaderSettings Strict = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    /// <summary>A plain name of a table, a picture or a pack.</summary>
    public static bool IsSafe(UpdateItem item)
    {
        var isSafe = item.type is ConfigType.XML or ConfigType.IMAGE or ConfigType.PARCEL
            && item.fileName.Length is > 0 and <= LongestName
            && item.fileName.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-');
        if (!isSafe)
        {
            Log.Error($"An update of '{item.fileName}' is refused, as that is no plain name.");
        }
        return isSafe;
    }

    /// <summary>What is wrong with a downloaded file; null if it is sound.</summary>
    public static string? FaultOf(UpdateItem item, byte[] bytes)
    {
        try
        {
            switch (item.type)
            {
                case ConfigType.XML:
                    var text = TableEnvelope.TextOf(bytes, out var damage);
                    var packaged = Content.ReadBytes("data/" + item.fileName, FileUtil.Extension);
                    return damage ?? (packaged is not null && RootOf(text) != RootOf(TableEnvelope.TextOf(packaged, out _))
                        ? "it is another table"
                        : RootOf(text) is null ? "it is empty" : null);
                case ConfigType.IMAGE:
                    Texture.Decode(bytes);
                    return null;
                default:
                    return bytes.Length == 0 ? "it is empty" : null;
            }
        }
        catch (Exception error) when (error is XmlException or InvalidDataException or ArgumentException)
        {
            return error.Message;
        }
    }

    /// <summary>The name of a document's outermost element, once the whole document has been read.</summary>
    private static string? RootOf(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), Strict);
        reader.MoveToContent();
        var name = reader.Name;
        while (reader.Read())
        {
        }
        return name;
    }
}
