namespace Tumbleway.Game;

/// <summary>
/// What goes quietly with a run: the sound of the hero's feet on the road or in water, the wake there, and the fireworks of a
/// night sky.
/// </summary>
public sealed class RunAmbience : Component
{
    private const int FootfallsInCycle = 2;
    private const float GroundProbeLength = 2;

    public PlayerControl Hero = null!;

    /// <summary>Seen while the hero wades.</summary>
    public SceneObject? Wake;

    /// <summary>What the feet raise on dry ground.</summary>
    public ParticleEmitter? Dust;

    /// <summary>The least and the most seconds from one heard rocket to the next.</summary>
    public Vector2 FireworkInterval = new(3, 7);

    private int foot;
    private float untilFirework;

    /// <summary>Whether there is water underfoot.</summary>
    public bool IsWading =>
        Probe.Ray(Owner.Position + Owner.Up, -Owner.Up, out var hit, GroundProbeLength, Layer.Ground)
        && (hit.Shape.Owner.Get<GroundWave>() is not null || hit.Shape.Owner.Get<Shallows>() is not null);

    private static int Country => MusicManager.instance?.Run.Arrangement ?? 0;

    /// <summary>Each country has its ground, which is heard.</summary>
    public void Land(bool isInWater)
    {
        ShowUnderfoot(isInWater);
        if (isInWater || Hero.isRowing)
        {
            MusicManager.PlayVaried("landInWater");
        }
        else
        {
            MusicManager.PlayVaried("land", Country);
        }
    }

    protected override void Step()
    {
        if (Master.IsGameRun)
        {
            HearFeet();
            HearFireworks();
        }
    }

    /// <summary>Steps and strokes are heard in time with the hero's clip.</summary>
    private void HearFeet()
    {
        if (Hero.HeroAnimation is not { } animation || !(IsOnFoot(animation) || Hero.isRowing || Hero.isBalanceShift))
        {
            return;
        }

        var standing = (int)(animation.nowTime * FootfallsInCycle) % FootfallsInCycle;
        if (standing == foot)
        {
            return;
        }
        foot = standing;
        if (Hero.isBalanceShift)
        {
            MusicManager.PlayVaried("beam");
        }
        else if (Hero.isRowing)
        {
            var sitsInABoat = animation.IsInState("Row");
            MusicManager.PlayVaried(sitsInABoat ? "paddle" : "wade");
        }
        else
        {
            var wades = IsWading;
            ShowUnderfoot(wades);
            MusicManager.PlayVaried(wades ? "wade" : "footstep", wades ? 0 : Country);
        }
    }

    private void ShowUnderfoot(bool isWater)
    {
        Wake?.Active = isWater;
        Dust?.IsOn = !isWater;
    }

    private bool IsOnFoot(AnimatorControl animation) => Hero.runSmoke is { Active: true } && animation.HasTag("Gait");

    // Not drawn from Chance: whether a sky has fireworks must not change the road that a seed gives.
    private void HearFireworks()
    {
        if (Atmosphere.Sky.GetNumber("_Fireworks") > 0 && (untilFirework -= Clock.Delta) <= 0)
        {
            untilFirework = float.Lerp(FireworkInterval.X, FireworkInterval.Y, Random.Shared.NextSingle());
            MusicManager.PlayVaried("firework");
        }
    }
}
