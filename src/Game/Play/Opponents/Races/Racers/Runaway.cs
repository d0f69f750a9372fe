namespace Tumbleway.Game;

/// <summary>How one whom a level is about comes to meet the hero.</summary>
public enum NpcOpenType
{
    从后方跑出, // runs up from behind
    前方待机触发跑, // waits ahead, and runs when the hero comes
    迎面受惊吓掉头跑, // comes towards the hero, is startled and turns round
}

/// <summary>
/// What a racer does whom the hero shall catch: it comes near, teases, and is off. It is caught when the hero passes it. No level asks
/// for it, only a developer.
/// </summary>
public sealed class Runaway(NPCControl racer, NpcLevelInfo plan)
{
    private const float scoffAniTime = 1.5f;
    private const float FleeSeconds = 4;
    private const float SpeechHeight = 3.2f;

    private enum ScoffState
    {
        Approach,
        Tease,
        Flee,
        Over,
    }

    private ScoffState scoffState;
    private float curStateTime;
    private float tempSpeed;
    private SceneObject? speech;
    private int toldLead;

    public bool isCatch { get; private set; }

    private static PlayerControl? Hero => PlayerControl.Instance;

    private static float HeroSpeed => Hero?.currentSpeed ?? 0;

    public void scoffPlayer()
    {
        (racer.canChangeSpeed, tempSpeed) = (false, MathF.Max(racer.currentSpeed, HeroSpeed));
        if (plan.openType == NpcOpenType.迎面受惊吓掉头跑)
        {
            racer.characterModelCtrl?.Owner.Turn(new Vector3(0, 180, 0));
        }
        Enter(ScoffState.Approach, plan.openType == NpcOpenType.从后方跑出 ? HeroSpeed * plan.scoffAccMulti : 0);
    }

    public void Step()
    {
        curStateTime += Clock.Delta;
        switch (scoffState)
        {
            case ScoffState.Approach when CheckStartScoff():
                startScoff();
                break;
            case ScoffState.Tease when curStateTime >= scoffAniTime:
                startLeave();
                break;
            case ScoffState.Flee when curStateTime >= FleeSeconds:
                Enter(ScoffState.Over, tempSpeed);
                break;
        }
        if (LevelModelManager.Instance is { isLevelStart: true })
        {
            TellHud();
        }
    }

    /// <summary>Near enough, whether it comes from behind or is come upon.</summary>
    private bool CheckStartScoff() =>
        plan.npcActiveDistance >= plan.npcScoffDistance ? racer.Lead < plan.npcScoffDistance : racer.Lead > plan.npcScoffDistance;

    /// <summary>Who comes from behind makes faces, who waits runs at once, and who comes towards the hero is startled.</summary>
    private void startScoff()
    {
        Enter(ScoffState.Tease, plan.openType == NpcOpenType.从后方跑出 ? HeroSpeed : 0);
        switch (plan.openType)
        {
            case NpcOpenType.从后方跑出:
                racer.HeroAnimation?.Pulse("Run_Ani_Id");
                break;
            case NpcOpenType.前方待机触发跑:
                startLeave();
                break;
            default:
                racer.HeroAnimation?.SetTrigger("isFrighten");
                speech = plan.word?.Copy(racer.Owner);
                speech?.LocalPosition = Vector3.UnitY * SpeechHeight;
                break;
        }
    }

    /// <summary>The chase counts from here.</summary>
    private void startLeave()
    {
        CharacterManager.endNpcScoff(isResetRundis: true);
        if (plan.openType == NpcOpenType.迎面受惊吓掉头跑)
        {
            racer.characterModelCtrl?.Owner.Turn(new Vector3(0, 180, 0));
            speech.OrNull()?.Destroy();
        }
        Enter(ScoffState.Flee, HeroSpeed * plan.scoffAccMulti);
    }

    private void Enter(ScoffState state, float speed)
    {
        (scoffState, curStateTime) = (state, 0);
        if (speed > 0)
        {
            racer.ResetRun();
            racer.currentSpeed = speed;
        }
        else
        {
            racer.StopRun();
        }
    }

    private void TellHud()
    {
        if (!isCatch && racer.Lead < 0)
        {
            isCatch = true;
            GameDataManager.setVal(G_DataType.Kill_NPC, 1);
        }
        if ((int)racer.Lead != toldLead)
        {
            toldLead = (int)racer.Lead;
            LTUIInterface.instance.SetEnemyPosition(racer.Owner.Position, toldLead);
        }
    }
}
