namespace Tumbleway.Game;

/// <summary>A balloon that pops when anything touches it.</summary>
public sealed class BalloonBomb : Component
{
    public Curve WaterClip = WaveObstacleAttribute.GetCurve();
    public Template? BombTemp;

    private SceneObject? bombPosition;
    private Vector3 TempPos;
    private bool HasHit;

    public void BackPos() => (HasHit, Owner.LocalPosition) = (false, TempPos);

    protected override void Started() => (TempPos, bombPosition) = (Owner.LocalPosition, Owner.Parent?.Child("explorePos"));

    protected override void Step()
    {
        Owner.Bob(WaterClip, TempPos.Y);
        if (HasHit && BombTemp is not null)
        {
            PassingEffect.Show(BombTemp, null, (bombPosition ?? Owner).Position);
            Owner.Active = HasHit = false;
        }
    }

    protected override void ContactBegan(Shape other) => HasHit = true;
}
