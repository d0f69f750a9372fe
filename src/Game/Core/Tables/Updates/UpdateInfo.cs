namespace Tumbleway.Game;

/// <summary>The list of all tables and pictures that can be brought up to date.</summary>
public sealed class UpdateInfo
{
    public string url = "";
    public int version;
    public List<UpdateItem> items = [];
    public List<UpdeteGroup> groups = [];
}

/// <summary>One file of an <see cref="UpdateInfo"/>.</summary>
public sealed class UpdateItem
{
    public string fileName = "fileName";
    public int id;
    public string url = "url";

    /// <summary>The newest version on offer.</summary>
    public int version = 1;

    /// <summary>The version in use on this device; below 0 for a file that is to go.</summary>
    public int localVer;

    /// <summary>The version that has been downloaded, and waits to be used if it isn't the one in use.</summary>
    public int downloadVer;
    public ConfigType type = ConfigType.XML;

    /// <summary>It has been downloaded, but isn't in use yet.</summary>
    public bool IsWaiting => version == downloadVer && version != localVer;
}

/// <summary>Files that are only of use together.</summary>
public sealed class UpdeteGroup
{
    public int groupId;

    /// <summary>The ids of the files.</summary>
    public List<int> groupIds = [];
}
