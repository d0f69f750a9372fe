namespace Tumbleway.Game;

/// <summary>
/// What is heard of a shower of blows on a boss: the first in full, then every third, softer and climbing, and at the end a groan.
/// </summary>
/// <param name="blow">Which of the sounds of blows.</param>
/// <param name="voice">Whose groan.</param>
internal sealed class Volley(int blow, int voice)
{
    private const float EndsAfter = 0.5f;
    private const int HeardOf = 3;
    private const int LeastForGroan = 9;
    private const float SoftShare = 0.55f;

    /// <summary>The notes of three blows; from then on they climb by a fifth, and then to the octave, which keeps them in tune.</summary>
    private const int BlowsOfAClimb = 3 * HeardOf;

    private static readonly float[] Climbs = [1, 1.5f, 2];

    private int blows;
    private float lastTime;

    public void Strike()
    {
        if (blows % HeardOf == 0)
        {
            var climb = Climbs[Math.Min(blows / BlowsOfAClimb, Climbs.Length - 1)];
            MusicManager.instance?.PlayTouchEnemy(blow, blows == 0 ? 1 : SoftShare, climb);
        }
        (blows, lastTime) = (blows + 1, Clock.Time);
    }

    /// <summary>Whoever rages doesn't groan as well.</summary>
    public void Drown() => blows = 0;

    public void Step()
    {
        if (blows > 0 && Clock.Time - lastTime > EndsAfter)
        {
            if (blows >= LeastForGroan)
            {
                MusicManager.PlayVoice("bossGroans", voice);
            }
            blows = 0;
        }
    }
}
