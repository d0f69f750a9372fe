namespace Tumbleway.Game;

/// <summary>The buttons of a duel's three skills. The one that helps most right now calls, and a pressed one comes as soon as the last has ended.</summary>
public sealed class DuelButtons(GameRunTurnBased duel)
{
    // The skill that helps most is larger than the others.
    private const float CallingSize = 1.2f;
    private const float UsualSize = 0.92f;
    private const float GrowthPerSecond = 3;
    private const int Nothing = -1;

    /// <summary>After the lessons the light only comes to who hesitates: until then the opponent has to be read.</summary>
    private const float LightAfter = 0.9f;

    /// <summary>A hand shows what to press: soon if it is the first time, and whenever nothing has been pressed for long.</summary>
    private const float FirstHintAfter = 0.5f;
    private const float HintAfter = 3;

    private readonly HashSet<int> usedWhenCalled = [];
    private float lockLeft;
    private float sincePress;
    private int called;

    /// <summary>The skill that was pressed and hasn't begun yet.</summary>
    private int wish = Nothing;

    /// <summary>What the skills are paid with.</summary>
    public int Points { get; private set; }

    public int Calling => EnemyTurnBased.instance.OrNull() switch
    {
        { IsThrowing: true } when CanPay(DuelSkill.Sneeze) => DuelSkill.Sneeze,
        { IsDizzy: true } when CanPay(DuelSkill.Tumble) => DuelSkill.Tumble,
        _ => 0,
    };

    private static UIInterface? Gameplay => LTUIInterface.instance.mInf;

    public bool Knows(int skill) => usedWhenCalled.Contains(skill);

    public void BeginRun() => usedWhenCalled.Clear();

    public void BeginDuel()
    {
        (lockLeft, sincePress) = (0, 0);
        DropWish();
    }

    public void DropWish() => wish = Nothing;

    public void Charge(int points)
    {
        Points = points;
        foreach (var (id, charge) in duel.m_listCharge.Index())
        {
            charge.Share = duel.m_progressCost[id] < 0 ? (float)points / -duel.m_progressCost[id] : 1;
            duel.m_listSkill[id].IsPale = !CanPay(id);
        }
    }

    public void Press(int id)
    {
        (wish, sincePress) = (id, 0);
        FollowWish();
        if (wish == id)
        {
            duel.m_listSkill[id].Owner.Get<Hop>()?.Play();
        }
    }

    public void Step()
    {
        lockLeft -= Clock.Delta;
        sincePress += Clock.Delta;
        KeepBreath();
        FollowWish();
        ShowCalling();
    }

    /// <summary>The hero has fallen, and can do nothing any more.</summary>
    public void PutOut()
    {
        DropWish();
        Charge(0);
        duel.m_listCharge[0].Share = 0;
        duel.Hand.Active = false;
        Light(Nothing);
    }

    private bool CanPay(int skill) => Points + duel.m_progressCost[skill] >= 0;

    private void FollowWish()
    {
        if (wish == Nothing || lockLeft > 0)
        {
            return;
        }
        if (!CanPay(wish))
        {
            duel.m_listSkill[wish].Owner.Get<HeadShake>()?.Play();
            duel.m_listSkill[0].Owner.Get<Hop>()?.Play();
            GameRunTurnBased.Refuse("DuelCharges");
            DropWish();
            return;
        }
        var isRight = wish == Calling;
        if (Gameplay?.UsePlayerTurnBasedSkill(wish) == true)
        {
            if (isRight)
            {
                usedWhenCalled.Add(wish);
            }
            if (wish != 0)
            {
                UIManager.instance?.Tips.EndRefusal();
            }
            lockLeft = duel.m_lockTime[wish];
            duel.AddEnergyProgress(duel.m_progressCost[wish]);
            DropWish();
        }
    }

    /// <summary>Whoever sees something in the opponent's hand has the breath for it.</summary>
    private void KeepBreath()
    {
        if (EnemyTurnBased.instance.OrNull()?.Throws.IsBusy == true && !CanPay(DuelSkill.Sneeze))
        {
            Charge(-duel.m_progressCost[DuelSkill.Sneeze]);
        }
    }

    /// <summary>The right answer grows and shines, and who hesitates is shown it.</summary>
    private void ShowCalling()
    {
        var calling = Calling;
        sincePress = calling == called ? sincePress : 0;
        called = calling;
        Light(GameRunTurnBased.IsLesson || sincePress > LightAfter ? calling : Nothing);
        duel.Hand.Active = sincePress > (GameRunTurnBased.IsLesson && !Knows(calling) ? FirstHintAfter : HintAfter);
        duel.Hand.Layout().At = duel.m_listSkill[calling].Layout.At;
        duel.Hand.Require<PointingHand>().Key = duel.m_listSkill[calling].Owner.GetInChildren<KeyCap>();
    }

    private void Light(int calling)
    {
        for (var id = 0; id < duel.m_listSkill.Length; id++)
        {
            duel.m_listObjectSkillEffect[id].Active = id == calling;
            var skill = duel.m_listSkill[id].Owner;
            skill.LocalScale = new Vector3(Maths.MoveTowards(skill.LocalScale.X, id == calling ? CallingSize : UsualSize, GrowthPerSecond * Clock.Delta));
        }
    }
}
