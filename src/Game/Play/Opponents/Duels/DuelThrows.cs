namespace Tumbleway.Game;

/// <summary>
/// How an opponent throws. A thing grows in its hand while it plays a clip, flies, and hits, unless the hero blows it back. What tells one
/// opponent from another is its clips, what it throws, how many in a row, and how often it catches what comes flying.
/// </summary>
public sealed class DuelThrows : Component
{
    private enum Stage { None, InHand, ToHero, Back }

    private const float FlightSeconds = 0.45f;
    private const float ReturnSeconds = 0.2f;

    /// <summary>So long before it hits, a throw can be answered. Before that the opponent only plays with the thing.</summary>
    private const float NoticeSeconds = 1.8f;

    /// <summary>Its moves are so much slower for who learns to duel.</summary>
    private const float LessonPace = 0.8f;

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

    /// <summary>How often it catches what was blown at it, and throws it once more, before it is hit.</summary>
    public int Returns;

    private DuelMissile thing = null!;
    private ClipState clip = null!;
    private Stage stage;
    private bool isFoiled;
    private float hitsAt;
    private float patience;
    private int returnsLeft;
    private int attack;
    private float pace;

    public bool IsBusy => stage != Stage.None;

    /// <summary>There is something that can still be blown back.</summary>
    public bool IsComing => !isFoiled && (stage == Stage.ToHero || (stage == Stage.InHand && !IsOnlyShown && clip.Time > hitsAt - NoticeSeconds));

    /// <summary>It can't make up its mind, until the player has found the answer or has had the time for it.</summary>
    public bool IsWaiting { get; private set; }

    private bool IsOnlyShown => hitsAt <= 0;

    /// <summary>Before a duel.</summary>
    public void Prepare()
    {
        patience = LessonSeconds;
        Things.ForEach(static thing => thing.Vanish());
        thing = Things[0];
        Stop();
    }

    /// <param name="clip">Is being played.</param>
    /// <param name="hitsAt">The second of the clip at which the hero is hit. 0 if it keeps the thing.</param>
    public void Begin(ClipState clip, float hitsAt, int attack)
    {
        (this.attack, returnsLeft, thing) = (attack, Returns, Chance.Pick(Things));
        pace = GameRunTurnBased.IsLesson ? LessonPace : 1;
        Take(clip, hitsAt);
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

    /// <summary>Whether it isn't hit by what flies back at it, but has it in its hand again.</summary>
    public bool MayCatch => stage == Stage.Back && returnsLeft > 0;

    /// <param name="clip">Is being played.</param>
    /// <param name="hitsAt">The second of the clip at which the hero is hit.</param>
    public void Catch(ClipState clip, float hitsAt)
    {
        returnsLeft--;
        Take(clip, hitsAt);
    }

    protected override void Step()
    {
        if (!Master.IsGameRun)
        {
            return;
        }
        switch (stage)
        {
            case Stage.InHand when IsOnlyShown:
                thing.Hold(Hand.Position, MathF.Min(Hand.LocalScale.X, DuelMissile.LeastWarned));
                if (clip.Time >= clip.Length - FlightSeconds)
                {
                    Stop();
                }
                break;
            case Stage.InHand when isFoiled || clip.Time < hitsAt - FlightSeconds:
                thing.Hold(Hand.Position, Hand.LocalScale.X);
                Sway();
                break;
            case Stage.InHand:
                Release((hitsAt - clip.Time) / pace);
                break;
            case Stage.ToHero when thing.HasArrived && !isFoiled:
                GameRunTurnBased.instance.OrNull()?.Miss(DuelSkill.Sneeze, thing.Picture);
                Stop();
                PlayerControl.Instance?.OnHurtTurnBased(attack);
                break;
        }
    }

    private void Take(ClipState clip, float hitsAt) =>
        (this.clip, this.hitsAt, stage, isFoiled, clip.Speed) = (clip, hitsAt, Stage.InHand, false, pace);

    private void Release(float seconds)
    {
        if (PlayerControl.Instance is { } hero)
        {
            (stage, isFoiled) = (Stage.ToHero, false);
            thing.FlyTo(hero.Owner.Position + hero.Owner.Rotation * Chest, seconds);
        }
    }

    private void Sway()
    {
        var release = hitsAt - FlightSeconds;
        IsWaiting = !isFoiled && patience > 0 && clip.Time >= release - SwaySeconds
            && GameRunTurnBased.instance.OrNull()?.Knows(DuelSkill.Sneeze) == false;
        patience -= IsWaiting ? Clock.Delta : 0;
        clip.Speed = !IsWaiting ? pace : clip.Time >= release - SwaySeconds / 4 ? -pace : clip.Time < release - SwaySeconds * 3 / 4 ? pace : clip.Speed;
    }
}
