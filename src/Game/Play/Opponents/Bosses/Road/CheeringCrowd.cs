namespace Tumbleway.Game;

/// <summary>
/// All onlookers hop higher for a moment: a little with each blow, and as high as they can when a stage or the fight is won.
/// </summary>
public sealed class CheeringCrowd : Component
{
    private const string Dance = "_Dance";

    /// <summary>What all of them are made of, so that a whole crowd costs one change.</summary>
    public Material folk = null!;

    /// <summary>Metres that they hop at most, and how much of their joy is left after a second.</summary>
    public float height = 1.1f;
    public float calming = 0.35f;

    private Vector4 usual;
    private float joy;

    public void Cheer(float strength, bool isLoud = false)
    {
        joy = MathF.Min(1, joy + strength);
        if (isLoud)
        {
            MusicManager.PlayOneShotUI("great");
        }
    }

    protected override void Created() => usual = folk.GetVector(Dance);

    protected override void Deactivated()
    {
        joy = 0;
        folk.SetVector(Dance, usual);
    }

    protected override void Step()
    {
        joy *= MathF.Pow(calming, Clock.Delta);
        folk.SetVector(Dance, usual with { X = float.Lerp(usual.X, height, joy) });
    }
}
