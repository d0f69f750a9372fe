namespace Tumbleway.Game;

/// <summary>A piece as a sequence can lay it, with the plans that it then shows.</summary>
public readonly record struct PlannedPiece(int SceneId, int MapId, int ObstaclePlan, int SceneryPlan);

/// <summary>Every two pieces that a map sequence can lay one after the other, in each style of each country.</summary>
public sealed class PiecePairs
{
    private readonly MapRandom sequence;
    private readonly (MapContentArr List, int Position, MapContent Content)[] entries;
    private readonly bool wraps;
    private readonly int? onlyCountry;

    /// <param name="listIndex">The one scene list to walk, or -1 for all of them, round and round.</param>
    /// <param name="onlyCountry">Null for all countries.</param>
    public PiecePairs(MapRandom sequence, int listIndex, int? onlyCountry)
    {
        (this.sequence, this.onlyCountry, wraps) = (sequence, onlyCountry, listIndex < 0);
        var lists = wraps ? sequence.mapContentArrList : [sequence.mapContentArrList[listIndex]];
        entries = [.. lists.SelectMany(list => list.mapContents.Select((content, position) => (list, position, content)))];
    }

    public IEnumerable<(PlannedPiece First, PlannedPiece Second)> All() =>
        (from style in Styles()
         from position in Enumerable.Range(0, entries.Length)
         where !IsMarker(position) && HasSpeed(position)
         from next in Followers(position).DefaultIfEmpty(-1)
         from first in PiecesAt(position, style)
         from second in next < 0 ? [default] : PiecesAt(next, style)
         where next == position || !sequence.avoidsRepeats || first.MapId != second.MapId
         select (first, second)).Distinct();

    /// <summary>The entries whose piece can be the next one when the walk stands at a position.</summary>
    public HashSet<int> GetNextMapIndexBySpecial(int position)
    {
        HashSet<int> visited = [];
        Visit(position);
        visited.RemoveWhere(IsMarker);
        return visited;

        void Visit(int at)
        {
            at = wraps ? at % entries.Length : at;
            if (at >= entries.Length || !visited.Add(at) || !IsMarker(at))
            {
                return;
            }
            Visit(at + 1);
            var marker = entries[at].Content;
            if (marker.type == MapType.特殊
                && (SequenceMarkers.CheckSpecialSkip((SpecialKind)marker.mapID) || marker.mapID == (int)SpecialKind.Assist))
            {
                Visit(at + 1 + (int)marker.speed);
            }
            visited.UnionWith(DrawnSection(at));
        }
    }

    private bool IsMarker(int position) => entries[position].Content.type is MapType.特殊 or MapType.分叉路;

    private bool HasSpeed(int position)
    {
        var entry = entries[position].Content;
        if (entry.speed <= 0)
        {
            Log.ErrorOnce($"{entry.mapID}_{entry.obstacleID}_{entry.decorationID}速度不大于0");
        }
        return entry.speed > 0;
    }

    /// <summary>The entries after a boss, choice or assist marker, which come in any order. None for other entries.</summary>
    private IEnumerable<int> DrawnSection(int position)
    {
        var marker = entries[position].Content;
        var length = marker.type != MapType.特殊 ? 0 : (SpecialKind)marker.mapID switch
        {
            SpecialKind.Boss or SpecialKind.Assist => (int)marker.speed,
            SpecialKind.Choose => (int)marker.speed + marker.decorationID,
            _ => 0,
        };
        return Enumerable.Range(position + 1, Math.Clamp(length, 0, entries.Length - position - 1));
    }

    private HashSet<int> Followers(int position)
    {
        var section = Enumerable.Range(0, position).Select(DrawnSection)
            .FirstOrDefault(drawn => drawn.Contains(position))?.ToArray() ?? [];
        var followers = GetNextMapIndexBySpecial(section.LastOrDefault(position) + 1);
        followers.UnionWith(section.Where(other => !IsMarker(other)));
        if (entries[position].Content.type is MapType.打组 or MapType.随机组)
        {
            followers.Add(position);
        }
        return followers;
    }

    /// <summary>The scenery plans by position; one empty style for a sequence that has none.</summary>
    private IEnumerable<int[]> Styles() => sequence.sceneBuildIDsCountryArr
        .Where((_, country) => (onlyCountry ?? country) == country)
        .SelectMany(country => country.sceneBuildIDsArr)
        .DistinctBy(style => style.maps)
        .Select(style => style.Plans)
        .DefaultIfEmpty([]);

    private IEnumerable<PlannedPiece> PiecesAt(int at, int[] style)
    {
        var (list, position, entry) = entries[at];
        var pieces = entry.type switch
        {
            MapType.随机 => sequence.mapLib[entry.mapID - 1].Pieces,
            MapType.打组 => sequence.mapPackage[entry.mapID - 1].Pieces,
            MapType.随机组 => MapLib.Numbers(sequence.mapPackageIDsArr[entry.mapID - 1].maps)
                .SelectMany(id => sequence.mapPackage[id - 1].Pieces),
            _ => [new MapPiece(entry.mapID, entry.obstacleID, entry.decorationID, entry.pathID)],
        };
        var isStyled = list.useBuildStyle && position < style.Length && entry.type is MapType.指定 or MapType.随机;
        return pieces.Select(piece =>
            new PlannedPiece(list.SceneID, piece.MapID, piece.ObstacleID, isStyled ? style[position] : piece.DecorationID));
    }
}
