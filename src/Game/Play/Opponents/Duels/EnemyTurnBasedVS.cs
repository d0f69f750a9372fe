namespace Tumbleway.Game;

/// <summary>The arena's rival, with the strength that the arena has drawn.</summary>
public sealed class EnemyTurnBasedVS : EnemyTurnBased
{
    public UIModelHelper m_modelHelper = null!;

    private const string Stands = "NoWeapon_Stand";
    private const string Cheers = "Cheer";
    private const string SeesStars = "Dizzy";

    private bool hasSkin;

    public override void initData(EnemyTurnBasedControlData data)
    {
        base.initData(data);
        (m_attack, m_damageAdd) = (TurnBasedData.s_attack, TurnBasedData.s_defense / 100f);
        (Throws.Returns, Throws.InARow) = TurnBasedData.RivalsManner;
        initHP(TurnBasedData.s_enmeyHP);
    }

    public override void OnHurt(float damage, int skillID)
    {
        if (!hasSkin && m_modelHelper.Owner.GetInChildren<PlayerModelController>() is not null)
        {
            // The model is there only some steps after it was asked for.
            hasSkin = true;
            Figure.Cover(m_modelHelper.Owner);
        }
        base.OnHurt(damage, skillID);
        MusicManager.PlayVoice("hurt", TurnBasedData.s_itemIDVS - (int)ItemIDCustom.Role1);
    }

    /// <summary>It lifts the pillow with both arms, sits down when it sees stars, and is a good loser.</summary>
    protected override void SetAnimation(string[] clips)
    {
        base.SetAnimation(clips);
        var act = clips == animationAttack || clips == animationCatch || clips == animationLast || clips == animationDead ? Cheers
            : clips == animationDizzy || clips == animationBowled ? SeesStars
            : Stands;
        m_modelHelper.Owner.GetInChildren<StateMachinePlayer>()?.Play(act, fade: 0.2f);
    }

    protected override void initDataForNext()
    {
        hasSkin = false;
        base.initDataForNext();
        if (GameHelper.isFromLoading)
        {
            m_modelHelper.init(TurnBasedData.s_itemIDVS);
            Face = ImageUtil.GetSprite(ItemManager.instance.GetItem(TurnBasedData.s_itemIDVS).spriteName);
        }
    }
}
