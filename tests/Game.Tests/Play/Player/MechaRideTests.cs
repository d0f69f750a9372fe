namespace Tumbleway.Game.Tests;

/// <summary>Ride after ride on the real road, over everything that stands on it.</summary>
public sealed class MechaRideTests : RunTest
{
    private const float RideSeconds = 10;

    /// <summary>Metres over the road in a tunnel.</summary>
    private const float Ceiling = 9;

    /// <summary>Metres from the eye to the hero, who is the first in a tunnel.</summary>
    private const float EyeDistance = 15;

    /// <summary>Steps; a sky road keeps mechs away for so long.</summary>
    private const int LongestWait = 60 * 60;

    private static readonly Key[] Keys = [Key.Left, Key.Right, Key.Up, Key.Down];

    /// <summary>What a mech can't help: it stands while its hero gets in. Nor can it hurry while a melon slows the time.</summary>
    private static bool IsEntering => !Hero.character.isCanControl;

    [Theory]
    [InlineData(2, 12)]
    [InlineData(5, 12)]
    public void AMechNeverStandsStillFallsThroughOrLetsItsHeroBeHurt(int seed, int rides)
    {
        var thumb = new Random(seed);
        Chance.Seed(seed);
        StartRun();
        ItemManager.instance.AddItem((int)ItemIDCustom.Mech, 1);
        var (wayInASecond, last, waited, inTunnel) = (new Queue<float>(), Hero.Owner.Position, 0, 0f);
        for (var ridden = 0; ridden < rides;)
        {
            if (!Hero.ISMechaState)
            {
                Hero.character.healthy.HealthyValue = 3;
                GameRunUI.instance?.m_skillUI.m_buttonSkillMech?.setTimeCD(0);
                Hero.StartChangeToMecha(RideSeconds);
                wayInASecond.Clear();
                Assert.True(waited++ < LongestWait, $"No ride begins: {Master.GameState}, {Hero.Mecha.Refusal}");
            }
            if (thumb.Next(25) == 0)
            {
                Input.FeedKeyStroke(Keys[thumb.Next(Keys.Length)]);
            }
            var wasRiding = Hero.ISMechaState;
            Step();
            (ridden, waited) = wasRiding && !Hero.ISMechaState ? (ridden + 1, 0) : (ridden, waited);

            var place = Hero.Owner.Position;
            var where = $"on {Road.curGround!.Owner.Name} at {Road.curGround.Owner.PointToLocal(place)}, ride {ridden}, step {Clock.StepCount}";
            if (Hero.ISMechaState && !IsEntering)
            {
                if (CuterItem.Current is not null)
                {
                    wayInASecond.Clear();
                }
                wayInASecond.Enqueue(Vector3.Distance(place, last));
                Assert.True(wayInASecond.Count < 60 || wayInASecond.Sum() > 6, $"Stands still {where}");
                if (wayInASecond.Count >= 60)
                {
                    wayInASecond.Dequeue();
                }
                Assert.True(Hero.character.healthy.HealthyValue == 3, $"Hurt {where}");
                Assert.True(place.Y - Hero.running.groundTrackInfo.GetCurrentPosition().Y > -3, $"Fell through {where}");
                var eye = CameraFollow.Instance!.cam.Owner.Position.Y - Hero.running.groundTrackInfo.GetCurrentPosition().Y;
                inTunnel = Hero.playerTrackInfo is { IsUnderRoof: true } ? inTunnel + Vector3.Distance(place, last) : 0;
                Assert.True(inTunnel < EyeDistance || eye < Ceiling, $"The eye is {eye} high {where}");
                Assert.Equal("player", Hero.characterModelCtrl!.Owner.Parent!.Name);
            }
            last = place;
        }
    }
}
