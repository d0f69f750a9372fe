namespace Tumbleway.Game;

/// <summary>Finds every piece that a sequencer can hand out, and how many copies of each the road can need at once.</summary>
internal sealed class MapPieceCollector(
    MapRandom sequencer,
    Dictionary<int, Dictionary<int, LoadMapInfo>> loadMap,
    IReadOnlyDictionary<int, MapRandom>? forks,
    HashSet<MapRandom> visited)
{
    public void AddAll()
    {
        if (visited.Add(sequencer))
        {
            Array.ForEach(sequencer.mapContentArrList, Add);
        }
    }

    public void Add(MapContentArr list)
    {
        loadMap.TryAdd(list.SceneID, []);
        MapContent? previous = null;
        foreach (var entry in list.mapContents)
        {
            Add(previous, entry, loadMap[list.SceneID]);
            previous = entry;
        }
    }

    public void Add(MapContent? previous, MapContent entry, Dictionary<int, LoadMapInfo> pieces)
    {
        if (entry.type == MapType.分叉路)
        {
            AddForks(entry);
        }
        else if (!sequencer.avoidsRepeats && previous?.type == MapType.随机 && entry.type is MapType.指定 or MapType.随机)
        {
            foreach (int before in MapIDsOf(previous))
            {
                foreach (int mapID in MapIDsOf(entry))
                {
                    sequencer.LoadMapInfoPreMapID = before;
                    sequencer.AddToMapDiction(pieces, mapID);
                }
            }
        }
        else
        {
            MapIDsOf(entry).ForEach(mapID => sequencer.AddToMapDiction(pieces, mapID));
        }
    }

    private List<int> MapIDsOf(MapContent entry) => entry.type switch
    {
        MapType.指定 => [entry.mapID],
        MapType.随机 => [.. sequencer.mapLib[entry.mapID - 1].Pieces.Select(piece => piece.MapID)],
        _ => [.. sequencer.PackagesOf(entry).SelectMany(package => package.Pieces).Select(piece => piece.MapID)],
    };

    private void AddForks(MapContent entry)
    {
        if (forks is null || string.IsNullOrEmpty(entry.info))
        {
            return;
        }

        foreach (int id in MapLib.Numbers(entry.info).Where(id => id >= 0))
        {
            if (forks.TryGetValue(id, out var branch))
            {
                new MapPieceCollector(branch, loadMap, forks, visited).AddAll();
            }
            else
            {
                Log.Error($"MapRandom id = {id}is not exist.");
            }
        }
    }
}
