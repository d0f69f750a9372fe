/*
 * Builds one road configuration out of several, for a caller that fills mapRandoms and then calls
 * Combine. Combine gathers the lists, libraries and packages of each road in order, and stores
 * them in the MapRandom on its own object, replacing what that held. Since entries refer to
 * libraries and packages by number, Renumbered shifts those numbers past the ones already
 * gathered.
 */
namespace Tumbleway.Game;

/// <summary>Joins several roads into the one on its own object: their lists follow each other, and keep their own libraries.</summary>
public sealed class CombineMapRandom : Component
{
    public List<MapRandom> mapRandoms = [];

    public void Combine()
    {
        // With no roads it stops before GetOrAdd, so the object gets no MapRandom; JoinRoads
        // relies on that.
        if (mapRandoms.Count == 0)
        {
            Log.Error("待合并的地图配置为空！");
            return;
        }

        List<MapContentArr> lists = [];
        List<MapLib> libraries = [];
        List<MapLib> packages = [];
        foreach (var road in mapRandoms)
        {
            // This must come before the two AddRange calls below, because the counts have to be
            // those of the earlier roads only. After a road with 3 libraries, the next road's
            // library 0 becomes 3.
            lists.AddRange(road.mapContentArrList.Select(list => new MapContentArr
            {
                SceneID = list.SceneID,
                mapContents = Array.ConvertAll(list.mapContents, entry => Renumbered(entry, libraries.Count, packages.Count)),
            }));
            libraries.AddRange(road.mapLib.Select(Copy));
            packages.AddRange(road.mapPackage.Select(Copy));
        }

        var joined = Owner.GetOrAdd<MapRandom>();
        (joined.mapContentArrList, joined.mapLib, joined.mapPackage) = ([.. lists], [.. libraries], [.. packages]);
    }

    /// <summary>A number that a road leaves out stays free.</summary>
    private static MapLib Copy(MapLib? library) => library is null ? null! : new(library.maps, library.info);

    /// <summary>
    /// The shift depends on the type: 随机 entries count in libraries, 打组 entries in packages, and
    /// other types keep their number.
    /// </summary>
    private static MapContent Renumbered(MapContent entry, int librariesBefore, int packagesBefore)
    {
        var shift = entry.type switch
        {
            MapType.随机 => librariesBefore,
            MapType.打组 => packagesBefore,
            _ => 0,
        };
        return new(entry.type, entry.mapID + shift, entry.obstacleID, entry.speed, entry.pipeSpeed, decorationID: 1, pathID: 1, distanceFlag: false);
    }
}
