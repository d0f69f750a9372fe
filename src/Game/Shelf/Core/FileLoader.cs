namespace Tumbleway.Game;

public delegate void LoadImgCallback(Texture image);

/// <summary>Fetches pictures by their address and keeps them in the data folder, so that each is downloaded once.</summary>
public sealed class FileLoader : Component
{
    private const uint HashStart = 2166136261;
    private const uint HashFactor = 16777619;

    private readonly Dictionary<string, List<LoadImgCallback>> waiting = [];
    private string path = "";

    public static FileLoader instance => field = field.OrNull() ?? new SceneObject("FileLoader").Add<FileLoader>();

    /// <summary>Shows a picture as soon as it is there, if its place still is.</summary>
    public void loadAsyncImage(string url, Picture imgTexture) => loadAsyncImage(url, image => imgTexture.OrNull()?.Texture = image);

    /// <param name="callback">Isn't called if the picture can't be had.</param>
    public void loadAsyncImage(string url, LoadImgCallback callback)
    {
        if (waiting.TryGetValue(url, out var others))
        {
            others.Add(callback);
        }
        else
        {
            waiting[url] = [callback];
            this.StartRoutine(loadImg(url));
        }
    }

    protected override void Created()
    {
        Owner.SurvivesSceneLoads = true;
        path = PathConfig.PATH_DIR_EXTERN + "/ImageCache/";
    }

    /// <summary>The same in every session, as it names the file.</summary>
    private static int HashOf(string url) => (int)url.Aggregate(HashStart, (hash, letter) => unchecked((hash ^ letter) * HashFactor));

    private static Texture? Read(string file)
    {
        try
        {
            return File.Exists(file) ? Texture.Decode(File.ReadAllBytes(file)) : null;
        }
        catch (Exception error) when (error is InvalidDataException or ArgumentException || SafeFile.IsFileError(error))
        {
            return null;
        }
    }

    private IEnumerator<Wait> loadImg(string url)
    {
        yield return Wait.Step;
        var file = path + HashOf(url);
        if (Read(file) is { } kept)
        {
            onImgLoadComplete(kept, url);
            yield break;
        }

        var download = Download.Start(url);
        yield return Wait.For(download);
        onImgLoadComplete(Keep(download, file), url);
    }

    /// <summary>Only what is a picture gets into the folder.</summary>
    private static Texture? Keep(Download download, string file)
    {
        try
        {
            var image = Texture.Decode(download.Bytes ?? throw new InvalidDataException(download.Error));
            SafeFile.Write(file, image.ToPng());
            return image;
        }
        catch (Exception error) when (error is InvalidDataException or ArgumentException || SafeFile.IsFileError(error))
        {
            Log.Warning($"A picture can't be loaded: {error.Message}");
            return null;
        }
    }

    private void onImgLoadComplete(Texture? image, string url)
    {
        waiting.Remove(url, out var callbacks);
        if (image is not null)
        {
            callbacks?.ForEach(callback => Log.Guard(() => callback(image), url));
        }
    }
}
