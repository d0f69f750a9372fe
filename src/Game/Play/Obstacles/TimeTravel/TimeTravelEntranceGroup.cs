namespace Tumbleway.Game;

/// <summary>A gate at the side of the road with an entrance for each place that it can lead to, of which one shows.</summary>
public sealed class TimeTravelEntranceGroup : Component
{
    public TimeTravelEntranceConfig[] entrancesCfg = [];

    public PickupSpawnGroup[] pickupGroups { get; private set; } = [];

    /// <summary>The entrance that shows.</summary>
    public SceneObject? Shown { get; private set; }

    public static int[] RandomRange(int minValue, int maxValue)
    {
        int[] numbers = [.. Enumerable.Range(minValue, maxValue - minValue + 1)];
        for (var i = numbers.Length - 1; i > 0; i--)
        {
            var other = Chance.Range(0, i + 1);
            (numbers[i], numbers[other]) = (numbers[other], numbers[i]);
        }
        return numbers;
    }

    /// <summary>Shows an entrance that leads elsewhere than where the run is, and has its country made ready.</summary>
    public void ShowPickupGroups()
    {
        Owner.Active = true;
        Array.ForEach(entrancesCfg, entrance => entrance.entrance.Active = false);
        Shown = Choose()?.entrance;
        Shown?.Active = true;
        pickupGroups = [.. Shown?.GetAllInChildren<PickupSpawnGroup>() ?? []];
        Array.ForEach(pickupGroups, group => group.ShowPickup(0));
        if (Shown?.GetInChildren<TimeTravelTrigger>() is { } way)
        {
            way.ChooseCountry();
        }
    }

    public void HidePickupGroups()
    {
        foreach (var group in pickupGroups)
        {
            for (var slot = 0; slot < group.pickupArr.Length; slot++)
            {
                group.HidePickup(slot);
            }
        }
        pickupGroups = [];
    }

    private TimeTravelEntranceConfig? Choose()
    {
        if (GameControl.instance is { timeTravelId: >= 1 and var target })
        {
            return Array.Find(entrancesCfg, entrance => entrance.IsCountry(target - 1)) ?? entrancesCfg.LastOrDefault();
        }
        return RandomRange(0, entrancesCfg.Length - 1).Select(index => entrancesCfg[index])
            .FirstOrDefault(entrance => !entrance.IsCountry(RunSequences.Country) && LeadsSomewhere(entrance.entrance));
    }

    private static bool LeadsSomewhere(SceneObject entrance) => GroundManager.instance is not { } road
        || entrance.GetInChildren<TimeTravelTrigger>() is not { } way || way.subMapRandomID.Any(road.HasSubMap);
}

/// <summary>One entrance, and the countries that it belongs to and so is never shown in.</summary>
[Inline]
public sealed class TimeTravelEntranceConfig
{
    public int[] countryIDs = [];
    public SceneObject entrance = null!;

    public bool IsCountry(int countryID) => countryIDs.Contains(countryID);
}
