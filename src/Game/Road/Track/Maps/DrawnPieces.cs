namespace Tumbleway.Game;

/// <summary>What a road has drawn lately, and draws next: pieces that were away for long, and lie elsewhere than the last ones.</summary>
public sealed class DrawnPieces(MapRandom road)
{
    /// <summary>After so many pieces one may come back into a quarter, and after so many into the same surroundings there.</summary>
    private const int QuarterRests = 2;
    private const int StreetRests = 6;

    /// <summary>About as many as three runs give.</summary>
    private const int MostKept = 60;
    private const string SavedKey = "RoadsRunLately";

    private readonly Dictionary<int, int> latestDraws = [];
    private readonly List<int> drawOrder = [];
    private readonly List<int> lately = []; // the map ids drawn last, the newest at the end
    private readonly List<MapPiece> candidates = [];
    private int draws;

    public MapPiece Next(IReadOnlyList<MapPiece> pieces)
    {
        drawOrder.Clear();
        for (int i = 0; i < pieces.Count; i++)
        {
            drawOrder.Add(LatestDrawOf(pieces[i]));
        }

        drawOrder.Sort();
        int middle = drawOrder[(pieces.Count - 1) / 2];
        candidates.Clear();
        candidates.AddRange(pieces.Where(piece => LatestDrawOf(piece) <= middle));
        PreferUnlikeLately(1, AreInSameSurroundings);
        PreferUnlikeLately(QuarterRests, AreInSameQuarter);
        PreferUnlikeLately(StreetRests, (piece, other) => AreInSameQuarter(piece, other) && AreInSameSurroundings(piece, other));
        var drawn = Chance.Pick(candidates);
        Remember(drawn.MapID);
        return drawn;
    }

    /// <summary>Of the drawn pieces this one lies last on the road, so the next shall be unlike it.</summary>
    public void Remember(int mapID)
    {
        Forget(mapID);
        latestDraws[mapID] = ++draws;
        lately.Add(mapID);
        lately.RemoveRange(0, Math.Max(0, lately.Count - StreetRests));
    }

    /// <summary>A drawn piece that nobody will run along needs no rest, and the next may be like it.</summary>
    public void Forget(int mapID)
    {
        if (lately.LastIndexOf(mapID) is >= 0 and var index)
        {
            lately.RemoveAt(index);
            latestDraws.Remove(mapID);
        }
    }

    /// <summary>The game may be closed after each run, and the next day's first one shall lead elsewhere, too.</summary>
    public void Keep()
    {
        if (draws > 0)
        {
            var latest = latestDraws.OrderBy(static draw => draw.Value).TakeLast(MostKept).Select(static draw => draw.Key);
            Settings.SetString(SavedKey, string.Join(' ', latest));
            return;
        }

        foreach (string word in Settings.GetString(SavedKey).Split(' '))
        {
            if (int.TryParse(word, out int mapID))
            {
                latestDraws[mapID] = ++draws;
            }
        }
    }

    /// <summary>Leaves out what is like one of so many pieces before, the latest first, as long as something is left.</summary>
    private void PreferUnlikeLately(int count, Func<int, int, bool> areAlike)
    {
        for (int back = 1; back <= Math.Min(count, lately.Count); back++)
        {
            int kept = 0;
            for (int i = 0; i < candidates.Count; i++)
            {
                if (!areAlike(candidates[i].MapID, lately[^back]))
                {
                    candidates[kept++] = candidates[i];
                }
            }
            candidates.RemoveRange(kept, kept == 0 ? 0 : candidates.Count - kept);
        }
    }

    private bool AreInSameSurroundings(int piece, int other)
    {
        foreach (var place in road.surroundings)
        {
            if (Array.IndexOf(place.Plans, piece) >= 0 && Array.IndexOf(place.Plans, other) >= 0)
            {
                return true;
            }
        }
        return false;
    }

    private bool AreInSameQuarter(int piece, int other) => piece % road.quarters == other % road.quarters;

    private int LatestDrawOf(MapPiece piece) => latestDraws.GetValueOrDefault(piece.MapID);
}
