using System.Xml.Linq;

namespace Tumbleway.RoadPlans;

/// <summary>Writes the table of all mission levels, and the roads and pools of some.</summary>
public sealed class LevelWriter(Kit kit)
{
    private const string Remark = " Made from art/road/levels.txt by art/build levels. ";

    public static List<Level> ReadAll(Kit kit)
    {
        var pieces = Piece.ReadAll(kit).ToDictionary(piece => $"{piece.Number}");
        var countries = Template.Require("Road/Endless").Root.Require<MapRandom>().sceneBuildIDsCountryArr;
        return [.. PlanLine.Read(Path.Combine(Kit.Folder, "levels.txt")).Select(line => new Level(line, kit, pieces, countries))];
    }

    public void Write(Predicate<Level> isWanted)
    {
        var levels = ReadAll(kit);
        var sound = levels.Where(level => isWanted(level) && IsSound(level)).ToHashSet();
        foreach (var level in sound)
        {
            foreach (var (name, segment, _) in level.OwnPieces)
            {
                File.WriteAllBytes(PathOf(RoadPreview.Folder, name + SegmentFile.Extension), SegmentFile.Write(segment));
            }

            WriteXml(level.Road(), PathOf("", RunSequences.PathOfLevel(level.Id) + ".xml"));
            var road = Template.Require(RunSequences.PathOfLevel(level.Id)).Copy();
            var counter = road.Add<PreloadingResources>();
            counter.places = level.HasTimeGate ? Program.PlacesBehindGates : [];
            counter.Calculate(road.Require<MapRandom>(), level.Name);
            road.DestroyNow();
            var row = level.Row();
            string goals = string.Join('+', level.OwnPieces.Select(piece => piece.Goals));
            Console.WriteLine($"{level.Name,-9}{level.Type,-12} stars {row.Star_Condition_Str,-18}{goals}");
        }

        WriteTable(levels, sound.Contains);
        RemoveOthers(levels);
    }

    /// <summary>What is wrong with the pieces that only this level has.</summary>
    public IEnumerable<string> FaultsOf(Level level) =>
        from piece in level.OwnPieces
        from fault in new PieceCheck(piece.Segment, kit) { ToHit = level.ObstacleToHit }.Faults(new CentreLine(piece.Segment).Length)
        select $"{level.Name}, {piece.Name}: {fault}";

    /// <summary>What the levels ask for and pay.</summary>
    public static XElement Table(IEnumerable<Level> levels)
    {
        var table = XElement.Parse(XmlRecords.Write(
            levels.Select(level => Journey.Describe(level.Row(), level.Target)).Concat(Journey.EndlessModes).ToList()));
        var unset = XElement.Parse(XmlRecords.Write(new ModelLevelMessage())).Elements()
            .ToDictionary(field => field.Name, field => field.Value);
        table.Elements().Elements().Where(field => field.Value == unset.GetValueOrDefault(field.Name)).Remove();
        return table;
    }

    private bool IsSound(Level level)
    {
        var faults = FaultsOf(level).ToList();
        faults.ForEach(Log.Error);
        return faults.Count == 0;
    }

    /// <summary>The rows of the other levels stay, as each would have its whole road planned anew.</summary>
    private static void WriteTable(List<Level> levels, Predicate<Level> isWanted)
    {
        string file = PathOf("data", ModelLevelManager.FILE_NAME + ".xml");
        var written = (File.Exists(file) ? XElement.Load(file).Elements() : []).ToDictionary(IdOf);
        var table = Table(levels.Where(level => isWanted(level) || !written.ContainsKey($"{level.Id}")));
        var rows = table.Elements().ToDictionary(IdOf);
        var modes = rows.Keys.Except(levels.Select(level => $"{level.Id}"));
        table.ReplaceNodes(levels.Select(level => $"{level.Id}").Concat(modes).Select(id => rows.GetValueOrDefault(id) ?? written[id]));
        WriteXml(table, file);

        static string IdOf(XElement row) => row.Element(nameof(ModelLevelMessage.levelID))!.Value;
    }

    /// <summary>Removes what was made for levels and pieces that no longer have a plan.</summary>
    private void RemoveOthers(List<Level> levels)
    {
        var names = levels.Select(level => level.Name).ToHashSet();
        string[] folders = [Path.GetDirectoryName(RunSequences.PathOfLevel(0))!, PreloadingData.Folder];
        var roads = folders.SelectMany(folder => Directory.GetFiles(Path.Combine(Content.Folder, folder), "Level*.xml"))
            .Where(file => !names.Contains(Path.GetFileNameWithoutExtension(file)));
        var planned = Piece.ReadAll(kit).Select(piece => piece.Name).Concat(levels.SelectMany(level => level.OwnNames)).ToHashSet();
        var pieces = Directory.GetFiles(Path.Combine(Content.Folder, RoadPreview.Folder), "Road_*")
            .Where(file => !planned.Contains(Path.GetFileNameWithoutExtension(file)));
        foreach (string file in roads.Concat(pieces).ToList())
        {
            File.Delete(file);
        }
    }

    private static string PathOf(string folder, string file) =>
        Path.Combine(Directory.CreateDirectory(Path.Combine(Content.Folder, folder)).FullName, file);

    private static void WriteXml(XElement root, string path) =>
        File.WriteAllText(path, $"{new XComment(Remark)}\n{root}\n".ReplaceLineEndings("\n"));
}
