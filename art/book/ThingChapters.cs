namespace Tumbleway.Book;

/// <summary>The chapters whose things stand alone on a lawn.</summary>
internal sealed class ThingChapters(Studio studio)
{
    private const string HeroFolder = "Models/Heroes/";
    private const string SharedClips = HeroFolder + "Clips";
    private const int Large = 252;
    private const int Small = 180;
    private const int FramesPerClip = 8;
    private const float FromTheFront = 140;
    private const float FromBehind = 15;
    private const float ModelTurn = 30;

    private static readonly string[] HeroNames = ["Pip", "Luma", "Bo", "Tock", "Nimba", "Mica", "Echo"];
    private static readonly string[] RunningWords = ["Left", "Right", "Jog", "Sprint"];
    private static readonly float[] HeroTurns = [0, 90, 150, 180];
    private static readonly float[] EffectMoments = [0.05f, 0.15f, 0.3f, 0.6f];

    public IEnumerable<Entry> Heroes() => HeroNames.Select(name =>
    {
        var player = StageHero(name);
        var views = HeroTurns.Select(turn => TakePose(player, turn == 0 ? "Run" : "Idle", 0.1f, turn, Large));
        return new Entry(name, Measure(player.Owner, HeroFolder + name), Studio.Strip(views));
    });

    /// <summary>The heroes take turns in showing the shared clips. Runs and swerves are seen as a player sees them.</summary>
    public IEnumerable<Entry> Clips()
    {
        var shared = ClipsOf(SharedClips).All.Select((clip, index) => (HeroNames[index % HeroNames.Length], clip));
        var own = HeroNames.SelectMany(name => ClipsOf(HeroFolder + name).All.Select(clip => (name, clip)));
        foreach (var (hero, clip) in shared.Concat(own))
        {
            var player = StageHero(hero);
            var turn = RunningWords.Any(clip.Name.Contains) ? FromBehind : FromTheFront;
            var frames = Enumerable.Range(0, FramesPerClip)
                .Select(frame => TakePose(player, clip.Name, (frame + 0.5f) / FramesPerClip, turn, Small));
            yield return new($"{clip.Name}/{hero}", $"{clip.Length:0.00} s", Studio.Strip(frames));
        }
    }

    /// <summary>A model with a plain version for the distance shows both.</summary>
    public IEnumerable<Entry> Models()
    {
        var others = Content.List("Models", ModelFile.Extension).Except([SharedClips, .. HeroNames.Select(name => HeroFolder + name)]);
        foreach (var path in others)
        {
            World.Reset();
            var thing = Model.Create(path)!;
            thing.Euler = new(0, path.StartsWith(HeroFolder) ? 180 + ModelTurn : ModelTurn, 0);
            var parts = thing.GetAllInChildren<MeshRenderer>();
            var bounds = parts.Aggregate(Bounds.Empty, (sum, part) => sum.Including(part.Bounds));
            Studio.SetStage(bounds.Centre, bounds.HalfSize.Length() * 0.85f, MathF.Min(bounds.Min.Y, 0));
            float[] farDistances = parts.Any(part => part.IsFarVersion) ? [float.MaxValue, 0] : [float.MaxValue];
            var versions = farDistances.Select(distance =>
            {
                thing.Require<Model>().FarDistance = distance;
                return studio.TakeSquare(Large);
            });
            yield return new(path["Models/".Length..], Measure(thing, path), Studio.Strip(versions));
        }
    }

    /// <summary>Each effect glides sideways, so that trails show too.</summary>
    public IEnumerable<Entry> Effects() => Content.List("Effects", ".xml").Select(path =>
    {
        World.Reset();
        Studio.SetStage(Vector3.UnitY * 2, 3.5f);
        var effect = Template.Require(path).Copy(Vector3.UnitY, Quaternion.Identity);
        effect.Active = true;
        Tweens.Move(effect, new(1.5f, 1, 0), EffectMoments[^1]);
        var frames = EffectMoments.Select(moment =>
        {
            Studio.Wait(moment - Clock.RealTime);
            return studio.TakeSquare(Small);
        });
        return new Entry(path["Effects/".Length..], $"after {string.Join(", ", EffectMoments)} s", Studio.Strip(frames));
    });

    private static ClipSet ClipsOf(string path) => Content.Load<ClipSet>(path)!;

    private static ClipPlayer StageHero(string name)
    {
        World.Reset();
        Studio.SetStage(Vector3.UnitY * 1.55f, 2);
        return Model.Create(HeroFolder + name)!
            .Add<ClipPlayer>(player => player.Clips = [ClipsOf(HeroFolder + name), ClipsOf(SharedClips)]);
    }

    private static string Measure(SceneObject thing, string path)
    {
        var triangles = thing.GetAllInChildren<MeshRenderer>()
            .ToLookup(part => part.IsFarVersion, part => part.Mesh!.Triangles.Length / 3);
        var far = triangles.Contains(true) ? $" (far {triangles[true].Sum()})" : "";
        return $"{triangles[false].Sum()}{far} triangles, {Entry.SizeOf(path, ModelFile.Extension)}";
    }

    private Texture TakePose(ClipPlayer player, string clip, float share, float turn, int side)
    {
        player.Owner.Euler = new(0, turn, 0);
        player.Pose(clip, share);
        World.Step();
        return studio.TakeSquare(side);
    }
}
