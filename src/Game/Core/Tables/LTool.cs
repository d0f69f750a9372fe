using System.Text;

namespace Tumbleway.Game;

/// <summary>Reads and writes single table files, plain or enveloped. Mistakes are logged with file, row and column.</summary>
public static class LTool
{
    public static bool OpenSerializedInfo<T>(string path, ref T result) =>
        OpenSerializedInfoByContent(DecryptFile(path), ref result, path);

    /// <summary>False, with the result untouched, when the text is not a whole document of that kind with sound values.</summary>
    public static bool OpenSerializedInfoByContent<T>(string content, ref T result, string source = "text")
    {
        var read = Parse<T>(content, source);
        if (read.IsBroken || read.HasBadValues || read.Value == null)
        {
            return false;
        }

        result = read.Value;
        return true;
    }

    public static bool SerializeInfo<T>(T info, string path, bool encrypt) where T : notnull
    {
        string text;
        try
        {
            text = XmlRecords.Write(info);
        }
        catch (ArgumentException error)
        {
            Log.Error($"{path}: {error.Message}");
            return false;
        }

        return WriteText(path, text, encrypt);
    }

    /// <summary>Puts a file into the envelope, in place.</summary>
    public static void EncryptFile(string filePath)
    {
        if (DecryptFile(filePath) is { Length: > 0 } text)
        {
            WriteText(filePath, text, encrypt: true);
        }
    }

    /// <summary>The text of a plain or enveloped file; empty when it cannot be read.</summary>
    public static string DecryptFile(string filePath)
    {
        try
        {
            var text = TableEnvelope.TextOf(File.ReadAllBytes(filePath), out var damage);
            if (damage != null)
            {
                Log.Error(filePath + "_____DecryptFile Error : " + damage);
            }

            return text;
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            return "";
        }
    }

    internal static RecordsRead<T> Parse<T>(string content, string source)
    {
        var read = XmlRecords.Read<T>(content, source);
        foreach (var problem in read.Problems)
        {
            Log.Error("OpenSerializedInfoByContent error : " + problem);
        }

        return read;
    }

    internal static bool WriteText(string path, string text, bool encrypt)
    {
        try
        {
            SafeFile.Write(path, encrypt ? TableEnvelope.Wrap(text) : Encoding.UTF8.GetBytes(text));
            return true;
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            Log.Error((encrypt ? "EncryptFile --- " : "") + $"{path}: {error.Message}");
            return false;
        }
    }
}
