namespace Tumbleway.Game;

/// <summary>
/// What the clip of a <see cref="GameSpecialScene"/> can call: characters, speeches, sounds, and a boss who backs off and runs away.
/// </summary>
public sealed class GameSpecialSceneHelper : Component
{
    /// <summary>Props with an animation of their own.</summary>
    public ClipPlayer[] m_listAnimatior = [];

    /// <summary>Characters who come one by one.</summary>
    public SceneObject[] playerList = [];

    /// <summary>On the boss's model, two levels below what moves.</summary>
    public ClipPlayer bossAnim = null!;

    public string backAniName = "";
    public string roundAniName = "";
    public string escapeAniName = "";
    public float backSpeed;
    public int backLoopCount = 1;
    public float escapeSpeed;
    public float escapeDistance;

    /// <summary>What plays the boss if nobody has been beaten before it.</summary>
    public SceneObject? standIn;

    /// <summary>If there is one, the hero goes along with it; otherwise he stays where he has run to.</summary>
    public SceneObject? heroSeat;

    /// <summary>In the order of the heroes. Whoever the player is today doesn't stand there once more.</summary>
    public SceneObject[] friends = [];

    private SceneObject bossContainer = null!;
    private ClipPlayer? sleeper;

    public void PlayAnimtion(int i) => m_listAnimatior[i].Play("GameSpecialSceneAnimation");

    public void ShowPlayer(int id) => playerList[id].Active = true;

    public void PlayMusic(int index) => MusicManager.PlayOneShotUI("GameSpecialScene", index: index);

    /// <summary>The show stands still until the speech is over.</summary>
    public void ShowStory(int speech)
    {
        if (Owner.GetInParents<GameSpecialScene>()?.m_animatorShow is { } show)
        {
            show.Speed = 0;
            UISpeak.Show(speech, _ => show.Speed = 1);
        }
    }

    /// <param name="names">One after the other, with a | between them.</param>
    public void PlayBossAnim(string names)
    {
        WakeUp();
        bossAnim.Stop();
        foreach (var name in names.Split('|'))
        {
            bossAnim.Queue(name);
        }
    }

    public void End() => this.RestartRoutine(BossEscape());

    /// <summary>The winner's moment, which the camera sees from the front and for which the word stands over the picture.</summary>
    public void HeroCheers()
    {
        HeroJoins();
        if (LevelModelManager.Instance is { } level)
        {
            GameRunUI.Show();
            level.ShowWordOfEnd();
        }
        MusicManager.PlayOneShotUI("great");
    }

    /// <summary>The hero has somebody to wave to.</summary>
    public void HeroJoins()
    {
        WakeHero();
        PlayerControl.Instance?.HeroAnimation?.SetTrigger("PKWin");
    }

    public void HideScene() => GameSpecialScene.instance?.Hide();

    protected override void Activated()
    {
        bossContainer = bossAnim.Owner.Parent!.Parent!;
        bossContainer.LocalPosition = Vector3.Zero;
        bossAnim.Owner.LocalRotation = Quaternion.Identity;
        friends.ElementAtOrDefault(RoleManager.instance.curRoleID - RoleManager.FirstRoleId)?.Active = false;
        if (heroSeat is not null)
        {
            WakeHero(); // who is in the picture from the first moment on may have been caught in the middle of a blink
        }
        if (BossControl.Asleep.OrNull() is { } boss && standIn is not null)
        {
            sleeper = boss.anim;
            var figure = boss.GiveFigure(out var size);
            figure.SetParent(bossAnim.Owner, keepWorldPose: false);
            bossAnim.Owner.LocalScale = size;
            figure.Name = standIn.Name;
            boss.footing.SetParent(bossContainer, keepWorldPose: false);
            boss.spotlights.SetParent(bossContainer, keepWorldPose: true);
            standIn.DestroyNow();
        }
    }

    private static void WakeHero()
    {
        GameSpecialScene.instance?.isHeroOn = true;
        PlayerControl.Instance?.HeroAnimation?.Speed = 1;
    }

    /// <summary>Whoever sleeps there keeps its pose until the show wants something of it.</summary>
    private void WakeUp()
    {
        sleeper?.Rebind();
        sleeper?.IsOn = false;
        sleeper = null;
    }

    /// <summary>After the show's clip has moved the seat.</summary>
    protected override void LateStep()
    {
        if (heroSeat is { } seat)
        {
            PlayerControl.Instance?.Owner.SetPose(seat.Position, seat.Rotation);
        }
    }

    private IEnumerator<Wait> BossEscape()
    {
        bossAnim.Play(backAniName);
        for (var time = 0f; time < LengthOf(backAniName) * backLoopCount; time += Clock.Delta)
        {
            Move(backSpeed);
            yield return Wait.Step;
        }
        bossAnim.Play(roundAniName);
        yield return Wait.Seconds(LengthOf(roundAniName));

        bossAnim.Owner.LocalRotation *= Rotations.FromEuler(0, 180, 0);
        bossAnim.Play(escapeAniName);
        for (var way = 0f; way < escapeDistance; way += escapeSpeed * Clock.Delta)
        {
            Move(escapeSpeed);
            yield return Wait.Step;
        }
    }

    private float LengthOf(string clip) => bossAnim[clip]?.Length ?? 0;

    private void Move(float speed) => bossContainer.Position += bossContainer.Forward * speed * Clock.Delta;
}
