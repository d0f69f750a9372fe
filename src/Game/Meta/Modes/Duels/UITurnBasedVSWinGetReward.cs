namespace Tumbleway.Game;

/// <summary>The bonus of a won duel, below a cover: for all duels to come, a little more strength or more hit points.</summary>
public sealed class UITurnBasedVSWinGetReward : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UITurnBasedVSWinGetReward";

    /// <summary>Seconds for which one sees what the bonus has done.</summary>
    private const float Admired = 1.1f;

    public SceneObject m_objectHP = null!;
    public SceneObject m_objectAttack = null!;
    public Label What = null!;
    public SceneObject Next = null!;
    public ScratchReveal Scratch = null!;

    /// <summary>How often the player has got each. The new bonus flies there.</summary>
    public Label HealthBonus = null!;
    public Label StrengthBonus = null!;

    public HeroPortrait Hero = null!;

    /// <summary>Comes with the uncovered bonus, and makes room above for the hero's leap.</summary>
    public SceneObject Joy = null!;

    /// <summary>Tells what the bonus has done.</summary>
    public SceneObject Stronger = null!;
    public Confetti Sparks = null!;

    private bool isHealth;

    /// <summary>Counts one bonus, while there is room for its kind.</summary>
    /// <returns>True for hit points.</returns>
    public static bool Draw()
    {
        var isHealth = TurnBasedData.s_addAttack >= TurnBasedData.MostBonuses
            || (TurnBasedData.s_addHP < TurnBasedData.MostBonuses && Chance.Happens(0.5f));
        (TurnBasedData.s_addHP, TurnBasedData.s_addAttack) = isHealth
            ? (TurnBasedData.s_addHP + 1, TurnBasedData.s_addAttack)
            : (TurnBasedData.s_addHP, TurnBasedData.s_addAttack + 1);
        return isHealth;
    }

    public static void Show(bool isHealth) => GameHelper.ShowPanelPoor<UITurnBasedVSWinGetReward>(c_name).init(isHealth);

    /// <summary>A bonus that was seen flies to where it counts first.</summary>
    public void OnClose()
    {
        if (Next.Active)
        {
            Next.Active = false;
            this.RestartRoutine(TakeBonus());
        }
        else if (!this.IsRoutineRunning(nameof(TakeBonus)))
        {
            Leave();
        }
    }

    void IPreviewed.Preview() => init(Draw());

    private static void Leave()
    {
        GameHelper.HidePanelPoor(c_name);
        GameOverTurnBased.GoHome();
    }

    private void init(bool isHealth)
    {
        this.isHealth = isHealth;
        HealthBonus.SetNumber(TurnBasedData.s_addHP - (isHealth ? 1 : 0));
        StrengthBonus.SetNumber(TurnBasedData.s_addAttack - (isHealth ? 0 : 1));
        (m_objectHP.Active, m_objectAttack.Active) = (isHealth, !isHealth);
        What.Text = isHealth ? "ArenaMoreHealth" : "ArenaMoreAttack";
        Hero.Show(GameDataManager.getCurrentRoleId());
        this.RestartRoutine(RefreshEraser1());
    }

    private IEnumerator<Wait> TakeBonus()
    {
        var (prize, bonus, count) = isHealth
            ? (m_objectHP, HealthBonus, TurnBasedData.s_addHP)
            : (m_objectAttack, StrengthBonus, TurnBasedData.s_addAttack);
        What.Owner.Active = Joy.Active = false;
        var stage = UIManager.instance.Prizes;
        stage.Send(prize.Get<Image>()!.Sprite, 1, prize.Layout(), bonus.Owner.Parent!.Child("Icon")!);
        yield return Wait.RealSeconds(PrizeStage.Flight);
        bonus.SetNumber(count);
        bonus.Owner.GetInParents<Hop>()?.Play();
        Hero.Play(RoleAni.Upgrade);
        Sparks.Play();
        Stronger.Active = true;
        MusicManager.PlayOneShotUI("upgradeChime");
        yield return Wait.RealSeconds(Admired);
        Leave();
    }

    private IEnumerator<Wait> RefreshEraser1()
    {
        What.Owner.Active = Next.Active = Joy.Active = Stronger.Active = false;
        Scratch.Close();
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.For(Scratch.Open());
        What.Owner.Active = Next.Active = Joy.Active = true;
        MusicManager.PlayOneShotUI("upgradeChime");
    }
}
