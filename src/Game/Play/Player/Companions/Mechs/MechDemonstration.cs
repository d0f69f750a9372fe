namespace Tumbleway.Game;

/// <summary>
/// What a mech does on the menus' little stage: it picks its hero up, rams the first toys on the road, stands up, boxes the others away,
/// and begins again.
/// </summary>
internal sealed class MechDemonstration(MechModelControl mech, PlayerModelController driver, PreviewMech course)
{
    private const float ArrivalSeconds = 0.66f;
    private const float RamReach = 3.4f;
    private const float FistReach = 4.6f;

    private static readonly MechaBlow Blow = new() { hitSpeed = 34, hitHeight = 7 };

    private readonly List<ObstacleComponent> toys = course.obstacle.GetAllInChildren<ObstacleComponent>(includeInactive: true);
    private readonly Encores encores = new();
    private ObstacleComponent? target;
    private float blowTime;

    public IEnumerator<Wait> Play()
    {
        while (true)
        {
            course.Reset();
            toys.ForEach(toy => toy.Init());
            (target, mech.IsSilent) = (null, !encores.IsNextHeard());
            driver.Owner.SetParent(mech.Owner.Parent, keepWorldPose: false);
            driver.Owner.ResetLocalPose();
            mech.PlayMechaCarOpen(driver);
            yield return Wait.Seconds(ArrivalSeconds);

            mech.initModelForGame(driver.Owner);
            driver.aniControl?.Play("Mecha_Stand", 0);
            for (var time = 0f; time < course.carMoveTime; time += Clock.Delta)
            {
                Ram();
                GoOn();
                yield return Wait.Step;
            }

            mech.PlayCarToMecha();
            for (var time = 0f; time < course.personMoveTime; time += Clock.Delta)
            {
                mech.UpdatePlayCarToMechar();
                Box();
                GoOn();
                yield return Wait.Step;
            }
        }
    }

    private void GoOn()
    {
        mech.Owner.Position += Vector3.UnitZ * course.moveSpeed * Clock.Delta;
        course.UpdatCameraPos();
        toys.ForEach(toy => toy.UpdatePreviewMechaHitFly());
    }

    private void Ram()
    {
        if (Next(RamReach) is { } toy)
        {
            Knock(toy);
        }
    }

    private void Box()
    {
        if (target is null)
        {
            target = Next(FistReach + course.moveSpeed * mech.attackKeyframeTime);
            blowTime = 0;
            if (target is not null)
            {
                mech.PlayMechaAttack();
            }
        }
        else if ((blowTime += Clock.Delta) >= mech.attackKeyframeTime)
        {
            Knock(target);
            target = null;
        }
    }

    private ObstacleComponent? Next(float reach)
    {
        foreach (var toy in toys)
        {
            if (toy.Owner.Active && !toy.CheckHitFly()
                && toy.Owner.Position.Z - mech.Owner.Position.Z is >= 0 and var ahead && ahead <= reach)
            {
                return toy;
            }
        }
        return null;
    }

    private void Knock(ObstacleComponent toy)
    {
        toy.Flight.Punch(new MechaArc(toy.Owner, toy.Owner.Position + Vector3.UnitY, Vector3.UnitZ, Blow, hero: null));
        course.ShowHit(toy.Owner.Position + Vector3.UnitY);
        mech.Sounds?.PlayMechaBlow(mech.m_id);
    }
}
