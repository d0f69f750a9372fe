using System.Text;

namespace Tumbleway.Game;

/// <summary>Keeps the errors of a session in a file of the data folder, for developers only. No scene holds it.</summary>
public sealed class UILogCollect : Component
{
    private const string CollectingChannel = "9999999";
    private const string RenamedKey = "log_version_iiiii";
    private const string Ruler = "--------------";
    private const int MostBytes = 1_000_000;

    /// <summary>What a severe error says, in small letters.</summary>
    public List<string> listeners =
        ["stackoverflowexception", "outofmemoryexception", "platformnotsupportedexception", "androidjavaexception"];

    private readonly Lock writing = new();
    private Action<string>? Send;

    public static UILogCollect? Instance { get; private set; }

    public string channel { get; private set; } = "";

    /// <summary>Errors are written to the file.</summary>
    public bool needCollect { get; private set; }

    private static string Folder => $"{PathConfig.getDirPath(ConfigType.IMAGE)}{GameDataManager.getVali(G_DataType.GAME_APP_ID)}/";

    /// <summary>Severe errors go there as well.</summary>
    public void SetSender(Action<string> send) => Send = send;

    protected override void Created() => Instance = this;

    protected override void Started()
    {
        channel = GameDataManager.getValstr(G_DataType.Channel_ID);
        needCollect = Device.HasDeveloperTools || channel == CollectingChannel;
        if (needCollect)
        {
            Try(() => KeepOldFile(Folder + "log.txt"));
        }
        Log.Written += Collect;
    }

    protected override void Destroyed() => Log.Written -= Collect;

    /// <summary>Cuts a file that gets too long down to its newer half.</summary>
    private static void Append(string file, byte[] entry)
    {
        if (File.Exists(file) && new FileInfo(file).Length + entry.Length > MostBytes)
        {
            File.WriteAllBytes(file, File.ReadAllBytes(file)[^(MostBytes / 2)..]);
        }
        using var stream = new FileStream(file, FileMode.Append);
        stream.Write(entry);
    }

    /// <summary>The file of an earlier install steps aside, once.</summary>
    private static void KeepOldFile(string file)
    {
        if (PlayerUtils.GetInt(RenamedKey) != 0)
        {
            return;
        }
        if (File.Exists(file))
        {
            var number = 0;
            while (File.Exists($"{Folder}log_back_{number}.txt"))
            {
                number++;
            }
            File.Move(file, $"{Folder}log_back_{number}.txt");
        }
        PlayerUtils.Save(RenamedKey, 1);
    }

    private void Collect(LogLevel level, string text)
    {
        if (listeners.Exists(word => text.Contains(word, StringComparison.OrdinalIgnoreCase)))
        {
            Send?.Invoke(text);
        }
        if (needCollect && level == LogLevel.Error && text.Length > 0)
        {
            WriteDown(text);
        }
    }

    /// <summary>Errors come from any thread.</summary>
    private void WriteDown(string text)
    {
        var entry = Encoding.UTF8.GetBytes($"{text}{Ruler}{Clock.Now}\n\n");
        lock (writing)
        {
            Try(() => Append(Folder + "log.txt", entry[..Math.Min(entry.Length, MostBytes / 2)]));
        }
    }

    /// <summary>A failure isn't told: it would only lead here again.</summary>
    private static void Try(Action write)
    {
        try
        {
            Directory.CreateDirectory(Folder);
            write();
        }
        catch (Exception error) when (SafeFile.IsFileError(error))
        {
        }
    }
}
