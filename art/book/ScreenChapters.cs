using System.Diagnostics;

namespace Tumbleway.Book;

/// <summary>The chapters that show the screen: the road, the sprites and the panels.</summary>
internal sealed class ScreenChapters(Studio studio)
{
    private const int RoadWidth = 216;
    private const int SpriteSide = 144;
    private const int SceneryPlans = 3;
    private const int PanelsAtOnce = 3;

    private static readonly string[] SpriteKinds = [".svg", ".png"];
    private static readonly float[] RoadMoments = [0.3f, 4.8f, 9.3f];

    /// <summary>Three places of every piece in each country.</summary>
    public IEnumerable<Entry> Road() => Content.List(RoadPreview.Folder, SegmentFile.Extension)
        .OrderBy(path => path.Length)
        .Select(path => new Entry(
            Path.GetFileName(path),
            Entry.SizeOf(path, SegmentFile.Extension),
            Studio.Strip(Enumerable.Range(1, SceneryPlans).SelectMany(plan => FlyAlong($"{path}:2:{plan}")))));

    public IEnumerable<Entry> Sprites()
    {
        World.Reset();
        var canvas = new SceneObject("Canvas").Add<Canvas>().Owner;
        AddBox(canvas, Canvas.Size).Add<Gradient>(sky => (sky.Top, sky.Bottom) = (Colour.Parse("#5DB7F8"), Colour.Parse("#9AD9FF")));
        var image = AddBox(canvas, default).Add<Image>();
        foreach (var (path, extension) in SpriteKinds.SelectMany(kind => Content.List("Sprites", kind).Select(path => (path, kind))))
        {
            var name = path["Sprites/".Length..];
            var sprite = image.Sprite = Sprite.Find(name)!;
            image.SetNativeSize();
            image.Owner.LocalScale = new(Canvas.Width * 0.8f / MathF.Max(sprite.Size.X, sprite.Size.Y));
            World.Step();
            var facts = $"{sprite.Size.X} x {sprite.Size.Y}, {Entry.SizeOf(path, extension)}";
            yield return new(name, facts, studio.TakeSquare(SpriteSide));
        }
    }

    /// <summary>Each panel gets a start of the game to itself, as panels leave their marks on the services.</summary>
    public static IEnumerable<Entry> Panels() => Content.List("UI", ".xml")
        .Where(path => path.Count('/') == 1 || path == "UI/Kit/Sheet")
        .AsParallel().AsOrdered().WithDegreeOfParallelism(PanelsAtOnce).Select(ShowPanel);

    private static SceneObject AddBox(SceneObject canvas, Vector2 size) =>
        new SceneObject("Box", canvas).Add<LayoutRect>(box => box.Size = size).Owner;

    private static Entry ShowPanel(string path)
    {
        var scratch = Directory.CreateTempSubdirectory();
        var file = Path.Combine(scratch.FullName, "panel.png");
        string[] arguments =
        [
            typeof(App.Session).Assembly.Location, "--show", path, "--data", scratch.FullName, "--language", "en",
            "--size", "360x640", "--after", "1.5", "--shot", file,
        ];
        using var game = Process.Start("dotnet", arguments);
        game.WaitForExit();
        var picture = File.Exists(file) ? Texture.Decode(File.ReadAllBytes(file)) : null;
        scratch.Delete(recursive: true);
        if (game.ExitCode != 0)
        {
            Log.Error($"{path} doesn't open cleanly.");
        }

        return new(path["UI/".Length..], Entry.SizeOf(path, ".xml"), picture);
    }

    private IEnumerable<Texture> FlyAlong(string piece)
    {
        World.Reset();
        RoadPreview.Open([piece]);
        foreach (var moment in RoadMoments)
        {
            Studio.Wait(moment - Clock.RealTime);
            yield return studio.TakeScreen(RoadWidth);
        }
    }
}
