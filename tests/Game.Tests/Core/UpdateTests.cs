using System.IO.Compression;
using System.Net;
using System.Text;

namespace Tumbleway.Game.Tests;

/// <summary>Newer tables and pictures from a real server on this computer.</summary>
public sealed class UpdateTests : GameTest
{
    private const int Price = 2700;

    private readonly HttpListener server = new();
    private readonly Dictionary<string, byte[]> files = [];
    private readonly List<string> requests = [];
    private readonly string root;
    private bool hasFailed;

    public UpdateTests()
    {
        for (var port = 41000 + Environment.ProcessId % 9000; ; port++)
        {
            try
            {
                root = $"http://127.0.0.1:{port}/";
                server.Prefixes.Clear();
                server.Prefixes.Add(root);
                server.Start();
                break;
            }
            catch (HttpListenerException)
            {
            }
        }
        _ = Answer();
        ConfigUpdateManager.UPDATE_FIEL_URL_ROOT = root;
        Log.Written += NoteError;
    }

    private static int CoinsAsked => PayConfigManager.getPayConfig(Price)!.priceInCoin;

    public override void Dispose()
    {
        Log.Written -= NoteError;
        server.Close();
        base.Dispose();
    }

    [Fact]
    public void TwoTablesThatBelongTogetherArriveAndAPriceChangesInTheRunningGame()
    {
        Offer(3, [Table(1, "pay_config", PricesOf(1234)), Table(2, "rolePropAttrs", Packaged("rolePropAttrs"))], group: [1, 2]);
        StartServices();
        var before = CoinsAsked;
        files.Remove("rolePropAttrs", out var second);
        Update(3, () => hasFailed);
        Assert.Equal((before, false), (CoinsAsked, File.Exists(PathConfig.getFilePath(ConfigType.XML, "pay_config", true))));
        ExpectError("download error");

        files["rolePropAttrs"] = second!;
        Restart();
        StartServices();
        Assert.Equal(before, CoinsAsked);
        ConfigUpdateManager.UPDATE_FIEL_URL_ROOT = root;
        Update(3, () => CoinsAsked == 1234);
        Assert.Equal(3, ConfigUpdateManager.getCurVersion("_c_v_k_"));

        Assert.True(TableEnvelope.IsWrapped(File.ReadAllBytes(PathConfig.getFilePath(ConfigType.XML, "pay_config", true))));

        Restart();
        StartServices();
        Assert.Equal(1234, CoinsAsked);
        requests.Clear();
        Update(3, () => true);
        Assert.Empty(requests);
    }

    [Fact]
    public void ATableThatTheGameAlreadyBringsDoesNotHoldUpItsGroup()
    {
        var known = Table(2, "rolePropAttrs", Packaged("rolePropAttrs"));
        WriteContent("data/updateConfig6.xml", XmlRecords.Write(new UpdateInfo { version = 1, items = [known] }));
        Offer(6, [Table(1, "pay_config", PricesOf(1234)), known], group: [1, 2]);
        StartServices();
        Update(6, () => CoinsAsked == 1234);
        Assert.DoesNotContain("/rolePropAttrs", requests);
    }

    [Theory]
    [InlineData("pay_config", "<ArrayOfPayConfigItem><PayConfigItem><id>2700</id>", "pay_config from")]
    [InlineData("pay_config", "no table at all", "pay_config from")]
    [InlineData("pay_config", "<ArrayOfItem></ArrayOfItem>", "it is another table")]
    [InlineData("pay_config", "<!DOCTYPE a [<!ENTITY b SYSTEM 'file:///etc/hostname'>]><ArrayOfPayConfigItem>&b;</ArrayOfPayConfigItem>", "pay_config from")]
    [InlineData("../pay_config", "<ArrayOfPayConfigItem></ArrayOfPayConfigItem>", "no plain name")]
    [InlineData("pay_config", null, "download error")]
    public void WhatIsDamagedTooLargeOrAstrayLeavesTheOldTables(string name, string? content, string complaint)
    {
        Offer(4, [Table(1, name, content is null ? new byte[Download.DefaultMaxBytes + 1] : Encoding.UTF8.GetBytes(content))]);
        StartServices();
        var before = CoinsAsked;
        Update(4, () => hasFailed);
        ExpectError(complaint);
        Assert.Equal(before, CoinsAsked);
        Assert.DoesNotContain(
            Directory.GetFiles(Device.DataFolder, "*", SearchOption.AllDirectories),
            file => Path.GetFileName(file).StartsWith("pay_config"));
    }

    [Fact]
    public void APageInPlaceOfTheListChangesNothing()
    {
        files["updateConfig5.xml"] = "<html><body>Log in!</body></html>"u8.ToArray();
        StartServices();
        Update(5, () => hasFailed);
        Step();
        ExpectError("");
        Assert.Equal(0, ConfigUpdateManager.getCurVersion("_c_v_k_"));
    }

    [Fact]
    public void ATemplateIsTakenFromADownloadedPack()
    {
        var file = PathConfig.getFilePath(ConfigType.PARCEL, "fair", external: true);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using (var pack = ZipFile.Open(file, ZipArchiveMode.Create))
        {
            Add("Tent", "<Object name=\"Tent\"><Object name=\"Flag\"><Label text=\"Fair\" /></Object></Object>");
            Add("Thief", "<Object><Button clicked=\"UnlockAll\" /></Object>");
            Add("Crook", "<Use template=\"UI/Kit/Button\" clicked=\"UnlockAll\" />");

            void Add(string name, string content)
            {
                using var text = new StreamWriter(pack.CreateEntry(name + ".xml").Open());
                text.Write(content);
            }
        }
        Template? tent = null;
        var loader = new SceneObject().Add<FileUtil>();
        loader.StartRoutine(FileUtil.getAsset("fair", "Tent", asset => tent = asset));
        foreach (var refused in new[] { "Wheel", "Thief", "Crook" })
        {
            loader.StartRoutine(FileUtil.getAsset("fair", refused, _ => Assert.Fail()));
        }
        Step(3);
        Assert.Equal("Flag", tent!.Copy().Children[0].Name);
        ExpectError("there is no Wheel");
        ExpectError("can't have a Button");
        ExpectError("there is no template 'UI/Kit/Button'");
    }

    [Fact]
    public void APictureIsFetchedOnceAndKeptForLaterSessions()
    {
        files["banner"] = new Texture(3, 2).ToPng();
        files["noise"] = [1, 2, 3];
        files["giant"] = PictureOf(8000, 8000);
        List<Picture> places = [new SceneObject().Add<Picture>(), new SceneObject().Add<Picture>()];
        var isCalled = false;
        places.ForEach(place => FileLoader.instance.loadAsyncImage(root + "banner", place));
        FileLoader.instance.loadAsyncImage(root + "noise", _ => isCalled = true);
        FileLoader.instance.loadAsyncImage(root + "giant", _ => isCalled = true);
        WaitUntil(() => places.TrueForAll(place => place.Texture is not null) && Warnings.Count > 1);
        Assert.Equal((3, false), (requests.Count, isCalled));
        Assert.Contains(Warnings, warning => warning.Contains("claims to be 8000 x 8000"));

        Restart();
        Texture? kept = null;
        FileLoader.instance.loadAsyncImage(root + "banner", image => kept = image);
        WaitUntil(() => kept is not null);
        Assert.Equal((3, 2, 3), (kept!.Width, kept.Height, requests.Count));
        Assert.Single(Directory.GetFiles(Device.DataFolder + "/ImageCache"));
    }

    [Fact]
    public void WithoutAVersionNothingIsAsked()
    {
        StartServices();
        Update(0, () => true);
        Assert.Empty(requests);
    }

    /// <summary>A bitmap that has little more than its head.</summary>
    private static byte[] PictureOf(int width, int height)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write("BM"u8);
        int[] head = [54 + width * height * 3, 0, 54, 40, width, height, 1 | 24 << 16, 0, 0, 0, 0, 0, 0];
        Array.ForEach(head, writer.Write);
        writer.Write(new byte[100]);
        return bytes.ToArray();
    }

    private void NoteError(LogLevel level, string text) => hasFailed |= level == LogLevel.Error;

    private static byte[] Packaged(string table) => Content.ReadBytes("data/" + table, ".xml")!;

    private static byte[] PricesOf(int coins)
    {
        List<PayConfigItem> prices = [];
        FileUtil.parseToConfig(Encoding.UTF8.GetString(Packaged("pay_config")), ref prices);
        prices.Single(price => price.id == Price).priceInCoin = coins;
        return Encoding.UTF8.GetBytes(XmlRecords.Write(prices));
    }

    private UpdateItem Table(int id, string name, byte[] content)
    {
        files[Path.GetFileName(name)] = content;
        return new UpdateItem { id = id, fileName = name, url = root + Path.GetFileName(name), version = 2 };
    }

    private void Offer(int version, List<UpdateItem> items, List<int>? group = null) =>
        files[$"updateConfig{version}.xml"] = Encoding.UTF8.GetBytes(XmlRecords.Write(new UpdateInfo
        {
            version = version,
            items = items,
            groups = group is null ? [] : [new UpdeteGroup { groupId = 1, groupIds = group }],
        }));

    private static void Update(int version, Func<bool> isReached)
    {
        GameDataManager.setVal(G_DataType.CONFIG_VERSION, version);
        new SceneObject().Add<ConfigUpdateManager>().Initialize();
        WaitUntil(isReached);
    }

    private static void WaitUntil(Func<bool> isReached) =>
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Thread.Sleep(5);
            Step();
            return isReached();
        }, TimeSpan.FromMinutes(1)));

    private async Task Answer()
    {
        while (server.IsListening)
        {
            HttpListenerContext call;
            try
            {
                call = await server.GetContextAsync();
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
            {
                return;
            }

            var content = files.GetValueOrDefault(Path.GetFileName(call.Request.Url!.LocalPath));
            lock (requests)
            {
                requests.Add(call.Request.Url.LocalPath);
            }
            try
            {
                call.Response.StatusCode = content is null ? 404 : 200;
                await call.Response.OutputStream.WriteAsync(content ?? []);
                call.Response.Close();
            }
            catch (HttpListenerException)
            {
            }
        }
    }
}
