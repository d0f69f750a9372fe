namespace Tumbleway.Game;

/// <summary>Leads from the last piece of another place back to the run's own road and sky.</summary>
public sealed class TimeTravelExitTrigger : Component
{
    /// <summary>Where the usual road goes on.</summary>
    public SceneObject end = null!;

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag != Tags.Player || PlayerControl.Instance is not { } hero || GroundManager.instance is not { } road)
        {
            return;
        }
        if (!hero.IsRuning())
        {
            Log.ErrorOnce(TimeTravelTrigger.NotOnGuideLines);
            return;
        }
        hero.character.isHaidi = false;
        road.TimeTravelExit(end.Position, hero.Owner.Rotation);
        road.ChangeSkyBox(RunSequences.Country);
        hero.bubbleEffect?.Active = false;
    }
}
