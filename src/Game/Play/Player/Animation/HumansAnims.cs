/*
 * Plays named clips according to HumansState, which Step reads to pick one of the mode methods.
 * Each mode calls the private Play every frame, which keeps the clip going and returns its
 * progress, and moves on when that passes a limit. In the game mode others start an action by
 * writing its id to PlayID, and GameMode goes back to the idles afterwards.
 */
namespace Tumbleway.Game;

/// <summary>Which of its repertoires a <see cref="HumansAnims"/> plays from.</summary>
public enum humansState
{
    CG,
    Game,
    /// <summary>
    /// Step has no case for this value, so no clip is started or advanced from here.
    /// </summary>
    Over,
    RideShark,
}

/// <summary>
/// Drives a figure that has named clips instead of a state machine: an intro, actions with idles between them, and a
/// ride.
/// </summary>
public sealed class HumansAnims : Component
{
    public const int JumpId = 11;
    public const int DownId = 12;
    public const int GetMoneyId = 21;
    public const int FirstBeatenId = 31;
    public const int SecondBeatenId = 32;
    public const int DieId = 41;

    private const int Idles = 4;
    private const float Cut = 0.01f;
    private const float RideIdleRounds = 2;

    public humansState HumansState;

    /// <summary>1 to 4 for the idles, or the id of an action.</summary>
    public int PlayID;

    /// <summary>Rounds of the first idle before another one is played.</summary>
    public float Idle_01Time = 2;

    public animValue Idle_01 = new(), Idle_02 = new(), Idle_03 = new(), Idle_04 = new();
    public animValue Jump = new(), Down = new(), GetMoney = new(), Beaten_01 = new(), Beaten_02 = new(), Die = new();
    public animValue CG = new(), CGIdle = new();
    public animValue RideIdle = new(), Ride02 = new(), Ride03 = new();

    private bool isIntroOver;
    private int rideAnimID;

    public bool HasDie { get; private set; }

    private ClipPlayer Self => field ??= Owner.Require<ClipPlayer>();

    /// <summary>
    /// The |= operator evaluates its right side each time, so the clip is kept playing, and once
    /// the intro has passed its end the flag stays set.
    /// </summary>
    public void CGMode() => isIntroOver |= Play(isIntroOver ? CGIdle : CG, Cut) > 1;

    public void GameMode()
    {
        // The first idle's progress is divided by its number of rounds: with Idle_01Time at 2,
        // progress 2 becomes 1, the same limit as for the other clips. An unknown id gives 0 and
        // so never ends.
        var progress = PlayID switch
        {
            1 => Play(Idle_01, 0.4f) / Idle_01Time,
            2 => Play(Idle_02, 0.2f),
            3 => Play(Idle_03, 0.2f),
            4 => Play(Idle_04, 0.2f),
            JumpId => Play(Jump, 0.1f),
            DownId => Play(Down, 0.1f),
            GetMoneyId => Play(GetMoney, 0.2f),
            FirstBeatenId => Play(Beaten_01, Cut),
            SecondBeatenId => Play(Beaten_02, Cut),
            DieId => Play(Die, Cut),
            _ => 0,
        };
        // The down clip is held past its end for as long as the hero is still rolling.
        if (progress <= 1 || (PlayID == DownId && PlayerControl.Instance is { character.isRoll: true }))
        {
            return;
        }

        // Reached only when a clip is over. After the death clip the figure is hidden, and HasDie
        // keeps Step out of this mode.
        HasDie = PlayID == DieId;
        Owner.Active = !HasDie;
        // The first idle is followed by one of the other three, those and the down clip by any of
        // the four, and the remaining actions by the first.
        PlayID = PlayID switch
        {
            1 => Chance.Range(2, Idles + 1),
            <= Idles or DownId => Chance.Range(1, Idles + 1),
            _ => 1,
        };
    }

    public void RideSharkMode()
    {
        // 0 stands for the ride's idle. After two rounds 1 or 2 is drawn, for Ride02 or Ride03,
        // and that clip's end leads back to 0.
        if (rideAnimID == 0 && Play(RideIdle, Cut) > RideIdleRounds)
        {
            rideAnimID = Chance.Range(1, 3);
        }
        else if (rideAnimID != 0 && Play(rideAnimID == 1 ? Ride02 : Ride03, Cut) > 1)
        {
            rideAnimID = 0;
        }
    }

    /// <summary>A figure that is dying goes at once, ready to idle when it comes back.</summary>
    public void CheckState()
    {
        // HasDie isn't set here, so the game mode can go on once the figure is active again.
        if (PlayID == DieId && Self[Die.clip] is not null)
        {
            (Owner.Active, PlayID) = (false, 1);
        }
    }

    protected override void Started()
    {
        animValue[] all = [Idle_01, Idle_02, Idle_03, Idle_04, Jump, Down, GetMoney,
            Beaten_01, Beaten_02, Die, CG, CGIdle, RideIdle, Ride02, Ride03];
        Array.ForEach(all, value => value.ApplyTo(Self));
    }

    protected override void Step()
    {
        switch (HumansState)
        {
            case humansState.CG:
                CGMode();
                break;
            case humansState.Game when !HasDie:
                GameMode();
                break;
            case humansState.RideShark:
                RideSharkMode();
                break;
        }
    }

    private float Play(animValue? value, float fade)
    {
        value?.PlayOn(Self, fade);
        return value?.ProgressOn(Self) ?? 0;
    }
}
