namespace Tumbleway.Game;

/// <summary>The mech of the preview, with a short road of toys for it to clear. Its model acts by itself; the camera goes along.</summary>
public sealed class PreviewMech : Component
{
    private const int FirstMech = (int)ItemIDCustom.Mech;

    /// <summary>Metres a second.</summary>
    public float moveSpeed = 14;

    /// <summary>Where the camera's mount stands when the act begins.</summary>
    public Vector3 cameraPos;
    public Vector3 cameraRot;

    /// <summary>The road, whose obstacles are put back for each act.</summary>
    public SceneObject obstacle = null!;

    /// <summary>Seconds as a car, and on two legs.</summary>
    public float carMoveTime = 1.2f;
    public float personMoveTime = 3;

    /// <summary>Bursts where something is hit.</summary>
    public Template? HitEffect;

    private readonly List<(SceneObject Toy, Vector3 Position, Quaternion Rotation)> places = [];
    private int m_itemID = PreviewHelper.None;
    private SceneObject? m_model;

    public static PreviewMech? instance { get; private set; }

    private static SceneObject? Mount => ScenesPreview.instance?.cameraMoveTrans;

    /// <param name="itemID">An item that is no mech leaves the road empty.</param>
    public void init(int itemID)
    {
        m_itemID = itemID;
        CreateModel();
    }

    public void CreateModel()
    {
        DestroyModel();
        var index = m_itemID - FirstMech;
        if (index < 0 || GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.Mech)?.loadModle(m_itemID).modelObj is not { } model)
        {
            return;
        }

        m_model = model;
        obstacle.Active = true;
        model.SetParent(Owner, keepWorldPose: false);
        Reset();
        model.Get<MechModelControl>()?.PreviewMechaInit(RoleManager.instance.ICurrentID - RoleManager.FirstRoleId);
        model.SetLayerOfTree(Owner.Layer);
        MusicManager.instance?.PlayerRiderByMecha(index);
    }

    public void DestroyModel()
    {
        obstacle.Active = false;
        if (m_model.OrNull() is { } model)
        {
            model.Get<MechModelControl>()?.PreviewMechaClose();
            model.Destroy();
        }
        m_model = null;
    }

    /// <summary>Everything back to where the act begins.</summary>
    public void Reset()
    {
        Mount?.SetLocalPose(cameraPos, Rotations.FromEuler(cameraRot), Vector3.One);
        m_model.OrNull()?.ResetLocalPose();
        foreach (var (toy, position, rotation) in places)
        {
            toy.SetLocalPose(position, rotation, toy.LocalScale);
            toy.Active = true;
        }
    }

    /// <summary>A step along the road.</summary>
    public void UpdatCameraPos() => Mount?.Position += Vector3.UnitZ * moveSpeed * Clock.Delta;

    /// <summary>The mech drives over into the pack that offers it, if that is open.</summary>
    public void PlayMechOut()
    {
        PlayMusic(m_itemID - FirstMech);
        UIPackageBasic.instance.OrNull()?.MoveModel((int)OfferPanel.UIPackageMech);
    }

    public void PlayMusic(int index) => MusicManager.PlayOneShotUI("PackageMechPreviews", index: index);

    public void ShowHit(Vector3 place) => HitEffect?.Copy(Owner, effect => effect.Position = place).SetLayerOfTree(Owner.Layer);

    protected override void Created()
    {
        instance = this;
        foreach (var toy in obstacle.Children)
        {
            if (toy.Get<ObstacleComponent>() is not null)
            {
                places.Add((toy, toy.LocalPosition, toy.LocalRotation));
            }
        }
        obstacle.Active = false;
    }

    protected override void Deactivated() => DestroyModel();
}
