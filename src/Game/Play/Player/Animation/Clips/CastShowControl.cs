/*
 * Copies a hero's model under the owner and moves it between two points in Step. On arrival the
 * points change places and startCastShow replaces the model with a new copy, so the show goes on
 * until it is stopped. Deactivation only halts the movement; the old copy is destroyed at the next
 * start.
 */
namespace Tumbleway.Game;

/// <summary>
/// One of the first two heroes runs from one place to the other, ever faster, and another one back. It is never the player's own, nor who
/// stands on the hub's stage.
/// </summary>
public sealed class CastShowControl : Component
{
    public SceneObject startPoint = null!;
    public SceneObject endPoint = null!;
    public float totalTime = 10;

    private float curTime;
    private int hero;

    public SceneObject? curCast { get; private set; }
    public bool isStartMove { get; private set; }

    public void startCastShow()
    {
        curCast.OrNull()?.Destroy();
        // Model numbers are one above role indices: index 0 gets Player_2, index 1 gets Player_1,
        // and any other index draws one of the two.
        hero = GameDataManager.getCurrentRoleIndex() switch { 0 => 2, 1 => 1, _ => Chance.Range(1, 3) };
        curCast = Template.Load($"Players/Model/Player_{hero}")?.Copy(Owner);
        curCast?.Get<StateMachinePlayer>()?.Play("Jog");
        curCast?.SetLocalPose(startPoint.LocalPosition, Rotations.FromEuler(0, 180, 0), Vector3.One);
        (curTime, isStartMove) = (0, true);
    }

    public void resetCast() => startCastShow();

    public void stopCastShow() => isStartMove = false;

    protected override void Activated() => startCastShow();

    protected override void Deactivated() => stopCastShow();

    protected override void Step()
    {
        if (!isStartMove || curCast is null)
        {
            return;
        }
        curCast.Active = UIMain.instance.OrNull()?.Carousel.m_roleAttr.showIndex != hero;
        // The clock itself speeds up, from normal pace to double at the end, so a totalTime of 10
        // takes about 6.9 seconds.
        curTime += Clock.Delta * (curTime / totalTime + 1);
        var (from, to) = (startPoint.LocalPosition, endPoint.LocalPosition);
        curCast.LocalRotation = Rotations.Look(to - from);
        curCast.LocalPosition = Vector3.Lerp(from, to, MathF.Min(curTime / totalTime, 1));
        if (curTime >= totalTime)
        {
            (startPoint, endPoint) = (endPoint, startPoint);
            startCastShow();
        }
    }
}
