namespace Tumbleway.Game;

/// <summary>
/// Brings newer tables and pictures from a server and tells their owners. A file is used only once it is whole and sound, and all of its
/// group with it; until then the old one stays. The game starts no update and knows no address: whoever does sets both.
/// </summary>
public sealed class ConfigUpdateManager : Component
{
    private const string KEY_CONFIG_VERSION = "_c_v_k_";
    private const string KEY_VERSION = "_key_v_";

    /// <summary>The folder on the server, with a slash at the end.</summary>
    public static string UPDATE_FIEL_URL_ROOT = "";

    /// <summary>The list's name; the wanted version is added to it.</summary>
    public string defaultFileName = "updateConfig";

    private readonly Dictionary<string, UpdateItem> mDefaultItemsMap = [];
    private UpdateInfo? mLastUpdateInfo;
    private int curVer;
    private int newVer;

    public static ConfigUpdateManager? instance { get; private set; }

    /// <summary>An example of a list, for whoever fills the server.</summary>
    public static UpdateInfo CreateDefaultConfig() => new()
    {
        version = 1,
        groups = [new() { groupId = 1, groupIds = [1] }, new() { groupId = 2, groupIds = [1, 2] }],
        items = [new() { id = 1 }, new() { id = 2 }],
    };

    /// <summary>The version of a list that was last gone through; 0 for none.</summary>
    public static int getCurVersion(string tag) =>
        int.TryParse(MD5Code.Decode(PlayerUtils.GetString(MD5Code.Encode(KEY_VERSION + tag))), out var version) ? version : 0;

    /// <summary>Begins the update to the version in the slot CONFIG_VERSION. Does nothing without one.</summary>
    public void Initialize()
    {
        newVer = GameDataManager.getVali(G_DataType.CONFIG_VERSION);
        if (newVer <= 0)
        {
            return;
        }

        Log.d($"ConfigUpdateManager Initialize {newVer}");
        UPDATE_FIEL_URL_ROOT += $"{GameDataManager.getVali(G_DataType.GAME_APP_ID)}/";
        defaultFileName += newVer;
        var isLoaded = FileUtil.loadConfig(defaultFileName, ref mLastUpdateInfo);
        Log.d($"{defaultFileName} new config load result: _isNewVerResDirty_{isLoaded}");
        curVer = mLastUpdateInfo?.version ?? 0;
        Log.d($"on new old load result: {curVer}");
        loadDefaultConfig();
        checkLocalFileIsNew();
        this.StartRoutine(loadNewConfig());
    }

    protected override void Created()
    {
        instance = this;
        Owner.SurvivesSceneLoads = true;
    }

    private static void saveVersion(int version, string tag) =>
        PlayerUtils.Save(MD5Code.Encode(KEY_VERSION + tag), MD5Code.Encode($"{version}"));

    private static string getUpdateFileRootPath(UpdateItem item, bool isTmp) => isTmp
        ? PathConfig.getTmpFilePath(item.type, item.fileName)
        : PathConfig.getFilePath(item.type, item.fileName, external: true);

    private static bool isExternalFileExist(UpdateItem item) => File.Exists(getUpdateFileRootPath(item, isTmp: false));

    private static void deleteFile(UpdateItem item)
    {
        foreach (var isTmp in new[] { true, false })
        {
            if (getUpdateFileRootPath(item, isTmp) is var path && File.Exists(path))
            {
                Log.d($"delete update {(isTmp ? "temp " : "")}config file {item.fileName}");
                File.Delete(path);
            }
        }
    }

    /// <summary>The game itself brings the offered version along.</summary>
    private bool IsPackaged(UpdateItem item) => mDefaultItemsMap.GetValueOrDefault(item.fileName)?.version == item.version;

    private void loadDefaultConfig()
    {
        UpdateInfo packaged = new();
        FileUtil.loadConfig(defaultFileName, ref packaged, isDefault: true);
        packaged.items.ForEach(item => mDefaultItemsMap[item.fileName] = item);
    }

    /// <summary>Forgets versions whose files have got lost. What waits to be used still does.</summary>
    private void checkLocalFileIsNew()
    {
        foreach (var item in curVer >= newVer ? mLastUpdateInfo?.items ?? [] : [])
        {
            var hasFile = item.IsWaiting ? File.Exists(getUpdateFileRootPath(item, isTmp: true)) : isExternalFileExist(item);
            if (!hasFile)
            {
                (item.localVer, item.downloadVer) = (0, 0);
            }
        }
    }

    private IEnumerator<Wait> loadNewConfig()
    {
        if (mLastUpdateInfo is not { items.Count: > 0 } || curVer != newVer)
        {
            var download = Download.Start($"{UPDATE_FIEL_URL_ROOT}{defaultFileName}.xml");
            yield return Wait.For(download);
            UpdateInfo offered = new();
            if (download.Bytes is not { } bytes)
            {
                Log.Error("check update list error == " + download.Error);
                yield break;
            }
            FileUtil.parseToConfig(TableEnvelope.TextOf(bytes, out _), ref offered);
            if (offered.items.Count > 0)
            {
                Merge(offered);
            }
        }
        if (mLastUpdateInfo is { items.Count: > 0 })
        {
            compare();
        }
    }

    private void Merge(UpdateInfo offered)
    {
        mLastUpdateInfo ??= new() { version = offered.version };
        mLastUpdateInfo.groups = offered.groups;
        foreach (var item in offered.items.Where(UpdateCheck.IsSafe))
        {
            if (mLastUpdateInfo.items.Find(known => known.fileName == item.fileName) is { } known)
            {
                (known.version, known.url) = (item.version, item.url);
            }
            else
            {
                (item.localVer, item.downloadVer) = (0, 0);
                mLastUpdateInfo.items.Add(item);
            }
        }
    }

    /// <summary>Goes through the list: what the game brings along needs no copy, and what is old or lost is fetched.</summary>
    private void compare()
    {
        foreach (var item in mLastUpdateInfo?.items.FindAll(UpdateCheck.IsSafe) ?? [])
        {
            if (IsPackaged(item) || (item.localVer < 0 && !mDefaultItemsMap.ContainsKey(item.fileName)))
            {
                deleteFile(item);
            }
            else if (item.IsWaiting)
            {
                Log.d($"config has already download but not copy : {item.fileName}");
                CheckUpdateResult(item);
            }
            else if (item.version != item.localVer || !isExternalFileExist(item))
            {
                var isLost = item.version == item.localVer;
                item.localVer = isExternalFileExist(item) ? item.localVer : 0;
                Log.d($"{(isLost ? "file not exist and download it" : "update config")} : {item.fileName} {item.localVer} -> {item.version}");
                this.StartRoutine(updateConfig(item));
            }
            else
            {
                Log.d($"该文件已经更新 -- {item.fileName}");
            }
        }
        saveVersion(newVer, KEY_CONFIG_VERSION);
    }

    private IEnumerator<Wait> updateConfig(UpdateItem item)
    {
        Log.d($"更新配置=={item.fileName}");
        var download = Download.Start(item.url);
        yield return Wait.For(download);
        if (download.Bytes is not { } bytes)
        {
            Log.Error($"download error {download.Error}___{item.url}");
        }
        else if (UpdateCheck.FaultOf(item, bytes) is { } fault)
        {
            Log.Error($"{item.fileName} from {item.url} is not used: {fault}");
        }
        else if (Write(item, bytes))
        {
            item.downloadVer = item.version;
            SaveList();
            CheckUpdateResult(item);
        }
    }

    /// <summary>Puts a downloaded file to use, alone or with its group if that is complete.</summary>
    private void CheckUpdateResult(UpdateItem item)
    {
        var groups = mLastUpdateInfo!.groups.FindAll(group => group.groupIds.Contains(item.id));
        if (groups.Count == 0)
        {
            ReloadFiles([item]);
        }
        foreach (var group in groups)
        {
            var files = group.groupIds.ConvertAll(id => mLastUpdateInfo.items.Find(file => file.id == id));
            if (files.TrueForAll(file => file is not null && (file.version == file.downloadVer || IsPackaged(file))))
            {
                ReloadFiles(files.FindAll(file => file!.IsWaiting && !IsPackaged(file))!);
            }
            else
            {
                Log.d($"有关联文件没有下载完成 -- {item.fileName}");
            }
        }
    }

    /// <summary>The downloaded files stay until all are in their places, so that a game cut off in between can finish it.</summary>
    private void ReloadFiles(List<UpdateItem> files)
    {
        foreach (var file in files)
        {
            try
            {
                SafeFile.Write(getUpdateFileRootPath(file, isTmp: false), File.ReadAllBytes(getUpdateFileRootPath(file, isTmp: true)));
            }
            catch (Exception error) when (SafeFile.IsFileError(error))
            {
                Log.Error($"{file.fileName}  ReloadFile Error : {error.Message}");
                return;
            }
        }

        files.ForEach(file => file.localVer = file.version);
        SaveList();
        files.ForEach(file => File.Delete(getUpdateFileRootPath(file, isTmp: true)));
        foreach (var file in files)
        {
            Log.d($"文件更新完成--{file.fileName}");
            FileUtil.ReloadConfig(file.fileName);
        }
    }

    private void SaveList() => FileUtil.writeConfigToFile(defaultFileName, mLastUpdateInfo!, encrypt: true);

    /// <summary>Tables lie in their envelope on the device, however they were sent.</summary>
    private static bool Write(UpdateItem item, byte[] bytes)
    {
        var path = getUpdateFileRootPath(item, isTmp: true);
        if (item.type == ConfigType.XML)
        {
            return FileUtil.writeToFile(bytes, path);
        }
        try
        {
            SafeFile.Write(path, bytes);
            return true;
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
            Log.Error($"{path}: {error.Message}");
            return false;
        }
    }
}
