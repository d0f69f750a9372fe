namespace Tumbleway.Game;

/// <summary>Moves a pair of wings as their wearer does: they flutter in a jump, spread in flight, and else beat slowly.</summary>
public sealed class WingBeat : Component
{
    private const float Fade = 0.15f;

    public ClipPlayer Wings = null!;

    /// <summary>Holds them as in flight, whatever the wearer does.</summary>
    public bool IsSpread { get; set; }

    private Character? Wearer => Owner.GetInParents<PlayerModelController>()?.charactorCtrl?.character;

    protected override void Step()
    {
        var clip = Wearer switch
        {
            _ when IsSpread => "spread",
            { isFly: true } or { isFlyReward: true } => "spread",
            { IsJump: true } or { isBounce: true } or { isFall: true } => "flutter",
            _ => "idle",
        };
        if (!Wings.IsPlaying(clip))
        {
            Wings.Play(clip, Fade);
        }
    }
}
