namespace Tumbleway.RoadPlans;

/// <summary>
/// Writes the segment files of the pieces with the given numbers; without any, all of them and the road's textures.
/// </summary>
internal static class Program
{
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
            if (numbers.Length == 0)
            {
                RoadTextures.WriteAll();
            }

            var kit = new Kit();
            foreach (var piece in Piece.ReadAll(kit).Where(piece => numbers.Length == 0 || numbers.Contains($"{piece.Number}")))
            {
                Write(piece, kit);
            }

            WritePreloadingTables();
        }
        catch (PlanMistake mistake)
        {
            Log.Error(mistake.Message);
        }

        return mistakes == 0 ? 0 : 1;
    }

    /// <summary>The pools' stock depends on every piece of the endless road, so it is counted anew whatever was built.</summary>
    private static void WritePreloadingTables()
    {
        if (!TrackMaterialFactory.IsAvailable())
        {
            Template.Require("Road/Surfaces").Copy();
        }

        var road = Template.Require("Road/Endless").Copy();
        var (tool, sequence) = (road.Add<PreloadingResources>(), road.Require<MapRandom>());
        for (int country = 0; country < sequence.sceneBuildIDsCountryArr.Length; country++)
        {
            tool.Calculate(sequence, CountryScenery.TableOf(country), country: country);
        }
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
