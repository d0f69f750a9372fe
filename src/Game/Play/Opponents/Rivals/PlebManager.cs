namespace Tumbleway.Game;

/// <summary>Sends rivals onto the road, and has their attacks and the lesson.</summary>
public sealed class PlebManager : Component
{
    private const float Reach = 2;

    public static PlebManager? Instance;

    /// <summary>The rival's template, which only its own level reads.</summary>
    public string rival = "";

    public PlebTutorial? tutorial;

    /// <summary>One list for each stage.</summary>
    public CommonBossThrowList[] commonAttackList = [];

    private readonly Dictionary<int, PlebControl> plebList = [];
    private GameRunBossSpecialUI? overlay;

    /// <summary>The rival whom the hero is up against.</summary>
    public PlebControl? Current { get; private set; }

    /// <summary>Lies over the run from the first question for it until the level ends.</summary>
    public GameRunBossSpecialUI? Overlay => overlay ??= GameRunUI.instance.OrNull() is { } run
        ? Content.Borrow<Template>("UI/Hud/BossSpecial")?.Copy(run.Owner).Get<GameRunBossSpecialUI>() : null;

    /// <summary>A level without a rival is asked this, too, and gets no overlay by it.</summary>
    public bool IsAnnouncing => overlay is { IsAnnouncing: true };

    /// <summary>Notes each coming and going in the log.</summary>
    public bool isShowLog;

    public bool HasPleb(int id) => plebList.ContainsKey(id);

    public PlebControl? GetPleb(int id)
    {
        CheckPleb(id);
        return plebList.GetValueOrDefault(id);
    }

    public void HideAllPleb()
    {
        foreach (var (id, pleb) in plebList.ToArray())
        {
            if (pleb.Owner.Active)
            {
                HidePleb(id);
            }
        }
    }

    public PlebControl? ShowPleb(int id)
    {
        if (!plebList.TryGetValue(id, out var pleb) && Content.Borrow<Template>(rival)?.Copy().Get<PlebControl>() is { } made)
        {
            (plebList[id], made.plebId) = (pleb = made, id);
        }
        pleb?.Owner.Active = true;
        Tell("ShowPleb", id);
        return Current = pleb;
    }

    public void HidePleb(int plebId)
    {
        Tell("HidePleb", plebId);
        CheckPleb(plebId);
        if (plebList.TryGetValue(plebId, out var pleb))
        {
            pleb.Throws.Stop();
            pleb.Puff();
            pleb.Owner.Active = false;
            if (Current == pleb)
            {
                Current = null;
                overlay?.Show(false);
            }
        }
    }

    /// <summary>Whether a rival takes the pickup at that place.</summary>
    public bool HitItem(Vector3 position, int spawnID, PickupData[] rewards)
    {
        foreach (var pleb in plebList.Values)
        {
            if (pleb.Owner.Active && Vector3.Distance(pleb.Owner.Position, position) < Reach
                && pleb.Pickups.CheckHitSpawn(spawnID, rewards))
            {
                pleb.Pickups.AddPickupData(rewards);
                return true;
            }
        }
        return false;
    }

    private void CheckPleb(int id)
    {
        if (!HasPleb(id))
        {
            Log.ErrorOnce($"{MistakeOf(id)}: {id}");
        }
    }

    private string MistakeOf(int id) =>
        id < 0 ? "NPCid 必须大于等于0" : plebList.Keys.All(known => known < id) ? "NPC 超出长度" : "NPC 不能为空";

    private void Tell(string what, int id)
    {
        if (isShowLog)
        {
            Log.Info($"{what} {id}");
        }
    }

    protected override void Created() => Instance = this;

    protected override void Destroyed()
    {
        overlay.OrNull()?.Owner.Destroy();
        Instance = Instance == this ? null : Instance;
    }
}
