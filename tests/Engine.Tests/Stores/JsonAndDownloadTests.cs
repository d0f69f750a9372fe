using System.Net;

namespace Tumbleway.Engine.Tests;

public class JsonAndDownloadTests
{
    [Fact]
    public void JsonIsWrittenInAsciiAndReadAsPlainValues()
    {
        var text = Json.Write(new Dictionary<string, object?> { ["名"] = new object?[] { 1, 0.1f, true, null, "x" } });

        Assert.Equal("{\"\\u540D\":[1,0.1,true,null,\"x\"]}", text);
        var map = Assert.IsType<Dictionary<string, object?>>(Json.Parse(text));
        Assert.Equal(new List<object?> { 1L, 0.1, true, null, "x" }, map["名"]);
        Assert.Null(Json.Parse(text[..^1]));
    }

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
        Download.Server = null;

        Assert.True(SpinWait.SpinUntil(() => download.IsDone, TimeSpan.FromMinutes(1)));
        Assert.Equal(succeeds ? size : null, download.Bytes?.Length);
        Assert.Equal(succeeds, download.Error is null);
    }

    private sealed class FixedAnswer(HttpStatusCode status, int size) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation) =>
            Task.FromResult(new HttpResponseMessage(status) { Content = new ByteArrayContent(new byte[size]) });
    }
}
