namespace Tumbleway.RoadPlans;

/// <summary>
/// Writes the segment files of the pieces with the given numbers; without any, all of them, the road's textures and the stock of the pools.
/// The mission levels on those pieces follow. After the word "levels" the numbers are those of levels.
/// The word "textures" writes only those. After "check" come segment files that were saved from the road workshop; they stay as they are.
/// </summary>
internal static class Program
{
    public static MapRandom[] PlacesBehindGates =>
        [.. Template.Require("Road/Travels").Root.GetAllInChildren<MapRandom>(includeInactive: true)];

    private static int Main(string[] numbers)
    {
        int mistakes = 0;
        Log.Written += (level, text) =>
        {
            mistakes += level == LogLevel.Error ? 1 : 0;
            Console.Error.WriteLine(text);
        };
        GameSetup.Install();
        try
        {
            if (numbers is ["check", .. var files])
            {
                Array.ForEach(files, Check);
                return mistakes == 0 ? 0 : 1;
            }

            if (numbers is ["levels", .. var ids])
            {
                new LevelWriter(new Kit()).Write(level => ids.Length == 0 || ids.Contains($"{level.Id}"));
                return mistakes == 0 ? 0 : 1;
            }

            if (numbers is [] or ["textures"])
            {
                RoadTextures.WriteAll();
            }
            if (numbers is ["textures"])
            {
                return 0;
            }

            var kit = new Kit();
            Piece[] pieces = [.. Piece.ReadAll(kit).Where(piece => numbers.Length == 0 || numbers.Contains($"{piece.Number}"))];
            Array.ForEach(pieces, piece => Write(piece, kit));
            if (numbers is [])
            {
                WritePreloadingTable();
            }
            new LevelWriter(kit).Write(level => pieces.Any(level.Uses));
        }
        catch (PlanMistake mistake)
        {
            Log.Error(mistake.Message);
        }

        return mistakes == 0 ? 0 : 1;
    }

    private static void Check(string file)
    {
        try
        {
            var faults = SegmentFile.Read(file, File.ReadAllBytes(file)) is SegmentSequence { chunks: [[_, ..], ..] } segment
                ? new PieceCheck(segment, new Kit()).Faults(Piece.UsualLength).ToList()
                : ["it holds no road"];
            faults.ForEach(fault => Log.Error($"{file}: {fault}"));
            Console.WriteLine($"{file}: {faults.Count} mistakes");
        }
        catch (Exception error) when (SafeFile.IsFileError(error) || error is InvalidDataException)
        {
            Log.Error(error.Message);
        }
    }

    /// <summary>
    /// The pools' stock depends on every piece of the endless road. Counting it takes longer than a piece, and a stock that is a little old
    /// only costs a little time in a run, so it waits until all pieces are built.
    /// </summary>
    private static void WritePreloadingTable()
    {
        var road = Template.Require("Road/Endless").Copy();
        var counter = road.Add<PreloadingResources>();
        counter.skyRoads = [Template.Require("Road/Sky").Root.Require<MapRandom>(), Rainbow()];
        counter.flights = [.. Template.Require("Players/Player").Root.GetAllInChildren<MapRandom>(includeInactive: true)];
        counter.places = PlacesBehindGates;
        counter.Calculate(road.Require<MapRandom>(), "Endless");

        // For a reduced game, which builds only the scene that it is in, and for the road of trials behind its gate.
        counter.Calculate(road.Require<MapRandom>(), "Endless_Low_1", step: 0);
        counter.Calculate(Template.Require("Road/Trials").Root.Require<MapRandom>(), "Endless_Low_2", step: 1);
    }

    private static MapRandom Rainbow()
    {
        var pieces = new MapLib { maps = Template.Require("Road/Managers").Root.GetInChildren<RainbowManger>()!.GoldLevels[0] }.Pieces;
        return new SceneObject("Rainbow").Add<MapRandom>(road => road.mapContentArrList =
        [
            new() { mapContents = [.. pieces.Select(piece => new MapContent
            {
                type = MapType.指定, mapID = piece.MapID, obstacleID = piece.ObstacleID, decorationID = piece.DecorationID, speed = 1,
            })] },
        ]);
    }

    private static void Write(Piece piece, Kit kit)
    {
        var segment = piece.Build();
        var faults = new PieceCheck(segment, kit).Faults(piece.Length).ToList();
        faults.ForEach(fault => Log.Error($"{piece.File}: {fault}"));
        if (faults.Count == 0)
        {
            byte[] bytes = SegmentFile.Write(segment);
            string folder = Directory.CreateDirectory(Path.Combine(Content.Folder, RoadPreview.Folder)).FullName;
            File.WriteAllBytes(Path.Combine(folder, piece.Name + SegmentFile.Extension), bytes);
            var coins = segment.obstacles!.Select(plan => plan.pickupGroups?.Sum(group => group.position!.Length) ?? 0);
            Console.WriteLine($"{piece.Name,-12}{bytes.Length / 1000,4} kB, coins {string.Join(' ', coins)}");
        }
    }
}
