namespace Tumbleway.Game;

/// <summary>Tells how far a delivery still has to go. It stays away unless the layout clears <see cref="maskTaskBtn"/>.</summary>
public sealed class DistanceTip : Component
{
    public bool maskTaskBtn = true;
    public TweenPlayer Slide = null!;
    public Label RunningDistance = null!;
    public SceneObject RunningDistanceTitle = null!;

    private bool isMissionCity;
    private string metres = "";

    public void ShowSurplusDistance(bool isShow)
    {
        if (maskTaskBtn)
        {
            return;
        }

        isMissionCity = isShow;
        if (isShow)
        {
            metres = GameHelper.GetStrByKey("KeyMeter");
            UpdateDistace();
            Slide.PlayForward();
        }
        else
        {
            Slide.PlayBackwards();
        }
    }

    public void UpdateDistace()
    {
        RunningDistanceTitle.Active = GameRunUI.SurplusDistance >= 1;
        if (RunningDistanceTitle.Active)
        {
            RunningDistance.SetNumber(GameRunUI.SurplusDistance, suffix: metres);
        }
        else
        {
            RunningDistance.Text = "KeyDelivered";
        }
    }

    protected override void Step()
    {
        if (isMissionCity)
        {
            UpdateDistace();
        }
    }
}
