namespace Tumbleway.Game;

/// <summary>Stars that fly from the slot of the wheel to their row, or back.</summary>
internal sealed class StarFlights(UIBigWheelMainPanel panel)
{
    private const float Seconds = 1;
    private const float BetweenStars = 0.2f;

    /// <summary>From the start of a star's flight until it lights.</summary>
    private const float UntilLit = 1.1f;
    private const float LandedScale = 1.2f;

    public void Start(SceneObject slot, int stars)
    {
        var row = panel.fivestarObj;
        var delay = 0f;
        for (var i = 0; i < row.Count; i++)
        {
            var (star, light) = (i, row.LightOf(i));
            if (i < stars && !light.Active)
            {
                Fly(slot, row.Owner.Children[i], delay, LandedScale);
                panel.CallAfter(delay + UntilLit, () => Light(star));
                delay += BetweenStars;
            }
            else if (i >= stars && light.Active)
            {
                light.Active = false;
                Fly(row.Owner.Children[i], slot, delay, 1);
                delay += BetweenStars;
            }
        }
    }

    private void Light(int star)
    {
        panel.fivestarObj.Land(star);
        MusicManager.PlayOneShotUI("bigWheelStar");
    }

    private void Fly(SceneObject from, SceneObject to, float delay, float scale)
    {
        var star = Template.Require(panel.starpath + "FlyStar").Copy(panel.FlyStarEffectPanel);
        star.Position = from.Position;
        star.Require<UIFlyStar>().SetParams(to.Position, Ease.InCubic, Seconds, delay, new Vector3(scale, scale, 1));
    }
}
