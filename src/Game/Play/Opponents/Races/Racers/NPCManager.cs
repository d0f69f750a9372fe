namespace Tumbleway.Game;

/// <summary>The computer's runners of a race: makes and names them, sets their pace, and tells the order at the finish.</summary>
public sealed class NPCManager : Component
{
    /// <summary>Heroes that can race.</summary>
    public const int Models = 6;

    private const float WinBonus = 2;
    private const float SlowestAtLine = 10;
    private const int NearestStart = 46;
    private const int FarthestStart = 50;

    /// <summary>In the order in which they were made.</summary>
    public static readonly List<NPCControl> CurRunningNPCList = [];

    public static NPCManager? instance;

    private readonly ContentHold models = new();

    /// <summary>Races won one after the other. They make the rivals faster.</summary>
    public int PlayerGetChampionTimes
    {
        get => PlayerUtils.GetInt(nameof(PlayerGetChampionTimes));
        set => PlayerUtils.Save(nameof(PlayerGetChampionTimes), value);
    }

    public int NPCAccumulateNum
    {
        get => PlayerUtils.GetInt(nameof(NPCAccumulateNum));
        set => PlayerUtils.Save(nameof(NPCAccumulateNum), value);
    }

    /// <summary>There have never been other rivals than these.</summary>
    public bool IsFirstRace => NPCAccumulateNum <= CurRunningNPCList.Count;

    private static float HeroPlace => PlayerControl.Instance?.Owner.Position.Z ?? 0;

    private static int RivalsAhead => CurRunningNPCList.Count(racer => racer.Owner.Position.Z > HeroPlace);

    private static int RivalsBehind => CurRunningNPCList.Count(racer => racer.Owner.Position.Z < HeroPlace);

    private static IEnumerable<NPCControl> FromFirstToLast => CurRunningNPCList.OrderByDescending(racer => racer.Owner.Position.Z);

    public static void SetRoadWidth(float width)
    {
        foreach (var racer in CurRunningNPCList)
        {
            racer.roadWidth = width;
        }
    }

    public static NPCControl? GetNpcByID(int id) => CurRunningNPCList.ElementAtOrDefault(id - 1);

    /// <summary>Lets all racers be seen through, or makes them solid.</summary>
    public static void ResetNPCAlpha(float alpha)
    {
        foreach (var racer in CurRunningNPCList)
        {
            racer.Owner.GetInChildren<NPCShaderAlpha>()?.ResetAlpha(alpha);
        }
    }

    /// <summary>A rival for the race mode, who looks like that hero, counted from 1. It is hidden until the line-up.</summary>
    public NPCControl GetNPC(int index)
    {
        var racer = CreateNPC(index);
        racer.Owner.Add<NPCRunning>().Player_NPC_id = racer.Player_NPC_id;
        CurRunningNPCList.Add(racer);
        racer.NPCName = RaceNames.Of(racer.npcModelId);
        racer.canChangeSpeed = true;
        racer.SetMoveSpeed(PlayerControl.Instance?.currentSpeed ?? 0);
        NPCAccumulateNum++;
        return racer;
    }

    public NPCControl CreateNPC(int npcId)
    {
        var model = Math.Clamp(npcId - 1, 0, Models - 1);
        var racer = models.Load<Template>($"NPC/NPC_{model}")!.Copy(prepare: copy =>
        {
            (copy.Name, copy.Active) = ($"NPC{model}", false);
            copy.Position = new(0, 0, -Chance.Range(NearestStart, FarthestStart + 1));
            copy.Require<NPCControl>().Player_NPC_id = model + 1;
        }).Require<NPCControl>();
        racer.npcModelId = model;
        racer.BuildFigure();
        racer.npcInitShips();
        return racer;
    }

    /// <summary>The road's pace. Each win in a row makes them a little faster, but one of them less so.</summary>
    public void SetMoveSpeed(float speed)
    {
        var wins = PlayerGetChampionTimes;
        var slower = Chance.Range(0, Math.Max(1, CurRunningNPCList.Count));
        foreach (var (index, racer) in CurRunningNPCList.Index())
        {
            racer.Pace.Spur = WinBonus * wins - (wins > 0 && index == slower ? 1 : 0);
            racer.SetMoveSpeed(speed + racer.Pace.Spur);
        }
    }

    public NPCControl? GetFarthestNpc() => FromFirstToLast.FirstOrDefault();

    public NPCControl? GetNeraestNpc() => FromFirstToLast.LastOrDefault();

    /// <summary>1 to 3. Whoever is level with a rival shares neither the first place nor the last.</summary>
    public int GetPlayerRank() => CurRunningNPCList.Count == 0 || RivalsBehind == CurRunningNPCList.Count ? 1
        : RivalsAhead == CurRunningNPCList.Count ? CurRunningNPCList.Count + 1
        : 2;

    /// <summary>From the first place to the last, with the hero.</summary>
    public CharacterControl[] RunnersInOrder => Ranked<CharacterControl>(static racer => racer, PlayerControl.Instance!);

    /// <summary>The runners' heroes, from the first place to the last.</summary>
    public int[] GetPkRunRank() => Ranked(racer => racer.Player_NPC_id - 1, GameDataManager.getVali(G_DataType.Role_Id));

    public string[] GetPkNameStr() => Ranked(racer => racer.NPCName, GameHelper.PKPlayerName);

    /// <summary>Seconds from the start to the line, while the hero is there: who is close in the picture is close on the clock, too.</summary>
    public float[] GetPkTimes() => Ranked(
        racer => DynamicData.RunTime + (HeroPlace - racer.Owner.Position.Z) / MathF.Max(SlowestAtLine, racer.currentSpeed), DynamicData.RunTime);

    public void DestroyNPC()
    {
        CurRunningNPCList.ForEach(racer => racer.Owner.Destroy());
        CurRunningNPCList.Clear();
        models.LetGo();
    }

    protected override void Created() => instance = this;

    protected override void Destroyed()
    {
        CurRunningNPCList.Clear();
        instance = instance == this ? null : instance;
    }

    private T[] Ranked<T>(Func<NPCControl, T> valueOf, T ofHero)
    {
        var order = FromFirstToLast.Select(valueOf).ToList();
        order.Insert(GetPlayerRank() - 1, ofHero);
        return [.. order];
    }
}
