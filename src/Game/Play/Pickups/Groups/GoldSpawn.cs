namespace Tumbleway.Game;

/// <summary>A plain row of coins, one of which now and then is a treasure box or something to eat.</summary>
public sealed class GoldSpawn : Component
{
    private const float FoodChance = 0.1f;
    private const int KindsOfFood = 3;

    public Vector3[] goldPosition = [];

    private SceneObject?[] coins = [];
    private int boxPosId = -1;
    private bool isShown;

    public void ShowCoin()
    {
        HideGold();
        coins = new SceneObject?[goldPosition.Length];
        this.StartRoutine(InitCoin());
    }

    public void HideGold()
    {
        this.StopRoutine(nameof(InitCoin));
        foreach (var (slot, item) in coins.Index())
        {
            if (slot == boxPosId)
            {
                item?.Destroy();
            }
            else if (item?.Parent == Owner)
            {
                SpawnManager.Instance?.PutbackSpawnObject(item);
            }
        }
        (coins, boxPosId) = ([], -1);
    }

    public void Serialize() => goldPosition = RowSketch.Read(Owner, isCurve: true);

    public void Deserialize() => RowSketch.Show(Owner, goldPosition, (int)PickupId.Coin);

    protected override void Activated() => isShown = false;

    protected override void Deactivated() => HideGold();

    /// <summary>A row on a road lays itself as the hero comes.</summary>
    protected override void Step()
    {
        if (!isShown && HeroDistances.HeroOnLevelOf(Owner)?.IsNear(Owner.Position, ObstacleGroup.ShowDistance) == true)
        {
            isShown = true;
            ShowCoin();
        }
    }

    private static SceneObject? MakeFood(AssetManager assets) => Chance.Range(0, KindsOfFood) switch
    {
        0 => assets.GetBingGanHe(),
        1 => assets.GetHanBao(),
        _ => assets.GetXueGao(),
    };

    private IEnumerator<Wait> InitCoin()
    {
        var mayDrop = RainbowManger.instance is { isInRainbow: false } && TutorialManager.instance is not { isTutorial: true };
        var isDropBox = mayDrop && ItemDropMgr.IsDropBox();
        boxPosId = isDropBox || (mayDrop && Chance.Happens(FoodChance)) ? Chance.Range(0, coins.Length) : -1;
        for (var slot = 0; slot < coins.Length; slot++)
        {
            var item = coins[slot] = slot == boxPosId && AssetManager.instance is { } assets
                ? isDropBox ? assets.GetTresureBox() : MakeFood(assets)
                : PickupSpawn.Take(PickupId.Coin)?.Owner;
            item?.SetParent(Owner, keepWorldPose: false);
            item?.SetLocalPose(goldPosition[slot], Quaternion.Identity, Vector3.One);
            item?.Active = true;
            item?.Get<PickupSpawn>()?.Init(true);
            item?.Get<TresureBox>()?.Init();
            yield return Wait.Step;
        }
    }
}
