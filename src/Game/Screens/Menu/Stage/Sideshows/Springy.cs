namespace Tumbleway.Game;

/// <summary>A thing of a menu's scenery that answers a touch: it is pressed flat and springs up, and what moves by itself hurries for a moment.</summary>
public sealed class Springy : Component
{
    private const float Seconds = 0.9f;
    private const float Swings = 3;

    /// <summary>The share of its height by which it is pressed down at first.</summary>
    private const float Depth = 0.45f;

    /// <summary>Times as fast as ever.</summary>
    private const float Hurry = 6;

    [Names<SoundTable>] public string Sound = "eggWobble";

    private Vector3? ownScale;

    public void Poke()
    {
        MusicManager.PlayVaried(Sound);
        this.RestartRoutine(Spring());
    }

    protected override void Deactivated()
    {
        if (ownScale is not null)
        {
            Show(share: 1);
        }
    }

    private IEnumerator<Wait> Spring()
    {
        ownScale ??= Owner.LocalScale;
        for (var time = 0f; time < Seconds; time += Clock.StepLength)
        {
            Show(time / Seconds);
            yield return Wait.Step;
        }
        Show(share: 1);
    }

    private void Show(float share)
    {
        var depth = Depth * (1 - share) * MathF.Sin(share * Swings * MathF.PI);
        Owner.LocalScale = ownScale!.Value * new Vector3(1 + depth / 2, 1 - depth, 1 + depth / 2);
        Owner.GetInChildren<ClipPlayer>()?.Speed = float.Lerp(Hurry, 1, share);
    }
}
