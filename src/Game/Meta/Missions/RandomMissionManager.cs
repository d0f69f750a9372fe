namespace Tumbleway.Game;

/// <summary>
/// A small side goal of the endless run: to come so far. Until the player has the stray friend, it is to meet that pet. No run
/// reports its distance here.
/// </summary>
public sealed class RandomMissionManager : OnlyOne<RandomMissionManager>
{
    private const int PetFrellow = 30;

    private static readonly (int Least, int Beyond) Stretch = (200, 500);

    /// <summary>Metres to the stray friend.</summary>
    public int frellowDistance = 3000;

    public static bool IsCompletedFrellow => ItemManager.instance.GetItem(PetFrellow).Count > 0;

    public RandomMissionType curMissionType { get; private set; }
    public int targetDistance { get; private set; }

    private static int RunSoFar => (int)GameDataManager.getValf(G_DataType.Distance_Game);

    public void Initialize() =>
        (curMissionType, targetDistance) = IsCompletedFrellow
            ? (RandomMissionType.None, 0)
            : (RandomMissionType.Frellow, frellowDistance + RunSoFar);

    /// <summary>Draws a new goal, unless one is under way.</summary>
    public void GetRandomMission()
    {
        if (curMissionType is not (RandomMissionType.None or RandomMissionType.PlayerRank))
        {
            return;
        }

        (curMissionType, targetDistance) = IsCompletedFrellow
            ? ((RandomMissionType)Chance.Range((int)RandomMissionType.TresureBox, (int)RandomMissionType.PlayerRank + 1),
                RunSoFar + Chance.Range(Stretch.Least, Stretch.Beyond))
            : (RandomMissionType.Frellow, frellowDistance);
    }

    public void UpdateDistance(float distance)
    {
        if (curMissionType == RandomMissionType.None || distance < targetDistance)
        {
            return;
        }
        if (curMissionType == RandomMissionType.Frellow)
        {
            ItemManager.instance.AddItem(PetFrellow, 1);
            LTUIInterface.instance.mInf?.addPet();
            GameHelper.ShowAlertTip("获得Frellow");
        }
        CompleteMission();
    }

    public void CompleteMission()
    {
        GameRunUI.instance.OrNull()?.ShowRandomMissionAward(curMissionType);
        curMissionType = RandomMissionType.None;
    }

    protected override void Created()
    {
        base.Created();
        Owner.Root.SurvivesSceneLoads = true;
    }
}
