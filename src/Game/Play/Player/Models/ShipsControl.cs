/*
 * Builds and seats the hero's model, picks its state machine and board, and keeps the state that
 * one run shares with the next. Init is the way into a run: it readies the health, calls initShips
 * for hero, pet and ride, and then sets up shadow, mech container and board. Relay goes the same
 * way for a change of hero, with isRelay set so that run data and board are carried over. Reset
 * takes ride, hero and pet away again. The methods that change machines in a run use the two that
 * SetUpBoard loaded earlier.
 */
namespace Tumbleway.Game;

/// <summary>
/// The rig that carries a runner's models: it builds the hero, gives it the machine for the run and keeps its shadow. Pet, mech,
/// ride and tiger are built by <see cref="RigCompanions"/>.
/// </summary>
public sealed class ShipsControl : Component
{
    private const string HolderPath = "Players/Prefab/PlayerPrefab";
    private const string PlainLook = "Materials/Unlit";
    internal const string RunMachine = "Game";
    private const string BoardMachine = "GameSlider";
    private const string ShadowStrength = "_ShadowStrength";
    private const string shadowRightDirName = "_ShadowRightDir";
    /// <summary>
    /// The hero index for which isDoubleCritDamage is true.
    /// </summary>
    private const int DoubleCritRole = 5;

    /// <summary>
    /// IsInCart compares with this very position, so whatever puts the hero in the cart has to use
    /// it too.
    /// </summary>
    private static readonly Vector3 ChaseSeat = new(0, 0.7f, 0);
    private static readonly Quaternion FacingBack = Rotations.FromEuler(0, 180, 0);

    /// <summary>The hero's rig.</summary>
    public static ShipsControl? instance;

    public CharacterControl characterContrl = null!;
    public Healthy healthy = null!;
    public SceneObject PlayerContainer = null!;
    public SceneObject PropEffectParent = null!;
    public SceneObject PetContainer = null!;

    /// <summary>The pet's place in the menus and in duels.</summary>
    public SceneObject PetContainerTurnBased = null!;

    public SceneObject m_transformMechContainer = null!;
    public SceneObject DriverContainer = null!;
    public SceneObject AnimalContainer = null!;
    public SceneObject? shadowObj;
    public Camera? m_cameraBossSpecial;
    public PlayerSliderControl? PlayerSliderCtrl;

    /// <summary>The hero's seat without a ride, and on each ride.</summary>
    public ShipsPlayerSiteVO defSite = new();
    public ShipsPlayerSiteVO[] shipsSite = [];

    public float mechaContainerUpOffset = 0.11f;

    /// <summary>Zero means as modelled.</summary>
    public Vector3 newPetScale;

    public float petIdleTime = 5;

    /// <summary>Indexes of the hero, the pet and the ride; -1 is none.</summary>
    public int playerId = -1;
    public int petId = -1;
    public int driverId = -1;

    /// <summary>
    /// Hearts left, by hero index. Relay writes an entry for the hero who leaves, and Reset empties
    /// the list.
    /// </summary>
    private readonly Dictionary<int, int> playerHealty = [];
    private StateMachine? runMachine;
    private StateMachine? boardMachine;
    /// <summary>
    /// True only while Relay runs Init. It keeps initShips from taking a driver along again and
    /// makes the board be handed over.
    /// </summary>
    private bool isRelay;
    /// <summary>
    /// Called once and then forgotten; see ChangePlayerAnimatorToNormal.
    /// </summary>
    private Action? onPlayerInitCallback;
    private Vector3 startMechaContainerPos;
    private Material? shadowMaterial;
    /// <summary>
    /// The way of running of the last hero removed, so that its successor can go on with it.
    /// </summary>
    private int m_runTypeID;

    /// <summary>The hero's model.</summary>
    public SceneObject? Boat { get; private set; }

    public SceneObject? Pet => petModelCtrl.OrNull()?.Owner;
    public SceneObject? Driver => driverModelCtrl.OrNull()?.Owner;
    public SceneObject? Animal => animalModelController.OrNull()?.Owner;
    public bool isHavePet => Pet is not null;
    public bool isHaveDriver => Driver is not null;
    public bool isDoubleCritDamage => playerId == DoubleCritRole;
    public PetModelController? petModelCtrl { get; internal set; }
    public MechModelControl? m_mechControl { get; internal set; }
    public DriverModelController? driverModelCtrl { get; internal set; }

    /// <summary>The ride animal of a power, which comes and goes by itself.</summary>
    public DriverModelController? Mount { get; internal set; }

    public AnimalModelController? animalModelController { get; internal set; }

    /// <summary>
    /// Looked up from Boat on each read, so it is null as soon as the model is removed.
    /// </summary>
    internal PlayerModelController? Model => Boat.OrNull()?.Get<PlayerModelController>();

    private Character Character => characterContrl.character;

    /// <summary>Sets the rig up for a run; the callback comes as soon as the hero can run.</summary>
    public void Init(Action? callback, int value)
    {
        onPlayerInitCallback = callback;
        healthy.Init(value);
        // The callback is called in here, before the shadow, the mech container and the board
        // below are set up.
        initShips();
        healthy.RefreshRenderers();
        ThrowOneShadow();
        SetBossSpecail(false);
        // Counted from the position kept in Created, so repeated calls don't add up: the offset
        // stays 0.11 after any number of runs.
        m_transformMechContainer.LocalPosition = startMechaContainerPos + Vector3.UnitY * mechaContainerUpOffset;
        // Needs playerId, which initShips may have changed just before.
        SetUpBoard(isRelay);
        Character.IsSlider = false;
    }

    /// <summary>Takes the chosen board, which may be another one since the rig was set up.</summary>
    public void TakeBoard() => SetUpBoard(isHandedOver: false);

    public void initShips()
    {
        // A first value from the stored data; createPet below works the index out again from the
        // pet on board.
        petId = characterContrl.petId = GameDataManager.getVali(G_DataType.Pet_ID);
        (characterContrl as PlayerControl)?.equipId = 0;
        // A model that the loading already built is kept; in any other case the hero is built
        // anew.
        if (!GameHelper.isFromLoading || Model is null)
        {
            createPlayer();
        }
        Boat?.Active = true;
        ChangePlayerAnimatorToNormal();
        Model?.PlayUIOpenningEffect(false, 0);
        this.createPet(isFromUI: false, newPetScale);
        // After a relay the run goes on with the driver it has, so its data isn't written a second
        // time.
        if (!isRelay)
        {
            var run = characterContrl.characterData;
            (run.isTakeDriver, run.driverInfo) = (driverId >= 0, DriverManager.instance?.TakeAlong(driverId));
        }
        if (driverId >= 0)
        {
            this.ShowShip();
        }
    }

    public void UpgradeRoleInGame() => initShips();

    /// <summary>Another hero takes over, with the hearts it had left or with all of them.</summary>
    public void Relay(int id)
    {
        // Saves the leaving hero's hearts under its own index before createPlayer changes
        // playerId. The hero built is the one the game data name as current, so the caller has to
        // make id the current role first.
        if (playerId != id)
        {
            playerHealty[playerId] = healthy.HealthyValue;
            createPlayer();
        }
        // Zero stands for a hero without an entry as well as for one with no hearts left.
        var kept = playerHealty.GetValueOrDefault(id);
        isRelay = true;
        Init(null, kept);
        isRelay = false;
        // Comes before the next line, which puts the saved hearts over the value this leaves. With
        // 2 saved the hero gets 2; with 0 it keeps what is set here.
        healthy.initHealthy();
        healthy.HealthyValue = kept > 0 ? kept : healthy.HealthyValue;
        LTUIInterface.instance?.OnPlayerHurt(healthy.HealthyValue);
    }

    public void Reset()
    {
        // Comes before the model is removed, because ending the ride tells the model so and takes
        // its container off the ride.
        this.HideShip();
        RemoveModel();
        this.DestoryPet();
        playerHealty.Clear();
        healthy.ResetFlash();
        UpdateShadowMaterial(Vector3.UnitX);
        m_transformMechContainer.LocalPosition = startMechaContainerPos;
    }

    public void setCharacterContrl(CharacterControl runner) => characterContrl = runner;

    public int GetWeaponId() => 0;

    /// <summary>Builds the current hero, or the first one if its model is missing.</summary>
    public void createPlayer()
    {
        // Other runners' rigs don't get their model from here.
        if (!characterContrl.IsPlayer())
        {
            return;
        }
        // The old model goes first, while playerId is still its own, and its way of running is
        // noted.
        DestoryPlayer();
        // A negative index leaves the rig without a hero.
        if ((playerId = GameDataManager.getCurrentRoleIndex()) < 0)
        {
            return;
        }
        if ((Boat = LoadRole(playerId)) is null)
        {
            Log.Error("人物模型加载失败！！！");
            GameHelper.ShowAlertTip(WordConfig.MODEL_LOAD_FAIL);
            // playerId becomes 0 as well, so that the machine and the board fit the model really
            // shown. The role in the game data stays as it was.
            Boat = LoadRole(playerId = 0);
        }

        Owner.Parent?.ResetLocalPose();
        SeatModel();
        Boat?.SetLayerOfTree(Layer.Player);
        if (QualityManager.isLow)
        {
            Boat?.GetAllInChildren<SkinnedMeshRenderer>(includeInactive: true).ForEach(skin =>
                skin.Material = Material.Require(PlainLook));
        }
        // Model reads from Boat, so this has to wait until Boat is set.
        characterContrl.characterModelCtrl = Model;
        Model?.init(characterContrl, isNpc: false, playerId);
        healthy.RefreshRenderers();
    }

    public void DestoryPlayer()
    {
        // Read before the model is removed. Without an animator the number noted earlier is kept.
        m_runTypeID = (int?)Model?.aniControl?.animator?.GetNumber(AnimatorControl.RunType) ?? m_runTypeID;
        RemoveModel();
        this.DestoryMech();
    }

    /// <summary>A hero may bring a machine of its own; otherwise it gets the one that all share.</summary>
    public void ChangePlayerAnimator(string resourcesName) => Model?.aniControl?.Init(MachineOf(playerId, resourcesName));

    public void ChangePlayerAnimatorToNormal()
    {
        Log.d($"替换UI与游戏动画控制器 {playerId}");
        ChangePlayerAnimator(RunMachine);
        var callback = onPlayerInitCallback;
        // Cleared before the call, so a callback that sets the rig up again can leave a new one
        // and isn't called twice itself.
        onPlayerInitCallback = null;
        callback?.Invoke();
    }

    /// <summary>Makes a hero who has just taken over ready to run on.</summary>
    public void RestChangePlayerAnimatorControl()
    {
        ChangePlayerAnimatorToNormal();
        ThrowOneShadow();
        SetUpBoard(isHandedOver: true);
        // Set only after the machine has been exchanged, so that the new one starts with the
        // former hero's way of running.
        Model?.aniControl?.SetInteger(AnimatorControl.RunType, m_runTypeID);
        Model?.aniControl?.PlayPlane();
    }

    public void ChangePlayerAnimatiorToSliderInGame()
    {
        Character.IsSlider = true;
        // Uses the machine loaded by SetUpBoard, which has to have run for this hero.
        Model?.aniControl?.Exchange(boardMachine);
        Model?.aniControl?.PlayUpSlider();
    }

    public void ChangePlayerAnimatorToNormalInGame()
    {
        InterruptPlayerAnimatorSliderInGame();
        // Stays true until SetPlayerSlideEndEvent clears it, so the time of stepping down can be
        // told from sliding and running.
        Character.IsSlideDown = true;
        Model?.aniControl?.PlayDownSlider();
    }

    /// <summary>
    /// Leaves the board at once: no step down is played, and IsSlideDown stays as it is.
    /// </summary>
    public void InterruptPlayerAnimatorSliderInGame()
    {
        Character.IsSlider = false;
        Model?.aniControl?.Exchange(runMachine);
    }

    public void SetPlayerSlideEndEvent() => Character.IsSlideDown = false;

    /// <summary>
    /// False without a parent, and again after createPlayer, which resets the parent's pose.
    /// </summary>
    public bool IsInCart => Owner.Parent?.LocalPosition == ChaseSeat;

    /// <summary>In a chase the hero is carried, and faces backwards.</summary>
    public void UpdateRunAfterTransform()
    {
        if (LevelModelManager.Instance is { IsRunAfterLevel: true })
        {
            Owner.Parent?.SetLocalPose(ChaseSeat, FacingBack, Vector3.One);
        }
    }

    public void SetBossSpecail(bool isShow) => m_cameraBossSpecial?.Owner.Active = isShow;

    /// <summary>
    /// On low quality this turns the shadow off rather than on.
    /// </summary>
    public void showShadow() => shadowObj?.Active = !QualityManager.isLow;

    public void hideShadow() => shadowObj?.Active = false;

    /// <summary>
    /// Searches hidden objects too, so the material is found while the shadow is off. Once found it
    /// is kept.
    /// </summary>
    public Material? GetshadowMaterial() =>
        shadowMaterial ??= shadowObj?.GetInChildren<Renderer>(includeInactive: true)?.OwnMaterial;

    public void UpdateShadowMaterial(Vector3 right) => GetshadowMaterial()?.SetVector(shadowRightDirName, new Vector4(right, 0));

    /// <summary>The strength of the round shadow below the hero. While it is seen, the body throws no other.</summary>
    public void SetshadowMaterial(float material)
    {
        GetshadowMaterial()?.SetNumber(ShadowStrength, material);
        // Comes after the new strength is set, because it reads that strength back from the
        // material.
        ThrowOneShadow();
    }

    private void ThrowOneShadow()
    {
        // The body throws a shadow if there is no round one or its strength is 0 or less. At a
        // strength of 0.4 the mesh parts throw none.
        var isFree = GetshadowMaterial() is not { } round || round.GetNumber(ShadowStrength) <= 0;
        Boat.OrNull()?.GetAllInChildren<MeshRenderer>(includeInactive: true).ForEach(part => part.CastsShadow = isFree);
    }

    /// <summary>Puts the hero's model back in its own container.</summary>
    internal void SeatModel()
    {
        PlayerContainer.Active = true;
        Boat.OrNull()?.SetParent(PlayerContainer, keepWorldPose: false);
        Boat.OrNull()?.ResetLocalPose();
    }

    protected override void Created()
    {
        // Only the hero's rig takes the shared field; another runner's leaves it alone.
        instance = characterContrl.IsPlayer() ? this : instance;
        // Kept before Init raises the container, as Init and Reset both start from it.
        startMechaContainerPos = m_transformMechContainer.LocalPosition;
        UpdateShadowMaterial(Vector3.UnitX);
        SetshadowMaterial(0);
    }

    /// <summary>
    /// Clears the field only if it still names this rig, so the end of an old one doesn't remove
    /// its successor.
    /// </summary>
    protected override void Destroyed() => instance = instance == this ? null : instance;

    private static SceneObject? LoadRole(int index)
    {
        // When coming from the loading, the loader's answer is final: if it has no model, the
        // template below isn't tried.
        if (GameHelper.isFromLoading && GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.Role1) is { } loader)
        {
            return loader.loadModle(index).modelObj;
        }
        // The files count from 1, so hero 0 has number 1.
        if (Template.Load(WordConfig.PLAYER_MODEL_RESOURCE_PATH + (index + 1)) is not { } model)
        {
            return null;
        }
        var holder = Template.Require(HolderPath).Copy();
        // The model goes below the holder, as PlayerModelController takes its first child for the
        // visible model.
        model.Copy(holder);
        return holder;
    }

    internal static StateMachine? MachineOf(int hero, string resourcesName)
    {
        var number = hero + 1;
        // Hero 2 with "Game" tries Player3/Player3Game first and then the shared
        // Players/Machines/Game.
        return Content.Load<StateMachine>($"Player{number}/Player{number}{resourcesName}")
            ?? Content.Load<StateMachine>($"Players/Machines/{resourcesName}");
    }

    private void SetUpBoard(bool isHandedOver)
    {
        (runMachine, boardMachine) = (MachineOf(playerId, RunMachine), MachineOf(playerId, BoardMachine));
        // Without a DataController, board 0 is used.
        var board = DataController.instance?.CurrentSkateBoard ?? 0;
        if (isHandedOver)
        {
            PlayerSliderCtrl?.HandOver(board, Model?.SlideBackPar, Model?.SlideFeetPar);
        }
        else
        {
            PlayerSliderCtrl?.Init(board, Model?.SlideBackPar, Model?.SlideFeetPar);
        }
    }

    private void RemoveModel()
    {
        Boat.OrNull()?.Active = false;
        // Both references are cleared right after this, so later reads find no model.
        Boat.OrNull()?.Destroy();
        (Boat, characterContrl.characterModelCtrl) = (null, null);
    }
}
