namespace Tumbleway.Game;

/// <summary>The layer of numbers and small effects that pop up over the road. All places are screen points.</summary>
public sealed class GameRunTipsUI : Component
{
    private const int TreasureBox = 120;

    /// <summary>More numbers than this would hide the road in a shower of coins, so the oldest makes room.</summary>
    private const int MostAtOnce = 8;

    /// <summary>At the feet of a winner who fills the picture.</summary>
    private static readonly Vector3 AtFeet = new(0, -330, 0);

    private const float TipSeconds = 2;
    private static readonly Vector3 TipRise = new(0, 60, 0);

    public SceneObject m_transformParent = null!;
    public SceneObject m_textCoinAdd = null!;
    public SceneObject m_crit = null!;
    public SceneObject m_objectClick = null!;
    public SceneObject m_enemyText = null!;
    public SceneObject m_enemyTextTurnBased = null!;
    public SceneObject m_playerTextTurnBased = null!;
    public SceneObject m_animatorBossNotDamage = null!;

    // What food bursts into, and the same while coins count twice.
    public SceneObject Gold50Particle = null!;
    public SceneObject Gold100Particle = null!;

    /// <summary>Shows a treasure box while it opens.</summary>
    public UIModelHelper m_model = null!;

    /// <summary>The seconds and the three points of a reward tip's way.</summary>
    public float m_FTime = 1.5f;

    public Vector3 m_vec1;
    public Vector3 m_vec2;
    public Vector3 m_vec3;
    public List<SceneObject> m_listObjectTouch = [];

    private Vector3 placeOfBox;

    public void ShowNumberFlying(int number, Vector3 point) => ShowNumber(m_textCoinAdd, number, point, number >= 0 ? "+" : "");

    public void ShowNumberFlyingCrit(int number, Vector3 point) => ShowNumber(m_crit, number, point);

    /// <param name="halfWidth">Of whoever was hit, in pixels.</param>
    public void ShowNumberEnemy(int number, Vector3 point, float halfWidth) =>
        ShowNumber(m_enemyText, number, point, halfWidth: halfWidth);

    public void ShowNumberPlayerTurnBased(int number, Vector3 point) => ShowNumber(m_playerTextTurnBased, number, point);

    public void ShowNumberEnemyTurnBased(int number, Vector3 point) => ShowNumber(m_enemyTextTurnBased, number, point);

    public void PlayBossNotDamage(Vector3 point) => Place(m_animatorBossNotDamage, point);

    public void ShowGold50(SceneObject food)
    {
        if (Camera.Main is { } camera)
        {
            Place(LTUIInterface.instance.mInf?.isDoubleCoin() == true ? Gold100Particle : Gold50Particle, camera.WorldToScreen(food.Position));
        }
    }

    public void ShowClick(Vector3 point) => Place(m_objectClick, point);

    /// <summary>What is still on its way would go on in the next picture.</summary>
    public void Clear()
    {
        foreach (var item in m_transformParent.Children.ToArray())
        {
            item.Get<FloatingNumber>()?.End();
        }
    }

    public SceneObject getObjectTouchNick(int PlayID) => m_listObjectTouch[Math.Min(PlayID, m_listObjectTouch.Count - 1)];

    /// <summary>Announces a reward written as "type_slot_amount" and adds it to that slot of the run.</summary>
    public void PlayBinGanAni(string type_data_num)
    {
        if (type_data_num.Split('_') is [var type, var data, var num]
            && int.TryParse(type, out _) && int.TryParse(data, out var slot) && int.TryParse(num, out var amount))
        {
            var words = $"{NameOf((PickUpType)slot)}+{amount}";
            if (BossManager.IsBossInSight)
            {
                UIManager.instance.Tips.ShowInCorner(words, m_FTime);
            }
            else
            {
                UIManager.instance.Tips.ShowAlertTip(words, 0, m_FTime, m_vec1, m_vec2, m_vec3);
            }
            GameDataManager.addVal((G_DataType)slot, amount);
        }
    }

    /// <summary>Lists what a beaten rival has handed over.</summary>
    public void PlayNPCBoxAnimation(Dictionary<PickUpType, int> contents)
    {
        List<string> lines = [];
        foreach (var (type, count) in contents)
        {
            lines.Add(LineFor(NameOf(type), count));
        }
        OpenBox(AtFeet, () => Announce(lines, GameHelper.GetValueByKey("RivalHad"), AtFeet - 2 * TipRise));
    }

    /// <summary>Grants and lists the counts of a boss's box, by item id.</summary>
    /// <param name="giver">The box falls out of it, and comes down at a place that is given in its own frame.</param>
    public void PlayBossBoxAnimation(Dictionary<int, int> contents, SceneObject? giver = null, Vector3 lands = default)
    {
        var items = ItemManager.instance;
        List<string> lines = [];
        foreach (var (itemId, count) in contents)
        {
            if (itemId == (int)ItemID.Coin)
            {
                GameDataManager.addVal(G_DataType.Coin_Collection, count); // counted with the others of the run
            }
            else
            {
                items.AddItem(itemId, count);
            }
            lines.Add(LineFor(GameHelper.GetStrByCHS(items.GetItem(itemId).name), count));
        }
        // Read by the time the hero is at the line, where somebody has a word for the winner.
        if (lines.Count > 0)
        {
            UIManager.instance?.Tips.ShowInCorner(GameHelper.GetStrByCHS("恭喜您获得: ") + string.Join('\n', lines), TipSeconds);
        }
        OpenBox(placeOfBox);
        if (giver is not null)
        {
            m_model.Owner.Require<FallenPrize>().FallOutOf(giver, lands);
        }
    }

    /// <summary>Grants the prize of the next boss and notes it for the summary.</summary>
    public void PlayBossBoxAnimation()
    {
        var prizes = BossSystem.getRewardItem(GameRunBossUI.s_bossIndex % GameRunBossUI.BossPlaces)
            .ToDictionary(item => item.itemId, item => item.Count);
        GameRunBossUI.NoteBeaten(prizes);
        PlayBossBoxAnimation(prizes);
    }

    /// <summary>Stocks the numbers of a shower of coins.</summary>
    protected override void Created()
    {
        placeOfBox = m_model.Owner.LocalPosition;
        m_transformParent.ExpectChildren(MostAtOnce);
        for (var i = GameHelper.getListPoor(m_textCoinAdd).Count; i < MostAtOnce; i++)
        {
            var spare = m_textCoinAdd.Copy();
            spare.Active = true;
            GameHelper.DestroyObject(spare, m_textCoinAdd);
        }
    }

    protected override void Deactivated() => m_listObjectTouch.ForEach(marker => marker.Active = false);

    /// <summary>The copies are parked outside the overlay.</summary>
    protected override void Destroyed() => Array.ForEach(
        [m_textCoinAdd, m_crit, m_enemyText, m_enemyTextTurnBased, m_playerTextTurnBased, m_objectClick, m_animatorBossNotDamage, Gold50Particle, Gold100Particle],
        UIBufferHelper.Forget);

    private static string NameOf(PickUpType type) => GameHelper.GetStrByCHS(type switch
    {
        PickUpType.Score => "RunScore",
        PickUpType.Coin => "ItemCoins",
        PickUpType.Diamond => "ItemDiamonds",
        PickUpType.Fragment => "ItemFragment",
        PickUpType.Card => "ItemToyCard",
        PickUpType.Box => "RunChest",
        PickUpType.LotteryTicket => "ItemGoldenTicket",
        _ => "",
    });

    private static string LineFor(string name, int count) => $"{name} × {count}";

    private static void Announce(List<string> lines, string title, Vector3 place)
    {
        if (lines.Count > 0)
        {
            UIManager.instance?.Tips.ShowAlertTip(title + string.Join('\n', lines),
                delayTime: -1, TipSeconds, place, place + TipRise, place + 2 * TipRise);
        }
    }

    /// <summary>Only the show waits for the lid: what the box holds is granted before, so that leaving the run can't lose it.</summary>
    private void OpenBox(Vector3 place, Action? closed = null)
    {
        m_model.Owner.LocalPosition = place;
        m_model.Owner.Active = true;
        m_model.init(TreasureBox);
        m_model.RefreshNow();
        m_model.PlayTreasureAnimation(Close, isStopAnimation: true, isParticle: true);

        void Close()
        {
            m_model.init(null);
            m_model.Owner.Active = false;
            closed?.Invoke();
        }
    }

    private void ShowNumber(SceneObject original, int number, Vector3 point, string sign = "", float halfWidth = 0) =>
        Place(original, point, halfWidth).Require<Label>().SetNumber(number, sign);

    private SceneObject Place(SceneObject original, Vector3 point, float halfWidth = 0)
    {
        if (m_transformParent.Children.Count >= MostAtOnce)
        {
            m_transformParent.Children[0].Get<FloatingNumber>()?.End();
        }
        var copy = GameHelper.InstantiateObject(original);
        copy.SetParent(m_transformParent, keepWorldPose: false);
        copy.SetLocalPose(new Vector3(Canvas.FromScreen(point.XY), 0), Quaternion.Identity, original.LocalScale);
        copy.Require<FloatingNumber>().Begin(original, Canvas.FromScreen(point.XY + new Vector2(halfWidth, 0)).X - copy.LocalPosition.X);
        return copy;
    }
}
