namespace Tumbleway.Game;

/// <summary>
/// The last blow of the journey is everybody's: the hero's friends come running, two rows of three with the hero in the first, and one after
/// the other kicks a green sailor at the captain. Then they run ahead to the parade.
/// </summary>
public sealed class FriendsKick : Component
{
    private const float ComeFrom = -11;

    /// <summary>They run so much closer together than the lanes lie, or an upright picture would cut some off.</summary>
    private const float Closeness = 0.84f;

    private const float ArrivalSeconds = 0.9f;
    private const float BetweenKicks = 0.3f;
    private const float KickSeconds = 0.46f;
    private const float FlightSeconds = 0.6f;
    private const float Haste = 16;
    private const float GoneAhead = 90;
    private const float LaneEasing = 5;

    /// <summary>Metres before the hero.</summary>
    private static readonly float[] Rows = [0.9f, 4.1f];

    /// <summary>In the order of the heroes. Whoever the player is today is there already.</summary>
    public SceneObject[] friends = [];

    public Template? kickEffect;

    private readonly List<Kicker> kickers = [];
    private RobotBossCtrl captain = null!;
    private float time;
    private float ahead;

    private static PlayerControl Hero => PlayerControl.Instance!;

    /// <summary>All have hit him.</summary>
    public bool IsOver => kickers.TrueForAll(static kicker => kicker.HasHit);

    /// <summary>Nobody runs through a boat.</summary>
    private bool IsRoadFree => IsOver && captain is not { Exists: true, Owner.IsActiveInWorld: true };

    public void Begin(RobotBossCtrl captain)
    {
        (this.captain, time, ahead, Owner.Active) = (captain, 0, 0, true);
        kickers.ForEach(static kicker => kicker.TakeAnother());
        kickers.Clear();
        var own = GameHelper.isFromLoading ? RoleManager.instance.curRoleID - RoleManager.FirstRoleId : 0;
        foreach (var (index, friend) in friends.Index())
        {
            friend.Active = index != own && kickers.Count < friends.Length - 1;
            if (friend.Active)
            {
                kickers.Add(new(friend, kickers.Count));
            }
        }
        Place(ease: 1);
    }

    protected override void Step()
    {
        if (ahead > GoneAhead || GameSpecialScene.instance.OrNull() is not null)
        {
            Owner.Active = false; // at the parade they stand already
            return;
        }
        if (Master.GameState is not (GameState.Running or GameState.LevelComplete) || PlayerControl.Instance is null)
        {
            return;
        }
        time += Clock.Delta;
        ahead += IsRoadFree ? Haste * Clock.Delta : 0;
        Place(MathF.Min(1, LaneEasing * Clock.Delta));
        foreach (var kicker in kickers)
        {
            Kick(kicker, time - ArrivalSeconds - kicker.Turn * BetweenKicks);
        }
    }

    /// <summary>The first two run in the lanes that the hero leaves free, the others before them.</summary>
    private void Place(float ease)
    {
        Owner.SetPose(Hero.Owner.Position - Hero.Owner.Right * Hero.character.trackId * Hero.roadWidth, Hero.Owner.Rotation);
        var arrival = 1 - MathF.Pow(1 - Maths.Clamp01(time / ArrivalSeconds), 2);
        foreach (var kicker in kickers)
        {
            var lane = kicker.Turn < 2 ? LaneBesideHero(kicker.Turn) : kicker.Turn - 3;
            var row = Rows[kicker.Turn < 2 ? 0 : 1];
            kicker.Lane = float.Lerp(kicker.Lane, lane, ease);
            kicker.Friend.LocalPosition = new(kicker.Lane * Hero.roadWidth * Closeness, 0, float.Lerp(ComeFrom, row, arrival) + ahead);
        }
    }

    private static int LaneBesideHero(int turn) => Hero.character.trackId switch
    {
        < 0 => turn,
        0 => turn == 0 ? -1 : 1,
        _ => turn - 1,
    };

    private void Kick(Kicker kicker, float since)
    {
        if (since < 0 || kicker.HasHit)
        {
            return;
        }
        var green = kicker.Friend.Child("Green")!;
        var player = kicker.Friend.Child("Figure")!.Require<ClipPlayer>();
        if (!kicker.HasKicked)
        {
            kicker.HasKicked = true;
            player.Restart("Throw", fade: 0.06f);
            (kicker.From, kicker.Home) = (green.Position, green.LocalPosition);
            green.Get<ClipPlayer>()?.Restart("fly");
            PassingEffect.Show(kickEffect, parent: null, green.Position);
            MusicManager.instance?.PlayKillEnemy(4);
        }
        if (since > KickSeconds && !player.IsPlaying("Sprint"))
        {
            player.Play("Sprint", fade: 0.15f);
        }
        var share = MathF.Min(1, since / FlightSeconds);
        var goal = captain.HurtPoint;
        var top = Vector3.Lerp(kicker.From, goal, 0.4f) + Vector3.UnitY * (6 + kicker.Turn % 2 * 1.5f);
        green.Position = Vector3.Lerp(Vector3.Lerp(kicker.From, top, share), Vector3.Lerp(top, goal, share), share);
        if (share >= 1)
        {
            kicker.HasHit = true;
            green.Active = false;
            captain.TakeFriendsBlow(isLast: IsOver);
        }
    }

    private sealed class Kicker(SceneObject friend, int turn)
    {
        public SceneObject Friend => friend;
        public int Turn => turn;
        public float Lane { get; set; }
        public Vector3 From { get; set; }

        /// <summary>Where the green one stands before the feet.</summary>
        public Vector3 Home { get; set; }
        public bool HasKicked { get; set; }
        public bool HasHit { get; set; }

        /// <summary>A green sailor for the next fight.</summary>
        public void TakeAnother()
        {
            var green = friend.Child("Green")!;
            (green.Active, green.LocalPosition) = (true, HasKicked ? Home : green.LocalPosition);
        }
    }
}
