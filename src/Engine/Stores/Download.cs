namespace Tumbleway.Engine;

/// <summary>
/// One HTTPS request that runs beside the game, within a size and a time limit. A routine can wait for it. Plain HTTP goes to this
/// computer only.
/// </summary>
public sealed class Download : IAwaited
{
    public const int DefaultMaxBytes = 8 * 1024 * 1024;
    public const float DefaultSeconds = 20;

    private readonly Task<(byte[]? Bytes, string? Error)> work;

    private Download(Task<(byte[]?, string?)> work) => this.work = work;

    /// <summary>Answers the requests instead of the network when set; for tests.</summary>
    public static HttpMessageHandler? Server { get; set; }

    public bool IsDone => work.IsCompleted;

    /// <summary>The whole answer; null while it is on its way and after a failure.</summary>
    public byte[]? Bytes => IsDone ? work.Result.Bytes : null;

    public string? Error => IsDone ? work.Result.Error : null;

    public static Download Start(string address, int maxBytes = DefaultMaxBytes, float seconds = DefaultSeconds)
    {
        var server = Server;
        return new Download(Task.Run(() => Fetch(server, address, maxBytes, seconds)));
    }

    private static async Task<(byte[]?, string?)> Fetch(HttpMessageHandler? server, string address, int maxBytes, float seconds)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri)
            || !(uri.Scheme == "https" || uri is { Scheme: "http", IsLoopback: true }))
        {
            return (null, $"{address} is not an https address");
        }

        // A redirect of a plain answer could lead to another computer.
        using var client = new HttpClient(
            server ?? new HttpClientHandler { AllowAutoRedirect = uri.Scheme == "https" }, disposeHandler: server is null);
        client.MaxResponseContentBufferSize = maxBytes;
        client.Timeout = TimeSpan.FromSeconds(seconds);
        try
        {
            using var answer = await client.GetAsync(uri);
            return (await answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync(), null);
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or IOException)
        {
            return (null, $"{uri.Host}: {error.Message}");
        }
    }
}
