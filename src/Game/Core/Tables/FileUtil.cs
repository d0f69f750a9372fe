using System.IO.Compression;
using System.Xml;

namespace Tumbleway.Game;

/// <summary>Loads the game's tables by name: a newer copy from the data folder when there is one, else the packaged one.</summary>
public sealed class FileUtil : Component
{
    internal const string Extension = ".xml";

    private const string PackagedFolder = "data/";

    private static readonly Dictionary<string, CallBack_Void_S> updateCallbacks = [];

    public List<ReplaceCfgItem> replaceCfgNames = [];

    private readonly Dictionary<string, ReplaceCfgItem> replaceCfgMap = [];

    public static FileUtil? instance { get; private set; }

    protected override void Created()
    {
        Owner.SurvivesSceneLoads = true;
        instance = this;
        foreach (var row in replaceCfgNames.Where(row => row is { enable: true, oriFileName: [_, ..], replacedFileName: [_, ..] }))
        {
            if (!replaceCfgMap.TryAdd(row.oriFileName, row))
            {
                Log.Error($"The table {row.oriFileName} is replaced twice; the first replacement holds.");
            }
        }
    }

    /// <summary>The rows of a table; none when it is missing.</summary>
    /// <param name="isUsable">Whether the rows hold what the game can't do without. If not, the table counts as damaged.</param>
    public static List<T> LoadRows<T>(string fileName, CallBack_Void_S? onUpdateCallback = null, Predicate<List<T>>? isUsable = null)
    {
        List<T> rows = [];
        loadConfig(fileName, ref rows, onUpdateCallback, isUsable: isUsable);
        if (isUsable?.Invoke(rows) == false)
        {
            ReadSpare(PackagedFolder + fileName, ref rows);
        }

        return rows;
    }

    public static bool HasRows<T>(List<T> rows) => rows.Count > 0;

    /// <summary>Leaves the result as it is when the table is missing.</summary>
    /// <param name="isDefault">Reads the packaged table even when a newer copy exists.</param>
    /// <param name="isUsable">Whether a newer copy holds what the game can't do without. If not, it counts as broken.</param>
    /// <returns>True only when a broken newer copy was thrown away.</returns>
    public static bool loadConfig<T>(
        string fileName,
        ref T result,
        CallBack_Void_S? onUpdateCallback = null,
        bool isDefault = false,
        Predicate<T>? isUsable = null)
    {
        var name = CheckReplaceFile(fileName);
        if (onUpdateCallback != null)
        {
            updateCallbacks[name] = onUpdateCallback;
        }

        var path = UpdatedPath(name);
        var hasUpdate = !isDefault && File.Exists(path);
        var newer = result;
        if (hasUpdate && LTool.OpenSerializedInfo(path, ref newer) && isUsable?.Invoke(newer) != false)
        {
            result = newer;
            return false;
        }

        if (hasUpdate)
        {
            Log.d(name + " 更新配置文件损坏");
            Log.Warning($"{path} can't be used and is removed; the packaged table holds.");
            Discard(path);
        }

        ReadPackaged(PackagedFolder + name, ref result);
        return hasUpdate;
    }

    public static void parseToConfig<T>(string content, ref T result) => LTool.OpenSerializedInfoByContent(content, ref result);

    public static bool writeConfigToFile<T>(string fileName, T info, bool encrypt = false) where T : notnull =>
        writeConfigToPath(UpdatedPath(fileName), info, encrypt);

    public static bool writeConfigToPath<T>(string filePath, T info, bool encrypt = false) where T : notnull
    {
        Log.d("Write config to File : " + filePath);
        return LTool.SerializeInfo(info, filePath, encrypt);
    }

    public static bool writeConfigToTmpFile<T>(string fileName, T info, bool encrypt = false) where T : notnull
    {
        var path = PathConfig.getTmpFilePath(ConfigType.XML, fileName);
        Log.d("Write config to temp File : " + path);
        return LTool.SerializeInfo(info, path, encrypt);
    }

    /// <summary>Replaces a file by the enveloped form of a text; false, with the old file kept, when that fails.</summary>
    public static bool writeToFile(byte[] data, string filePath) =>
        LTool.WriteText(filePath, TableEnvelope.TextOf(data, out _), encrypt: true);

    public static void MoveFile(string scrPath, string destPath) => File.Move(scrPath, destPath);

    /// <summary>Tells the owner of a table that a newer copy has arrived.</summary>
    public static void ReloadConfig(string fileName)
    {
        try
        {
            updateCallbacks.GetValueOrDefault(fileName)?.Invoke(fileName);
        }
        catch (Exception error)
        {
            Log.Error($"Reloading the table {fileName} failed: {error}");
        }
    }

    public static string CheckReplaceFile(string oriFileName)
    {
        if (instance?.replaceCfgMap.GetValueOrDefault(oriFileName) is not { } row)
        {
            return oriFileName;
        }

        Log.d("replaceFile : " + oriFileName + " to " + row.replacedFileName);
        return row.replacedFileName;
    }

    public static bool HasCfg(string cfgName) =>
        File.Exists(UpdatedPath(cfgName)) || Content.FindFile(PackagedFolder + cfgName, Extension) != null;

    public static string GetRootDir() => PathConfig.getDirPath(ConfigType.XML);

    public static void makesureFileExist(string path, bool isDir)
    {
        if ((isDir ? path : Path.GetDirectoryName(path)) is { Length: > 0 } folder)
        {
            Directory.CreateDirectory(folder);
        }
    }

    public static bool getPackageResource<T>(string fileName, ref T result) =>
        getResourceAtPath($"{PathConfig.PATH_DIR_LOCAL}/{fileName}{Extension}", ref result);

    public static bool getResourceAtPath<T>(string path, ref T result)
    {
        if (File.Exists(path))
        {
            return LTool.OpenSerializedInfo(path, ref result);
        }

        Log.d("getPackageResource error : " + path + " does not exist");
        return false;
    }

    /// <summary>A downloaded picture if there is a sound one, else the packaged one, else null.</summary>
    public static void getImg(string fileName, Action<Texture?, bool> call)
    {
        var path = PathConfig.getFilePath(ConfigType.IMAGE, fileName, external: true);
        Texture? picture = null;
        try
        {
            picture = File.Exists(path) ? Texture.Decode(File.ReadAllBytes(path)) : null;
        }
        catch (Exception error) when (error is InvalidDataException || SafeFile.IsFileError(error))
        {
            Discard(path);
        }

        call(picture ?? Texture.Load(fileName), false);
    }

    /// <summary>Takes a template out of a downloaded pack, which is a zip file of templates. One that can't be had is reported.</summary>
    public static IEnumerator<Wait> getAsset(string assetName, string fileName, Action<Template>? onLoaded = null)
    {
        yield return Wait.Step;
        Template? asset = null;
        try
        {
            using var pack = ZipFile.OpenRead(PathConfig.getFilePath(ConfigType.PARCEL, assetName, external: true));
            var entry = pack.GetEntry(fileName + Extension) ?? throw new InvalidDataException($"there is no {fileName}");
            var letters = new char[entry.Length <= Download.DefaultMaxBytes ? entry.Length : throw new InvalidDataException("it is too large")];
            using var text = new StreamReader(entry.Open());
            asset = Template.ParseForeign(new string(letters, 0, text.ReadBlock(letters)), fileName);
        }
        catch (Exception error) when (error is InvalidDataException or XmlException || SafeFile.IsFileError(error))
        {
            Log.Error($"{assetName}: {error.Message}");
        }
        if (asset is { IsComplete: true })
        {
            onLoaded?.Invoke(asset);
        }
    }

    public static string EncryptStr(string text, string key) => TextCipher.Encrypt(text, key);

    /// <summary>Null for a wrong key and for a text that was changed.</summary>
    public static string? DecryptStr(string text, string key) => TextCipher.Decrypt(text, key);

    /// <summary>A damaged table gives way to its spare. Without one, what is sound in it is used.</summary>
    internal static void ReadPackaged<T>(string path, ref T result)
    {
        var isSound = false;
        if (Content.ReadBytes(path, Extension) is { Length: > 0 } bytes)
        {
            Log.d($"{path}{(TableEnvelope.IsWrapped(bytes) ? " 文件启用加密" : " 文件没有加密")}");
            var text = TableEnvelope.TextOf(bytes, out var damage);
            if (damage != null)
            {
                Log.Error(path + " 解析出错 : " + damage);
            }

            var read = LTool.Parse<T>(text, path + Extension);
            (result, isSound) = (read.Value ?? result, read.Problems is [] && damage is null);
        }

        if (!isSound)
        {
            ReadSpare(path, ref result);
        }
    }

    private static void ReadSpare<T>(string path, ref T result)
    {
        if (Spares.Take(path + Extension) is { } spare)
        {
            parseToConfig(TableEnvelope.TextOf(spare, out _), ref result);
        }
    }

    private static string UpdatedPath(string name) => PathConfig.getFilePath(ConfigType.XML, name, external: true);

    private static void Discard(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            Log.Error($"{path}: {error.Message}");
        }
    }
}
