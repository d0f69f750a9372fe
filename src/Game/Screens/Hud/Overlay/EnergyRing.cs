namespace Tumbleway.Game;

/// <summary>The bolts that the hero has gathered, in a ring that shows itself while they grow. Once it is full, a button takes its place.</summary>
public sealed class EnergyRing : Component
{
    /// <summary>For so long it shows itself.</summary>
    private const float ShownSeconds = 2.5f;

    // When it is full, its picture flies to the button that comes.
    private const float FlightSeconds = 0.6f;
    private const float SizeInRing = 60;
    private const float SizeOnButton = 92;
    private const float ShowingAlpha = 0.1f;

    public int MaxCollectEnergy = 20;

    /// <summary>The button for a sprint.</summary>
    public SceneObject FullEnergy = null!;

    public Slider energyBar = null!;

    private float shownUntil;

    /// <summary>Before a boss the eye is lower, and the hero stands where else the rings of what fills up come.</summary>
    public static bool HasRoom => !BossManager.IsBossInSight;

    public void Refresh(LootStream loot)
    {
        var energy = MathF.Min(1, (float)DataController.instance.curCollectEnergyNum / MaxCollectEnergy);
        if (energy > energyBar.Value)
        {
            shownUntil = Clock.Time + ShownSeconds;
            Owner.Get<Hop>()?.Play();
        }
        energyBar.Value = energy;
        FullEnergy.Active = energy >= 1 && LTUIInterface.instance.mInf?.isFly() != true;

        // A new player's button may have to wait for its turn.
        var hasButton = FullEnergy.Active && FullEnergy.Get<Group>() is { Alpha: > ShowingAlpha };
        if (hasButton && Owner.Active)
        {
            loot.Send(new PrizeFlight(FullEnergy.Get<Debut>()?.Sign, Owner.Layout().CanvasBounds.Centre, FullEnergy.Layout())
            {
                Seconds = FlightSeconds, SizeAtStart = SizeInRing, SizeAtGoal = SizeOnButton,
            });
        }
        Owner.Active = !hasButton && Clock.Time < shownUntil && HasRoom;
    }
}
