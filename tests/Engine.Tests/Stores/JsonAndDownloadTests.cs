/*
 * Checks the JSON text format and the rules by which a download ends. Most downloads get their
 * answer from a handler put into the static Download.Server, while the redirect test talks to a
 * real listener on this machine. Downloads finish in the background, so the tests wait for IsDone
 * before they look at Bytes or Error.
 */
using System.Net;
using System.Net.Sockets;

namespace Tumbleway.Engine.Tests;

public class JsonAndDownloadTests
{
    [Fact]
    public void JsonIsWrittenInAsciiAndReadAsPlainValues()
    {
        var text = Json.Write(new Dictionary<string, object?> { ["名"] = new object?[] { 1, 0.1f, true, null, "x" } });

        Assert.Equal("{\"\\u540D\":[1,0.1,true,null,\"x\"]}", text);
        var map = Assert.IsType<Dictionary<string, object?>>(Json.Parse(text));
        // Whole numbers come back as long and others as double; 0.1f is written in its short form,
        // so it reads as exactly 0.1.
        Assert.Equal(new List<object?> { 1L, 0.1, true, null, "x" }, map["名"]);
        // Without its last brace the text is incomplete, and Parse answers null instead of
        // throwing.
        Assert.Null(Json.Parse(text[..^1]));
    }

    /// <summary>
    /// The limit is inclusive: 100 bytes pass and 101 fail. Plain http passes only with the
    /// loopback address here, and the file address fails although the handler would answer OK.
    /// </summary>
    [Theory]
    [InlineData("https://example.test/a", HttpStatusCode.OK, 100, true)]
    [InlineData("https://example.test/a", HttpStatusCode.OK, 101, false)]
    [InlineData("https://example.test/a", HttpStatusCode.NotFound, 10, false)]
    [InlineData("file:///secret.txt", HttpStatusCode.OK, 10, false)]
    [InlineData("http://example.test/a", HttpStatusCode.OK, 10, false)]
    [InlineData("http://127.0.0.1/a", HttpStatusCode.OK, 10, true)]
    public void ADownloadEndsWithItsBytesOrWithAnError(string address, HttpStatusCode status, int size, bool succeeds)
    {
        Download.Server = new FixedAnswer(status, size);
        var download = Download.Start(address, maxBytes: 100);
        // Start must have taken up the handler before it returns, because the static field is
        // cleared at once for the tests that follow.
        Download.Server = null;

        Assert.True(SpinWait.SpinUntil(() => download.IsDone, TimeSpan.FromMinutes(1)));
        Assert.Equal(succeeds ? size : null, download.Bytes?.Length);
        Assert.Equal(succeeds, download.Error is null);
    }

    [Fact]
    public void APlainAnswerLeadsNowhereElse()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var visits = 0;
        _ = Task.Run(
            () =>
            {
                // Disposing the listener ends this loop, as AcceptTcpClient then throws; the token
                // can only keep the task from starting.
                while (true)
                {
                    using var visitor = server.AcceptTcpClient();
                    visits++;
                    new StreamReader(visitor.GetStream()).ReadLine();
                    visitor.GetStream().Write(
                        "HTTP/1.1 302 Found\r\nLocation: /elsewhere\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8);
                }
            },
            TestContext.Current.CancellationToken);
        var download = Download.Start($"http://{server.LocalEndpoint}/");

        Assert.True(SpinWait.SpinUntil(() => download.IsDone, TimeSpan.FromMinutes(1)));
        // A redirect that was followed would connect a second time and make visits 2. The 302
        // itself yields no bytes.
        Assert.Equal((1, null), (visits, download.Bytes));
    }

    private sealed class FixedAnswer(HttpStatusCode status, int size) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation) =>
            Task.FromResult(new HttpResponseMessage(status) { Content = new ByteArrayContent(new byte[size]) });
    }
}
