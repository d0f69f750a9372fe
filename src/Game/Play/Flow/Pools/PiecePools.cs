/*
 * Park files a piece in a queue per scene and map and hangs it under its scene's container, Take
 * hands out the piece parked longest, and DestroyOne empties a scene's queues one piece per call.
 */
namespace Tumbleway.Game;

/// <summary>Road pieces that wait for their next use, by scene and map, first in, first out.</summary>
public sealed class PiecePools(SceneObject shelf)
{
    private readonly Dictionary<(int Scene, int Map), Queue<SceneObject>> pools = [];
    private readonly Dictionary<int, SceneObject> mapContainers = [];

    public int Count(int sceneId, int mapId) => pools.GetValueOrDefault((sceneId, mapId))?.Count ?? 0;

    /// <summary>The piece stays inactive.</summary>
    public SceneObject? Take(int sceneId, int mapId)
    {
        if (!pools.TryGetValue((sceneId, mapId), out var pool) || !pool.TryDequeue(out var piece))
        {
            return null;
        }
        piece.SetParent(null);
        return piece;
    }

    public void Park(SceneObject piece, int sceneId, int mapId)
    {
        if (!pools.TryGetValue((sceneId, mapId), out var pool))
        {
            pools[(sceneId, mapId)] = pool = [];
        }
        // Comes before the low-quality branch, which would otherwise destroy a piece that its
        // queue still holds.
        if (pool.Contains(piece))
        {
            BriscoLog.Log(piece.Name + "already exist");
            return;
        }
        // On low quality each pair of scene and map keeps one spare piece; a second one is
        // destroyed.
        if (QualityManager.isLow && pool.Count > 0)
        {
            piece.Destroy();
            return;
        }
        if (!mapContainers.TryGetValue(sceneId, out var container))
        {
            mapContainers[sceneId] = container = new SceneObject($"Map{sceneId}", shelf);
        }
        piece.SetParent(container);
        pool.Enqueue(piece);
    }

    /// <summary>Destroys one parked piece of a scene; false when none is left.</summary>
    public bool DestroyOne(int sceneId)
    {
        // Drained queues stay in the dictionary, hence the test of the count. Without a match the
        // default entry's Value is null, which gives false.
        var pool = pools.FirstOrDefault(entry => entry.Key.Scene == sceneId && entry.Value.Count > 0).Value;
        pool?.Dequeue().DestroyNow();
        return pool is not null;
    }
}
