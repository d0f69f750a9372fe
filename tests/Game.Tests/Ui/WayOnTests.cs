namespace Tumbleway.Game.Tests;

/// <summary>A hand that has found the way on once finds it on every panel.</summary>
public class WayOnTests : GameTest
{
    private const float Arrival = 2;

    /// <summary>How far above the bottom of the screen it stands, in units of its card, which may have grown with the window.</summary>
    private static readonly (float Least, float Most) Place = (60, 250);

    /// <summary>These have a green button on each row of a list, or nothing leads to them.</summary>
    private static readonly string[] Others = ["UI/UIAchievement", "UI/ExchangePanel", "UI/PushPanel"];

    [Fact]
    public void TheWayOnStandsInOnePlace()
    {
        var wrong = new List<string>();
        foreach (var path in PanelsWithExample.Except(Others))
        {
            OpenAlone(path);
            Run(Arrival);
            if (Device.SightWidth > Canvas.Width && UIManager.instance.GetTopPanel()?.GetInChildren<Fold>() is not null)
            {
                continue; // there it stands at the right of what it is about
            }
            var heights = PointerRouter.Pressable().Where(KeyChoices.LeadsOn)
                .Select(static way => (way.Layout.CanvasBounds.Centre.Y - Canvas.Area.Min.Y) / UIManager.instance.GetTopPanel()!.LocalScale.X)
                .ToList();
            if (heights.Count > 0 && heights.Min() is var lowest && (lowest < Place.Least || lowest > Place.Most))
            {
                wrong.Add($"{path}: {lowest:0}");
            }
        }
        TakeErrors();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }
}
