namespace Tumbleway.Game;

/// <summary>A runner's hearts, and the blinking time after a hit in which it loses none.</summary>
public sealed class Healthy : Component
{
    private const string materialPropertyName = "_MaskColor";
    private const int HeartsWithoutMenus = 3;
    private const int DuelHealingWithoutRole = 100;
    private const float GraceAfterRevival = 5;
    private const float GraceAfterRescue = 3;

    /// <summary>A whole flight is too long for the full blink.</summary>
    private const float ShimmerInTheSky = 0.12f;

    public static Healthy? instance;

    public CharacterControl characterCtrl = null!;
    public float maxMaterialAlpha = 0.5f;

    /// <summary>Seconds from one blink to the next.</summary>
    public float materialAlphaLoopTime = 0.5f;

    /// <summary>Seconds of invincibility that are left, of <see cref="totalTime"/>.</summary>
    public float time;
    public float totalTime;

    /// <summary>The death has been announced.</summary>
    public bool ifDie;

    private readonly List<Material> renderMaterials = [];

    public int HealthyValue { get; set => field = Math.Max(0, value); } = HeartsWithoutMenus;

    public bool isInvincible => time > 0;

    private static bool IsDuel => LevelModelManager.Instance is { IsTurnBased: true };

    public bool IsGod() => isInvincible;

    /// <summary>Leaves one heart whatever it is given; the run asks for the rest with <see cref="initHealthy"/>.</summary>
    public void Init(int value)
    {
        (HealthyValue, ifDie) = (1, false);
        RefreshRenderers();
    }

    /// <summary>All the hearts of the current hero.</summary>
    public void initHealthy()
    {
        HealthyValue = FullHearts() ?? HeartsWithoutMenus;
        if (IsDuel)
        {
            GameRunUI.instance?.OnPlayerHurt(HealthyValue);
        }
        else
        {
            GameRunUI.instance?.Owner.Send("Refresh");
        }
    }

    /// <returns>The points gained.</returns>
    public int addHealthyTurnBased(float multi)
    {
        if (FullHearts() is not { } full)
        {
            HealthyValue += DuelHealingWithoutRole;
            return DuelHealingWithoutRole;
        }
        if (!IsDuel)
        {
            return DuelHealingWithoutRole;
        }
        var before = HealthyValue;
        HealthyValue = Math.Min(full, before + (int)(full * multi));
        GameRunUI.instance?.OnPlayerHurt(HealthyValue);
        return HealthyValue - before;
    }

    /// <summary>Whether a hit counts. One that does starts <paramref name="t"/> seconds of invincibility.</summary>
    public bool HasHit(float t)
    {
        if (isInvincible)
        {
            return false;
        }
        time = totalTime = t;
        return true;
    }

    public void LostBlood(int hp)
    {
        Log.d($"玩家受伤 {hp}");
        if (characterCtrl.IsPlayer())
        {
            HealthyValue -= hp;
            LTUIInterface.instance?.OnPlayerHurt(HealthyValue);
        }
    }

    public void SetDead(DeathType deathType)
    {
        Log.d($"玩家死亡 {deathType}");
        characterCtrl.deathType = deathType;
        HealthyValue = 0;
        if (!isInvincible)
        {
            LostBlood(1);
        }
    }

    public void SetInvincible(float time, bool isFlash = true)
    {
        if (characterCtrl.character is { isSnowing: false, isSkillEquip: false })
        {
            this.time = totalTime = time;
        }
    }

    public void Resurrection()
    {
        ifDie = false;
        initHealthy();
        HasHit(GraceAfterRevival);
    }

    public void PetResurrection()
    {
        Init(1);
        HasHit(GraceAfterRescue);
    }

    public void ResetFlash()
    {
        time = 0;
        SetRenderMaterialAlpha(0);
    }

    public void RefreshRenderers()
    {
        renderMaterials.Clear();
        renderMaterials.AddRange(Owner.GetAllInChildren<SkinnedMeshRenderer>(includeInactive: true).Select(skin => skin.OwnMaterial));
    }

    public void SetRenderMaterialAlpha(float alpha)
    {
        foreach (var material in renderMaterials)
        {
            material.SetColour(materialPropertyName, material.GetColour(materialPropertyName) with { A = alpha });
        }
    }

    protected override void Created() => instance = characterCtrl.IsPlayer() ? this : instance;

    protected override void Step()
    {
        if (isInvincible && Master.GameState != GameState.Pause)
        {
            Blink();
        }
        if (HealthyValue < 1 && !ifDie && characterCtrl.IsPlayer())
        {
            ifDie = true;
            Master.GameState = GameState.Die;
            GameEventDispatcher.dispatcherEvent(this, new CharacterDieEvent());
        }
    }

    protected override void Destroyed() => instance = instance == this ? null : instance;

    private static int? FullHearts() => LTUIInterface.instance?.getRoleBlood(GameDataManager.getVali(G_DataType.Role_Id)) is not { } hearts ? null
        : IsDuel ? (int)MathF.Ceiling(hearts * GameRunTurnBased.c_blood * TurnBasedData.HealthFactor)
        : hearts;

    private void Blink()
    {
        if ((time -= Clock.Delta) > 0)
        {
            var strength = characterCtrl.character.isFlyReward ? ShimmerInTheSky : maxMaterialAlpha;
            SetRenderMaterialAlpha(strength * Maths.PingPong(2 * (totalTime - time) / materialAlphaLoopTime, 1));
        }
        else
        {
            PlayerControl.isOpenPlayerJumpTruck = false;
            ResetFlash();
        }
    }
}
