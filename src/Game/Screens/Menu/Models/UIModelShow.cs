namespace Tumbleway.Game;

/// <summary>The stand behind the collection screens: a main model, a pet beside it, and a background for each kind of screen.</summary>
public sealed class UIModelShow : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIModelShow";

    private const string AtOnce = "notMove";

    private static readonly Colour Pale = Colour.White with { A = 0.55f };

    public UIModelHelper m_model0 = null!;
    public UIModelHelper m_model1 = null!;

    /// <summary>The places of the two slots when both are taken.</summary>
    public Vector3 m_offset0;

    public Vector3 m_offset1;
    public Vector3 m_offsetEquipment;
    public Vector3 m_offsetBackpack;

    /// <summary>The bubble round the other form of what stands on the main place.</summary>
    public SceneObject Second = null!;

    public Image m_imageBackground = null!;
    public Sprite? m_backgroundRole;
    public Sprite? m_backgroundEquipment;
    public Sprite? m_backgroundPet;
    public TweenPlayer m_roleAnimation = null!;

    /// <summary>A decoration, and its place for each kind of model.</summary>
    public SceneObject? m_objectOther;

    public Vector3 m_vec3OtherRole;
    public Vector3 m_vec3OtherEquipment;
    public Vector3 m_vec3OtherPet;
    public SceneObject m_transformStand = null!;

    /// <summary>Seconds that the stand takes to slide to a screen's place.</summary>
    public float m_Fduration = 0.3f;

    public Vector3 m_vec3ToEquipment;
    public Vector3 m_vec3ToWing;
    public Vector3 m_vec3ToPet;

    /// <summary>Holds a place for each kind of screen, named after its tag.</summary>
    public SceneObject Scenery = null!;

    private Vector3 m_vec3Role;

    /// <summary>What stands on the main place isn't there yet, and pale.</summary>
    public bool IsAhead { set => m_model0.Owner.Get<ModelView>()?.Colour = value ? Pale : Colour.White; }

    public static UIModelShow? instance { get; private set; }

    /// <summary>Shows the empty stand.</summary>
    public static void Show() => GameHelper.ShowPanelPoor<UIModelShow>(c_name).init(null, null);

    public static void Hide()
    {
        if (instance.OrNull() is { IsLive: true })
        {
            GameHelper.HidePanelPoor(c_name);
        }
    }

    /// <param name="type">The tag of the screen's models; "notMove" and null are the hero's, with other motions.</param>
    /// <param name="callback">Called when the stand has had time to arrive, unless another call comes first.</param>
    public static void ShowBackground(string? type, CallBack_Void? callback)
    {
        if (instance.OrNull() is not { IsLive: true })
        {
            Show();
        }
        instance!.Prepare(type);
        instance.RestartRoutine(instance.CallBackOnArrival(callback));
    }

    /// <param name="rebornLevelEquipment">The stage to show; -1 for the first.</param>
    public void init(Item? roleItem, Item? petItem, bool isUpgrade = false, bool isRefreshAnimation = true, int rebornLevelEquipment = -1)
    {
        ShowModel();
        IsAhead = false;
        m_model0.init(roleItem, isUpgrade, Math.Max(0, rebornLevelEquipment), isRefreshAnimation);
        m_model0.Owner.Get<Turntable>()?.Present(roleItem?.tag == ModelFamily.Wing);
        m_model1.init(roleItem is null ? null : petItem, isAniamtion: isRefreshAnimation);
        Second.Active = roleItem is not null && roleItem == petItem;
        m_model1.Owner.LocalPosition = Second.LocalPosition = petItem is null ? Vector3.Zero : m_offset1;
        m_model0.Owner.LocalPosition = roleItem?.tag switch
        {
            _ when petItem is not null => m_offset0,
            ModelFamily.Equipment => m_offsetEquipment,
            ModelFamily.Backpack => m_offsetBackpack,
            _ => Vector3.Zero,
        };
        m_objectOther?.LocalPosition = roleItem?.tag switch
        {
            ModelFamily.Role => m_vec3OtherRole,
            ModelFamily.Equipment => m_vec3OtherEquipment,
            ModelFamily.Pet => m_vec3OtherPet,
            _ => m_objectOther.LocalPosition,
        };
    }

    public void newPetModelInit(
        Item? roleItem, Item? petItem, Vector3 scale, bool isUpgrade, bool isRefreshAnimation, int rebornLevelEquipment)
    {
        init(roleItem, petItem, isUpgrade, isRefreshAnimation, rebornLevelEquipment);
        m_model0.Owner.LocalScale = scale;
    }

    public void ShowModel() => m_model0.Owner.LocalScale = Vector3.One;

    /// <summary>The model stays loaded.</summary>
    public void HideModel() => m_model0.Owner.LocalScale = Vector3.Zero;

    public void PlayRoleUpgradeEffect() => m_model0.PlayRoleUpgradeEffect();

    public void playUpgradeAnimation() => m_model0.playUpgradeAnimation();

    public void PlayTreasureAnimation(CallBack_Void? callback) =>
        m_model0.PlayTreasureAnimation(callback, isStopAnimation: true, isParticle: true);

    public void PlayEquipmentComplete() => m_model0.PlayAnimatonCompelet();

    public void PlayRoleStandBy() => m_model0.PlayRoleStandBy();

    void IPreviewed.Preview() => init(DataController.instance.CurrentRole?.Iitem, null);

    protected override void Created()
    {
        base.Created();
        (instance, m_vec3Role) = (this, m_transformStand.LocalPosition);
    }

    protected override void Deactivated() => m_roleAnimation.Rewind();

    private void Prepare(string? type)
    {
        Tweens.Kill(this);
        foreach (var place in Scenery.Children)
        {
            place.Active = place.Name == type;
        }
        m_model0.Owner.Get<Turntable>()?.TurnBack();
        switch (type)
        {
            case ModelFamily.Role:
                StandForHero(m_roleAnimation.PlayBackwards);
                break;
            case AtOnce:
                StandForHero(m_roleAnimation.Complete);
                break;
            case null:
                StandForHero(m_roleAnimation.PlayForward);
                break;
            case ModelFamily.Wing:
                SlideTo(m_vec3ToWing, m_imageBackground.Sprite);
                break;
            case ModelFamily.Equipment:
                SlideTo(m_vec3ToEquipment, m_backgroundEquipment);
                break;
            case ModelFamily.Backpack or ModelFamily.Companion:
                SlideTo(m_vec3ToEquipment, m_backgroundRole);
                break;
            case ModelFamily.Pet:
                SlideTo(m_vec3ToPet, m_backgroundPet);
                break;
        }
    }

    private void StandForHero(Action motion)
    {
        (m_imageBackground.Sprite, m_transformStand.LocalPosition) = (m_backgroundRole, m_vec3Role);
        motion();
    }

    private void SlideTo(Vector3 place, Sprite? background)
    {
        m_imageBackground.Sprite = background;
        m_roleAnimation.Rewind();
        Tweens.MoveLocal(m_transformStand, place, m_Fduration).Named(this);
    }

    private IEnumerator<Wait> CallBackOnArrival(CallBack_Void? callback)
    {
        yield return Wait.Seconds(m_roleAnimation.Duration);
        callback?.Invoke();
    }
}
