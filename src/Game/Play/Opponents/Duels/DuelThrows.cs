namespace Tumbleway.Game;

/// <summary>
/// How an opponent throws. A thing grows in its hand while it plays a clip, flies, and hits, unless the hero blows it back. What tells one
/// opponent from another is its clips, what it throws, how many in a row, and how often it strikes back what comes flying.
/// </summary>
public sealed class DuelThrows : Component
{
    private enum Stage { None, InHand, ToHero, Back }

    private const float FlightSeconds = 0.45f;
    private const float ReturnSeconds = 0.2f;

    /// <summary>What it strikes back flies high, so that there is time for another breath.</summary>
    private const float LobSeconds = 1.35f;
    private const float LobHeight = 2.4f;

    /// <summary>So long before it hits, a throw can be answered. Before that the opponent only plays with the thing.</summary>
    private const float NoticeSeconds = 1.8f;

    /// <summary>So much longer the first throw of a duel waits for who hasn't blown one back yet, and how far it sways meanwhile.</summary>
    private const float LessonSeconds = 4;
    private const float SwaySeconds = 0.35f;

    /// <summary>Where a thrown thing hits the hero.</summary>
    private static readonly Vector3 Chest = new(0, 1.4f, 0.4f);

    /// <summary>One of these is drawn for each throw.</summary>
    public List<DuelMissile> Things = [];

    /// <summary>Its clips move the hand, and its scale is the share of the thing's size.</summary>
    public SceneObject Hand = null!;

    /// <summary>How many come one after the other.</summary>
    public int InARow = 1;

    /// <summary>How often it strikes back what was blown at it before it is hit.</summary>
    public int Returns;

    private DuelMissile thing = null!;
    private ClipState clip = null!;
    private Stage stage;
    private bool isFoiled;
    private float hitsAt;
    private float patience;
    private int returnsLeft;
    private int attack;

    public bool IsBusy => stage != Stage.None;

    /// <summary>There is something that can still be blown back.</summary>
    public bool IsComing => !isFoiled && (stage == Stage.ToHero || (stage == Stage.InHand && clip.Time > hitsAt - NoticeSeconds));

    /// <summary>It can't make up its mind, until the player has found the answer or has had the time for it.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>Before a duel.</summary>
    public void Prepare()
    {
        patience = LessonSeconds;
        Things.ForEach(static thing => thing.Vanish());
        thing = Things[0];
        Stop();
    }

    /// <param name="clip">Is being played.</param>
    /// <param name="hitsAt">The second of the clip at which the hero is hit.</param>
    public void Begin(ClipState clip, float hitsAt, int attack)
    {
        (this.clip, this.hitsAt, this.attack, returnsLeft) = (clip, hitsAt, attack, Returns);
        (stage, isFoiled, thing, clip.Speed) = (Stage.InHand, false, Chance.Pick(Things), 1);
    }

    public void Stop()
    {
        (stage, IsWaiting) = (Stage.None, false);
        thing.Vanish();
    }

    /// <summary>From now on the throw hurts nobody; soon the hero's breath reaches it.</summary>
    /// <returns>False if none is coming.</returns>
    public bool Foil() => IsComing && (isFoiled = true);

    /// <summary>The hero's breath sends it back.</summary>
    /// <returns>The seconds until it arrives.</returns>
    public float TurnRound(Vector3 face)
    {
        stage = Stage.Back;
        thing.FlyTo(face, ReturnSeconds);
        return ReturnSeconds;
    }

    /// <returns>False if it has had enough, and is hit.</returns>
    public bool StrikeBack()
    {
        if (stage != Stage.Back || returnsLeft <= 0)
        {
            return false;
        }
        returnsLeft--;
        Release(LobSeconds, LobHeight);
        return true;
    }

    protected override void Step()
    {
        if (!Master.IsGameRun)
        {
            return;
        }
        switch (stage)
        {
            case Stage.InHand when isFoiled || clip.Time < hitsAt - FlightSeconds:
                thing.Hold(Hand.Position, Hand.LocalScale.X);
                Sway();
                break;
            case Stage.InHand:
                Release(hitsAt - clip.Time);
                break;
            case Stage.ToHero when thing.HasArrived && !isFoiled:
                Stop();
                GameRunTurnBased.instance.OrNull()?.Miss(DuelSkill.Sneeze);
                PlayerControl.Instance?.OnHurtTurnBased(attack);
                break;
        }
    }

    private void Release(float seconds, float lift = 1)
    {
        if (PlayerControl.Instance is { } hero)
        {
            (stage, isFoiled) = (Stage.ToHero, false);
            thing.FlyTo(hero.Owner.Position + hero.Owner.Rotation * Chest, seconds, lift);
        }
    }

    private void Sway()
    {
        var release = hitsAt - FlightSeconds;
        IsWaiting = !isFoiled && patience > 0 && clip.Time >= release - SwaySeconds
            && GameRunTurnBased.instance.OrNull()?.Knows(DuelSkill.Sneeze) == false;
        patience -= IsWaiting ? Clock.Delta : 0;
        clip.Speed = !IsWaiting ? 1 : clip.Time >= release - SwaySeconds / 4 ? -1 : clip.Time < release - SwaySeconds * 3 / 4 ? 1 : clip.Speed;
    }
}
