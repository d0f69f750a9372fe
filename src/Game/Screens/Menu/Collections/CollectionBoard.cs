namespace Tumbleway.Game;

/// <summary>The controls that all collection screens share; they stand in the template "UI/Collections/Parts/Screen".</summary>
public sealed class CollectionBoard : Component
{
    private const int SparksPerPurchase = 6;

    /// <summary>In which a full bar can be seen before it starts anew.</summary>
    private const float FullBarSeconds = 0.15f;

    public Label Name = null!;
    public Hop NameHop = null!;
    public UIPositionPoint Dots = null!;

    /// <summary>The badge of the present form.</summary>
    public GradeBadge Grade = null!;

    /// <summary>Hangs beside what the player doesn't have yet.</summary>
    public Padlock Lock = null!;

    public Label About = null!;

    /// <summary>On what the next tier of the VIP club brings.</summary>
    public UIVIPGet Club = null!;

    /// <summary>The levels of the present stage.</summary>
    public UILevelStar Stars = null!;

    /// <summary>Circles the model where levels are for show: a star for each of them.</summary>
    public SceneObject? Wreath;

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

    /// <summary>What stands large on the stage.</summary>
    public SceneObject Model => UIModelShow.instance!.m_model0.Owner;

    /// <param name="level">Null for the present one.</param>
    public static int StrengthOf(IPayData data, int? level = null) => AdditionManager.instance.RowOf(data, level)?.fighting ?? 0;

    public void ShowPage(IPayData data, int page, int count)
    {
        // Shown before, it would seem to be the player's already, and the purchase to bring nothing.
        var strength = data.isGet() ? StrengthOf(data) : 0;
        Strength.Owner.Parent!.Active = strength > 0;
        if (shown != data)
        {
            // The figure of another page would set the pace.
            Strength.init(0);
            Buy.OfferNext();
            Quick.OfferNext();
        }
        Strength.init(strength, startNumber: Strength.m_numberTemp);
        StrengthGained.Owner.Active = false;
        shown = data;
        ShowName(data, GameHelper.getRebornCount(data));
        Club.init(data);
        Dots.init(page, count);
        Dots.Owner.Active = count > 1;
    }

    /// <param name="form">From 0.</param>
    public void ShowName(IPayData data, int form)
    {
        Name.Text = data.Iitem.NameIn(form);
        Grade.Show(data, form);
    }

    public void ShowPrices(IPayData data, Growth growth)
    {
        Buy.Offer(growth.Next, data);
        Quick.OfferBeside(growth.Quick, data);
    }

    /// <param name="toldForm">The form whose description is read, from 0.</param>
    public void ShowGrowth(IPayData data, Growth growth, int nextLevel, int toldForm)
    {
        var (level, stage) = (GameHelper.getLevel(data), GameHelper.getRebornCount(data));
        var isLocked = growth.State == GrowthState.Locked;
        Lock.Show(data, isLocked);
        About.Owner.Active = isLocked;
        About.Text = LinesOf(data.Iitem.AboutIn(toldForm));
        Stars.Owner.Active = !isLocked;
        var before = stage * data.getMaxLevel();
        Stars.init(level - before, 0, Math.Min(data.getMaxLevel(), GameHelper.getTopLevel(data) - before));
        ShowWreath(isLocked ? 0 : level);
        Benefits.init(data, level, isLocked || growth.State == GrowthState.Top ? UIProperty.NoComparison : nextLevel);
        ShowSteps(growth.State == GrowthState.Growing && data is ISteppedData { Steps: { Needed: > 1 } steps } ? steps : null);
    }

    /// <summary>What the next purchase fills.</summary>
    public SceneObject GoalOf(IPayData data)
    {
        var level = GameHelper.getLevel(data) - GameHelper.getRebornCount(data) * data.getMaxLevel();
        return Steps.Owner.Active ? StepsIcon : Stars.m_listBlood[Math.Min(level, Stars.m_listBlood.Count - 1)].Owner;
    }

    /// <summary>Sends sparks from a button to their goal, which hops as they arrive.</summary>
    /// <param name="interval">Seconds from one to the next.</param>
    /// <returns>The seconds until they arrive.</returns>
    public float SendSparks(ButtonPayConfig from, SceneObject goal, int count = SparksPerPurchase, float interval = FlyIn.UsualInterval)
    {
        Sparks.Owner.Position = goal.Position;
        (Sparks.From, Sparks.Catch) = (from.Owner.Layout(), goal.GetOrAdd<Hop>());
        Sparks.Interval = interval;
        Sparks.Play(count);
        return FlyIn.FlightSeconds + (interval > FlyIn.UsualInterval ? (count - 1) * interval : 0);
    }

    /// <summary>Fills the bar to its end with the purchase that completes a level.</summary>
    /// <returns>The seconds until it is full; 0 without a bar.</returns>
    public float FillSteps()
    {
        if (!Steps.Owner.Active)
        {
            return 0;
        }
        Steps.Value = Steps.Max;
        StepsText.Text = $"{Steps.Max}/{Steps.Max}";
        return Steps.GlideSeconds + FullBarSeconds;
    }

    public void ShowStrengthGained(IPayData data, int before)
    {
        if (before > 0 && StrengthOf(data) is var now && now > before)
        {
            StrengthGained.init(now);
        }
    }

    public void HopModel() => Model.GetOrAdd<Hop>().Play();

    /// <summary>A description may have several lines, parted by ";".</summary>
    private static string LinesOf(string description) =>
        description.Contains(';') ? string.Join('\n', description.Split(';').Select(GameHelper.GetStrByCHS)) : description;

    private void ShowWreath(int count)
    {
        foreach (var (index, star) in (Wreath?.Children ?? []).Index())
        {
            star.Active = index < count;
        }
    }

    private void ShowSteps((int Made, int Needed)? steps)
    {
        if (steps is not var (made, needed))
        {
            Steps.Owner.Active = false;
            return;
        }
        if (made < Steps.Share * needed)
        {
            // A new level's bar starts empty instead of running back.
            Steps.Owner.Active = false;
        }
        (Steps.Max, Steps.Value) = (needed, made);
        StepsText.Text = $"{made}/{needed}";
        Steps.Owner.Active = true;
    }
}
