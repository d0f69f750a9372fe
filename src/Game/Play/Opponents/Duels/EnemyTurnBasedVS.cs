namespace Tumbleway.Game;

/// <summary>The arena's rival, with the strength that the arena has drawn.</summary>
public sealed class EnemyTurnBasedVS : EnemyTurnBased
{
    public UIModelHelper m_modelHelper = null!;

    private const string Dizzy = "Dizzy";

    private bool hasSkin;

    public override void initData(EnemyTurnBasedControlData data)
    {
        base.initData(data);
        (m_attack, m_damageAdd) = (TurnBasedData.s_attack, TurnBasedData.s_defense / 100f);
        initHP(TurnBasedData.s_enmeyHP);
    }

    /// <summary>The rival shows a hit as the hero does, too.</summary>
    public override void OnHurt(float damage, int skillID)
    {
        if (!hasSkin && m_modelHelper.Owner.GetInChildren<PlayerModelController>() is not null)
        {
            // The model is there only some steps after it was asked for.
            hasSkin = true;
            FindSkins(m_modelHelper.Owner);
        }
        base.OnHurt(damage, skillID);
        m_modelHelper.Owner.GetInChildren<PlayerModelController>()?.Duel.ShowHurt();
        MusicManager.PlayVoice("hurt", TurnBasedData.s_itemIDVS - (int)ItemIDCustom.Role1);
    }

    /// <summary>It lifts the pillow with both arms, and sits down when it sees stars.</summary>
    protected override void SetAnimation(string[] clips)
    {
        base.SetAnimation(clips);
        var act = clips == animationAttack ? "Cheer" : clips == animationDizzy || clips == animationBowled || clips == animationDead ? Dizzy : "NoWeapon_Stand";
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
