/*
 * Builds paths by joining strings: a root, the folder of the ConfigType, the name and the
 * extension, without checking that anything exists there. ConfigUpdateManager writes a download to
 * the temp path and later copies it to the external one, so both must be asked for with the same
 * type and name.
 */
namespace Tumbleway.Game;

/// <summary>Where configuration files lie.</summary>
public static class PathConfig
{
    public static string PATH_DIR_LOCAL => Content.Folder;

    public static string PATH_DIR_EXTERN => Device.DataFolder;

    public static string PATH_DIR_TEMP => PATH_DIR_EXTERN + "/temp/";

    public static string getFilePath(ConfigType type, string fileName, bool external) =>
        (external ? PATH_DIR_EXTERN : PATH_DIR_LOCAL) + Folder(type) + fileName + Extension(type);

    public static string getTmpFilePath(ConfigType type, string fileName) => getTmpDirPath(type) + fileName + Extension(type);

    public static string getDirPath(ConfigType type) => PATH_DIR_EXTERN + Folder(type);

    public static string getTmpDirPath(ConfigType type) => PATH_DIR_TEMP + Folder(type);

    private static string Folder(ConfigType type) => type switch
    {
        ConfigType.XML => "/XML/",
        ConfigType.PARCEL => "/PARCEL/",
        ConfigType.TEXT => "/TEXT/",
        ConfigType.IMAGE => "/IMG/",
        _ => "/",
    };

    /// <summary>
    /// TEXT and unlisted types add nothing, so the file name must bring any extension itself.
    /// </summary>
    private static string Extension(ConfigType type) => type switch
    {
        ConfigType.XML => ".xml",
        ConfigType.PARCEL => ".kelva3d",
        ConfigType.IMAGE => ".png",
        _ => "",
    };
}
