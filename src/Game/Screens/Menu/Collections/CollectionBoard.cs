namespace Tumbleway.Game;

/// <summary>The controls that all collection screens share; they stand in the template "UI/Collections/Parts/Screen".</summary>
public sealed class CollectionBoard : Component
{
    private const int SparksPerPurchase = 6;

    public Label Name = null!;
    public Hop NameHop = null!;
    public UIPositionPoint Dots = null!;

    /// <summary>Hangs beside what the player doesn't have yet.</summary>
    public SceneObject Lock = null!;

    public Label About = null!;

    /// <summary>The levels of the present stage.</summary>
    public UILevelStar Stars = null!;

    /// <summary>The purchases made towards the next level. Shown where it takes several.</summary>
    public Slider Steps = null!;

    public Label StepsText = null!;
    public SceneObject StepsIcon = null!;
    public UIPropertyBenefits Benefits = null!;

    /// <summary>The one figure that all bonuses together come to. It counts up with each step.</summary>
    public UITextAdd Strength = null!;

    /// <summary>Shows the figure large over the model when it has grown.</summary>
    public UIFightingNumber StrengthGained = null!;

    public ButtonPayConfig Buy = null!;
    public ButtonPayConfig Quick = null!;
    public FlyIn Sparks = null!;
    public Confetti Celebration = null!;

    private IPayData? shown;

    private static SceneObject Model => UIModelShow.instance!.m_model0.Owner;

    public static int StrengthOf(IPayData data) => AdditionManager.instance.RowOf(data)?.fighting ?? 0;

    public void ShowPage(IPayData data, int page, int count)
    {
        var strength = StrengthOf(data);
        Strength.Owner.Parent!.Active = strength > 0;
        if (shown != data)
        {
            // The figure of another page would set the pace.
            Strength.init(0);
        }
        Strength.init(strength, startNumber: Strength.m_numberTemp);
        StrengthGained.Owner.Active = false;
        shown = data;
        Name.Text = GameHelper.splitByIndex(data.Iitem.name, GameHelper.getRebornCount(data));
        Dots.init(page, count);
        Dots.Owner.Active = count > 1;
    }

    public void ShowPrices(IPayData data, Growth growth)
    {
        Buy.Offer(growth.Next, data);
        if (growth.Quick is null)
        {
            Quick.Owner.Active = false;
        }
        else
        {
            Quick.Offer(growth.Quick, data);
        }
    }

    public void ShowGrowth(IPayData data, Growth growth, int nextLevel)
    {
        var (level, stage) = (GameHelper.getLevel(data), GameHelper.getRebornCount(data));
        var isLocked = growth.State == GrowthState.Locked;
        Lock.Active = isLocked;
        About.Owner.Active = isLocked;
        About.Text = GameHelper.splitByIndex(data.Iitem.description, stage);
        Stars.Owner.Active = !isLocked;
        var before = stage * data.getMaxLevel();
        Stars.init(level - before, 0, Math.Min(data.getMaxLevel(), GameHelper.getTopLevel(data) - before));
        Benefits.init(data, level, isLocked || growth.State == GrowthState.Top ? UIProperty.NoComparison : nextLevel);
        ShowSteps(growth.Next?.Reason == DealReason.Upgrade && data is ISteppedData { Steps: { Needed: > 1 } steps } ? steps : null);
    }

    /// <summary>What the next purchase fills.</summary>
    public SceneObject GoalOf(IPayData data)
    {
        var level = GameHelper.getLevel(data) - GameHelper.getRebornCount(data) * data.getMaxLevel();
        return Steps.Owner.Active ? StepsIcon : Stars.m_listBlood[Math.Min(level, Stars.m_listBlood.Count - 1)].Owner;
    }

    /// <summary>Sends sparks from a button to their goal, which hops as they arrive.</summary>
    /// <returns>The seconds until they arrive.</returns>
    public float SendSparks(ButtonPayConfig from, SceneObject goal)
    {
        Sparks.Owner.Position = goal.Position;
        (Sparks.From, Sparks.Catch) = (from.Owner.Layout(), goal.GetOrAdd<Hop>());
        Sparks.Play(SparksPerPurchase);
        return FlyIn.FlightSeconds;
    }

    public void ShowStrengthGained(IPayData data, int before)
    {
        if (before > 0 && StrengthOf(data) is var now && now > before)
        {
            StrengthGained.init(now);
        }
    }

    public void HopModel() => Model.GetOrAdd<Hop>().Play();

    private void ShowSteps((int Made, int Needed)? steps)
    {
        Steps.Owner.Active = steps is not null;
        if (steps is var (made, needed))
        {
            (Steps.Max, Steps.Value) = (needed, made);
            StepsText.Text = $"{made}/{needed}";
        }
    }
}
