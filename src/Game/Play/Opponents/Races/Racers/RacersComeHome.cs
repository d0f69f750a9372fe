namespace Tumbleway.Game;

/// <summary>
/// After a level's race the rivals come over the line behind the winner, and cheer with them. They run up while the camera goes round the
/// hero, so that they aren't in its way.
/// </summary>
internal sealed class RacersComeHome
{
    // How much faster than the hero they run at most, in metres a second, and how near their places they must be to stand.
    private const float Catching = 5;
    private const float Arrived = 0.4f;

    /// <summary>How fast they are for each metre that is left.</summary>
    private const float Eagerness = 4;

    /// <summary>Where they stand at last, and how far back they begin, in metres to the hero's right and ahead.</summary>
    private static readonly (float Aside, float Place, float Start)[] Places = [(1, -4.4f, -7), (-1.7f, -3.8f, -12), (3.9f, -4.2f, -13)];

    private readonly PlayerControl hero;
    private readonly List<(NPCControl Racer, float Place)> running = [];

    public RacersComeHome(PlayerControl hero, IEnumerable<NPCControl> racers)
    {
        this.hero = hero;
        foreach (var (racer, (aside, place, start)) in racers.Zip(Places))
        {
            (racer.canChangeSpeed, racer.character.trackId, racer.roadWidth) = (false, MathF.Sign(aside), MathF.Abs(aside));
            racer.charCtrl.Relocate(hero.Owner.Position + hero.Owner.Right * aside + hero.Owner.Forward * start);
            running.Add((racer, place));
        }
    }

    public void Step()
    {
        for (var i = running.Count - 1; i >= 0; i--)
        {
            var (racer, place) = running[i];
            var left = place - racer.Lead;
            racer.speed = racer.currentSpeed = MathF.Max(0, hero.currentSpeed + Math.Clamp(Eagerness * left, -Catching, Catching));
            if (hero.currentSpeed == 0 && left < Arrived)
            {
                racer.speed = racer.currentSpeed = 0;
                racer.HeroAnimation?.SetTrigger("PKWin");
                running.RemoveAt(i);
            }
        }
    }
}
