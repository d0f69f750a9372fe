namespace Tumbleway.Game;

/// <summary>Lets phone credit rain on the road before the hero, in rows of three.</summary>
public sealed class PlayerTelephoneFare : Component
{
    private const int Lanes = 3;
    private const float ProbeHeight = 10;
    private const float ProbeLength = 50;
    private const float Missed = 20;

    public float startDistance = 40;

    /// <summary>Each row is farther from the last than that was from the one before, by so much.</summary>
    public float rowDistance = 6;

    public float height = 12;

    // Seconds: of a fall, and between two rows.
    public float fallTime = 0.8f;
    public float timeInterval = 0.3f;

    private readonly List<PickupSpawn> telephoneFareList = [];

    public IReadOnlyList<PickupSpawn> OnRoad => telephoneFareList;

    public void CreateAllTelephoneFare(int[] moneys) => this.RestartRoutine(Rain(moneys));

    public void ClearAll()
    {
        telephoneFareList.Clear();
        this.StopAllRoutines();
    }

    protected override void Deactivated() => ClearAll();

    /// <summary>What the hero has passed goes, and isn't laid any more.</summary>
    protected override void Step()
    {
        for (var i = telephoneFareList.Count - 1; i >= 0; i--)
        {
            var fare = telephoneFareList[i];
            if (Vector3.Dot(fare.Owner.Position - Owner.Position, Owner.Forward) < -Missed)
            {
                GroundManager.instance?.telephoneFare?.AddTelephoneFare(-MD5Code.DecodeNumber<int>(fare.money));
                fare.DestroySelf();
            }
        }
    }

    private IEnumerator<Wait> Rain(int[] moneys)
    {
        var hero = Owner.Require<PlayerControl>();
        var (ahead, right) = (Owner.Forward, Owner.Right * hero.roadWidth);
        var middle = Owner.Position - Owner.Right * hero.running.Lanes.Offset + ahead * startDistance;
        var isHeard = false;
        for (var i = 0; i < moneys.Length; i++)
        {
            var (row, lane) = Math.DivRem(i, Lanes);
            if (lane == 0)
            {
                isHeard = false;
                if (row > 0)
                {
                    yield return Wait.Seconds(timeInterval);
                }
                middle += ahead * rowDistance * row;
            }
            if (CreateATelephoneFare(middle + right * (lane - 1), moneys[i]) && !isHeard)
            {
                isHeard = true;
                MusicManager.instance?.PlayDropCalls();
            }
        }
    }

    private bool CreateATelephoneFare(Vector3 position, int money)
    {
        if (!Probe.Down(position + Vector3.UnitY * ProbeHeight, out var ground, ProbeLength, Layer.Ground)
            || PickupSpawn.Take(PickupId.BigCoin) is not { } fare)
        {
            return false;
        }
        fare.Owner.SetParent(SpawnManager.Instance!.musicItem);
        fare.Owner.SetPose(ground.Point + Vector3.UnitY * (height + 1), Quaternion.Identity);
        fare.Owner.Active = true;
        fare.Init(true, ClearFareEvt);
        fare.money = MD5Code.Encode($"{money}");
        fare.SetFallAttribute(0, 2 * height / (fallTime * fallTime), height);
        telephoneFareList.Add(fare);
        GroundManager.instance?.telephoneFare?.AddTelephoneFare(money);
        return true;
    }

    private void ClearFareEvt(PickupSpawn fare) => telephoneFareList.Remove(fare);
}
