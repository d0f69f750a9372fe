namespace Tumbleway.Game;

/// <summary>
/// The root of a mech's model, which is a car and a walking machine in one. It seats the hero and plays what the ride and the menus
/// ask for.
/// </summary>
public sealed class MechModelControl : Component
{
    private const string MaskColour = "_MaskColor";
    private const string Unfolding = "CarToMecha";
    private const float BlinksPerSecond = 4;
    private const float BlinkStrength = 0.7f;
    private const float StompShake = 0.5f;
    private const float StompSeconds = 0.25f;

    private static readonly Vector3 Bumper = new(0, 2.2f, 3);

    /// <summary>Seconds from the start of a blow until it lands.</summary>
    public float attackKeyframeTime;

    /// <summary>Shown at its feet when it has stood up, and where it hits something.</summary>
    public Template? stomp;

    public Template? blow;

    private SceneObject? seat;
    private PlayerModelController? driver;
    private Material[] paints = [];
    private Routine? demonstration;
    private bool isUnfolding;

    public StateMachinePlayer? m_animator { get; private set; }

    /// <summary>The index of the hero whose mech it is.</summary>
    public int m_id { get; private set; } = -1;

    /// <summary>Its show goes on without a sound.</summary>
    internal bool IsSilent { get; set; }

    internal MusicManager? Sounds => IsSilent ? null : MusicManager.instance;

    /// <summary>The one in the run, which a pause holds.</summary>
    private bool IsInRun => ShipsControl.instance?.m_mechControl == this;

    private bool IsBoxing => m_animator?.IsIn("Attack1") == true || m_animator?.IsIn("Attack2") == true;

    /// <summary>The model loader sends this.</summary>
    public void init(int id)
    {
        m_id = id;
        m_animator = Owner.GetInChildren<StateMachinePlayer>(includeInactive: true);
        seat = Owner.Nearest("player");
    }

    /// <summary>Seats a new model of that hero; the menus send this.</summary>
    public void initModel(int id)
    {
        if (ModelFamily.Load(ItemManager.instance.GetItem(RoleManager.ItemIdOf(id))).modelObj is { } model)
        {
            initModelForGame(model);
            model.SetLayerOfTree(Owner.Layer);
            driver?.Play("Mecha_Stand");
        }
    }

    /// <summary>Seats the hero who runs.</summary>
    public void InitGameModel()
    {
        if (PlayerControl.Instance?.characterModelCtrl.OrNull() is { } model)
        {
            initModelForGame(model.Owner);
        }
    }

    public void initModelForGame(SceneObject model)
    {
        model.SetParent(seat ?? Owner, keepWorldPose: false);
        model.ResetLocalPose();
        driver = model.Get<PlayerModelController>();
    }

    /// <summary>The car dashes up while the hero leaps.</summary>
    public void PlayMechaCarOpen(PlayerModelController characterModelCtrl)
    {
        characterModelCtrl.aniControl?.ClearAllTrigger();
        characterModelCtrl.aniControl?.Play("车出场", 0);
        m_animator?.SetNumber("Spin", 1);
        m_animator?.Play("车出场", 0);
        m_animator?.Advance(0);
        isUnfolding = false;
        Sounds?.PlayerTransformToMecha(m_id);
    }

    public void PlayCarToMecha()
    {
        m_animator?.Play(Unfolding, 0);
        m_animator?.Advance(0);
        isUnfolding = true;
        Sounds?.PlayMechaTransformToCar(m_id);
    }

    /// <summary>The clip of standing up calls this as the heels come down.</summary>
    public void Stomp()
    {
        if (IsInRun)
        {
            PassingEffect.Show(stomp, Owner, Vector3.Zero);
            CameraFollow.Instance?.ShakeCamera(StompShake, StompSeconds);
        }
    }

    public void ShowBlow() => PassingEffect.Show(blow, Owner, Bumper);

    /// <summary>To be asked once a step: jumps, turns and blows wait until the mech stands.</summary>
    public void UpdatePlayCarToMechar() => isUnfolding &= m_animator?.IsIn(Unfolding) == true;

    public void PlayMechaToCar()
    {
        m_animator?.Play("MechaToCar", 0);
        isUnfolding = false;
        Sounds?.PlayMechaTransformToCar(m_id);
    }

    public void PlayMechaJump()
    {
        if (!isUnfolding)
        {
            m_animator?.Play("Jump", 0);
        }
    }

    /// <param name="side">-1 left, 1 right.</param>
    public void PlayTurn(int side)
    {
        if (!isUnfolding)
        {
            m_animator?.Pulse("Turn_Track_Id", side);
            driver.OrNull()?.aniControl?.Pulse("Turn_Track_Id", side);
        }
    }

    /// <summary>One fist or the other shoots out, and the hero boxes along.</summary>
    public void PlayMechaAttack()
    {
        if (!isUnfolding && !IsBoxing)
        {
            var isRight = Chance.Range(0, 2) == 0;
            m_animator?.Play(isRight ? "Attack1" : "Attack2", 0);
            driver.OrNull()?.aniControl?.Play(isRight ? "PunchRight" : "PunchLeft", 0);
        }
    }

    public void PlaySkill() => m_animator?.SetTrigger("ShowSkill");

    /// <summary>The menus send these three.</summary>
    public void PlayNormal()
    {
        driver.OrNull()?.PlayMechShow();
        m_animator?.SetTrigger("PreviewShow");
    }

    public void PlayOut() => m_animator?.SetTrigger("PreivewShowOut");

    public void PlayButton() => m_animator?.SetTrigger("GameRunButton");

    public void PreviewMechaInit(int roleID)
    {
        if (PreviewMech.instance is { } course
            && ModelFamily.Load(ItemManager.instance.GetItem(RoleManager.ItemIdOf(roleID))).modelObj is { } model)
        {
            model.SetParent(Owner.Parent, keepWorldPose: false);
            model.SetLayerOfTree(Owner.Layer);
            driver = model.Get<PlayerModelController>();
            demonstration = driver is null ? null : this.StartRoutine(new MechDemonstration(this, driver, course).Play());
        }
    }

    public void PreviewMechaClose()
    {
        demonstration?.Stop();
        driver.OrNull()?.Owner.Destroy();
        (demonstration, driver) = (null, null);
    }

    /// <summary>Blinks by the seconds that are left; 0 ends it.</summary>
    public void Blink(float secondsLeft)
    {
        if (secondsLeft > 0 && paints.Length == 0)
        {
            paints = [.. Owner.GetAllInChildren<MeshRenderer>(includeInactive: true).Select(part => part.OwnMaterial)];
        }
        var strength = secondsLeft > 0 ? BlinkStrength * Maths.PingPong(2 * secondsLeft * BlinksPerSecond, 1) : 0;
        foreach (var paint in paints)
        {
            paint.SetColour(MaskColour, paint.GetColour(MaskColour) with { A = strength });
        }
    }

    protected override void Step() => m_animator?.Speed = IsInRun && Master.GameState == GameState.Pause ? 0 : 1;
}
