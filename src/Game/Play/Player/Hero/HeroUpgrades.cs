namespace Tumbleway.Game;

/// <summary>Lets the hero feel at once what is bought or grown during a run: attack values, weapon and pet.</summary>
public sealed class HeroUpgrades : Component
{
    private const string DataChanged = "GameDataChangeEventUI";
    private const string LevelGained = "PlayerLevelUpEvent";
    private const string WeaponChanged = "EquipmentUpdateEvent";
    private const float Percent = 100;

    private PlayerControl Hero => field ??= Owner.Require<PlayerControl>();

    /// <summary>What the hero's slashes are worth: points, and the chance of a critical one in percent.</summary>
    public static void ReadAttack(PlayerControl hero)
    {
        hero.weaponAttackForce = AdditionManager.instance.CalcAttack();
        hero.petCritRate = AdditionManager.instance.CalcCritAddResult() * Percent;
    }

    protected override void Activated()
    {
        GameEventDispatcher.addListener(DataChanged, OnPickUpEquipmentEvent);
        GameEventDispatcher.addListener(LevelGained, OnPetLevelEvent);
        GameEventDispatcher.addListener(WeaponChanged, OnUpgradeEquip);
    }

    protected override void Deactivated()
    {
        GameEventDispatcher.removeListener(DataChanged, OnPickUpEquipmentEvent);
        GameEventDispatcher.removeListener(LevelGained, OnPetLevelEvent);
        GameEventDispatcher.removeListener(WeaponChanged, OnUpgradeEquip);
    }

    private void OnPickUpEquipmentEvent(object? sender, GameEvent evt)
    {
        if (!GameHelper.isFromLoading)
        {
            return;
        }
        ReadAttack(Hero);
        OnUpgradeEquip(sender, evt);
        Hero.equipProperty.init();
        Hero.character.healthy.RefreshRenderers();
        if (Hero.HeroAnimation is not { animator: { } animator } animation)
        {
            return;
        }
        if (animator.GetNumber(AnimatorControl.RunType) != 0)
        {
            animation.SetInteger(AnimatorControl.RunType, Hero.equipId + 1);
        }
        if (!animator.GetFlag("isStand") && !animation.IsInState("DeadWait"))
        {
            Hero.Animate(AnimatorEventType.Run);
        }
    }

    private void OnPetLevelEvent(object? sender, GameEvent evt)
    {
        var rig = Hero.shipsContrl;
        rig.petId = Hero.petId = GameDataManager.getVali(G_DataType.Pet_ID);
        rig.createPet(isFromUI: false, rig.newPetScale);
        if (GameHelper.isFromLoading)
        {
            Hero.equipProperty.init();
        }
    }

    private void OnUpgradeEquip(object? sender, GameEvent evt) => Hero.equipId = Hero.shipsContrl.GetWeaponId();
}
