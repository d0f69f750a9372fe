/*
 * Passes road width and speed on to the racers in one static list, which other code reads to find
 * them. The champion count is kept by PlayerUtils, not here.
 */
namespace Tumbleway.Game;

/// <summary>The computer's racers. No scene holds any yet.</summary>
public sealed class NPCManager : Component
{
    public static readonly List<CharacterControl> CurRunningNPCList = [];
    public static NPCManager? instance;

    public int PlayerGetChampionTimes
    {
        get => PlayerUtils.GetInt(nameof(PlayerGetChampionTimes));
        // The property's own name is the storage key, so renaming it would lose saved counts.
        set => PlayerUtils.Save(nameof(PlayerGetChampionTimes), value);
    }

    public static void SetRoadWidth(float width)
    {
        foreach (var racer in CurRunningNPCList)
        {
            racer.roadWidth = width;
        }
    }

    public void SetMoveSpeed(float speed)
    {
        foreach (var racer in CurRunningNPCList)
        {
            racer.SetMoveSpeed(speed);
        }
    }

    public int GetPlayerRank() => 1;

    public int[] GetPkRunRank() => [0];

    public string[] GetPkNameStr() => [];

    public void DestroyNPC()
    {
        CurRunningNPCList.ForEach(racer => racer.Owner.Destroy());
        // The list is static and outlives this component; uncleared, it would still hand out
        // destroyed racers.
        CurRunningNPCList.Clear();
    }
}
