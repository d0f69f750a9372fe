namespace Tumbleway.Game;

/// <summary>The way to the goal of a race, with the heads of the three who run it.</summary>
public sealed class RaceWay : Component
{
    /// <summary>From one head to the next, as a share of the way.</summary>
    private const float HeadsApart = 0.14f;

    public Slider PlayerIconSlider = null!;
    public Slider NPC1IconSlider = null!;
    public Slider NPC2IconSlider = null!;

    protected override void Activated()
    {
        ShowRival(NPC1IconSlider, 1);
        ShowRival(NPC2IconSlider, 2);
    }

    protected override void Step()
    {
        var run = LTUIInterface.instance.mInf;
        var way = Math.Clamp(DynamicData.RunDistance / MathF.Max(1, DataController.instance.CurPKRoadLength), 0, 1);
        var (first, second) = (run?.GetNPCLead(1) ?? 0, run?.GetNPCLead(2) ?? 0);
        var (firstPlace, secondPlace) = (PlacesBefore(first, second), PlacesBefore(second, first));

        // A few metres decide a race and would not show on a bar of the whole road, so the heads stand in their order, side by side. At the
        // start the last of them is where the bar begins, halfway the hero is in the middle, and at the finish the first is at the flag.
        var start = HeadsApart * Math.Max(0, -Math.Min(firstPlace, secondPlace));
        var finish = 1 - HeadsApart * Math.Max(0, Math.Max(firstPlace, secondPlace));
        var hero = way < 0.5f ? float.Lerp(start, 0.5f, 2 * way) : float.Lerp(0.5f, finish, 2 * way - 1);
        PlayerIconSlider.Value = hero;
        NPC1IconSlider.Value = hero + HeadsApart * firstPlace;
        NPC2IconSlider.Value = hero + HeadsApart * secondPlace;
    }

    private static int PlacesBefore(float metres, float others) =>
        Math.Sign(metres) * (metres * others > 0 && MathF.Abs(metres) > MathF.Abs(others) ? 2 : 1);

    private static void ShowRival(Slider way, int racer) => GameHelper.SetSpriteCustom(
        way.Handle!.Owner.Get<Image>(),
        RoleManager.instance.getRoleAttrsByIndex((NPCManager.GetNpcByID(racer)?.npcModelId ?? 0) + 1)?.smallLogo);
}
