namespace Tumbleway.Game;

/// <summary>The table of fragments that may lie on the road, and the draw among them.</summary>
public sealed class PickupFragmentGroup : Component
{
    public const int None = -1;

    public static PickupFragmentGroup? instance;

    [NotAuthored] public List<PickupFragment> pickupFragList = [];

    public int totalWeight => pickupFragList.Sum(row => row.weight);

    /// <returns>The index of a row that is drawn by weight and then passes its own chance, or <see cref="None"/>.</returns>
    public int GetCollectItemByWeight()
    {
        var left = Chance.Range(0, totalWeight);
        foreach (var row in pickupFragList)
        {
            if ((left -= row.weight) <= 0)
            {
                return Chance.HappensInPercent(row.Probability) ? row.Index : None;
            }
        }
        return None;
    }

    public PickupFragment GetPickupAccordIndex(int index) => pickupFragList[index];

    public float GetFragmentDistance(int index) => pickupFragList[index].MinDistance;

    public int GetMaxCount(int index) => pickupFragList[index].MaxCount;

    public int GetFragmentCount() => pickupFragList.Count;

    protected override void Created() => instance = this;

    protected override void Started()
    {
        pickupFragList = FileUtil.LoadRows<PickupFragment>("PickupFragmentList");
        GroundManager.instance?.allCollectItemExistNum.AddRange(new int[pickupFragList.Count]);
        GroundManager.instance?.lastCollectItemCreatPos.AddRange(new Vector3[pickupFragList.Count]);
    }

    public sealed class PickupFragment
    {
        [RowId] public int Index;
        public string Name = "";
        public int ItemIndex;
        public bool IsCoexist;
        public float Probability; // percent
        public int weight;
        public float MinDistance;
        public int MaxCount;
        public bool IsClear;
    }
}
