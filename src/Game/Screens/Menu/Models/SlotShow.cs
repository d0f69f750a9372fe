namespace Tumbleway.Game;

/// <summary>Tells the model in a slot what to act out. It speaks in messages, which a model without a receiver ignores.</summary>
internal static class SlotShow
{
    private const float GreetingInterval = 6;
    private const string Idle = "playIdleAni";
    private const string HideEffect = "HideEffect";

    /// <summary>Lasts for as long as the model repeats itself.</summary>
    public static IEnumerator<Wait> Play(UIModelHelper slot, Item item)
    {
        switch (item.tag)
        {
            case ModelFamily.Role:
                yield return Wait.For(Greet(slot, item));
                break;
            case ModelFamily.Pet:
                yield return Wait.For(ShowPet(slot, item));
                break;
            case ModelFamily.Package or ModelFamily.Skateboard:
                BriscoLog.Log($"UIModelHelper:{item.tag} 无动画!"); // no act of its own
                break;
            case ModelFamily.Mech:
                slot.SendMessageByModel(slot.m_type == TypeModelShow.MechButton ? "PlayButton" : "PlayOut");
                break;
            case ModelFamily.Equipment:
                slot.SendMessageByModel("init", slot.m_rebornCount);
                if (slot.m_isEquipmentComplete)
                {
                    slot.SendMessageByModel("PlayAniamtionComplete");
                }
                else if (slot.getModel()?.Get<ModelConrolEquipment>()?.PlayAnimation() == true && slot.m_isMusicModel)
                {
                    yield return Wait.Step;
                    MusicManager.instance?.PlayEquipmentAnimation();
                }
                break;
        }
    }

    public static void PetIdle(UIModelHelper slot, int idle)
    {
        slot.SendMessageByModel(Idle, idle);
        HideEffectIfAsked(slot);
    }

    public static void PetLevelUp(UIModelHelper slot)
    {
        slot.SendMessageByModel("playLevelUp");
        slot.SendMessageByModel(HideEffect);
    }

    private static void HideEffectIfAsked(UIModelHelper slot)
    {
        if (slot.m_type is TypeModelShow.UIPetNext or TypeModelShow.UIPetHideParticle)
        {
            slot.SendMessageByModel(HideEffect);
        }
    }

    private static IEnumerator<Wait> Greet(UIModelHelper slot, Item item)
    {
        if (slot.m_isStandby || slot.m_isTouch
            || slot.m_type is TypeModelShow.UIGameSkill or TypeModelShow.Failure or TypeModelShow.TurnBasedEnemy)
        {
            yield break;
        }

        // 0 is bare hands; a weapon's stages count from 1.
        var weapon = slot.m_type == TypeModelShow.PackageBastiron ? slot.m_rebornCount + 1
            : (ModelFamily.RecordOf(item) as RoleAttr)?.equipmentConfig is { } own && own.isGet() ? GameHelper.getRebornCount(own) + 1
            : 0;
        while (true)
        {
            slot.SendMessageByModel("playSelectRoleAni", weapon);
            yield return Wait.Seconds(GreetingInterval);
        }
    }

    /// <summary>Gives a pet's model the look of its stage.</summary>
    public static void DressPet(UIModelHelper slot, Item item)
    {
        slot.SendMessageByModel("Init", ModelFamily.IndexOf(item, ItemIDCustom.Pet));
        slot.SendMessageByModel("UpdatePetDressUI", DressOf(slot, ModelFamily.RecordOf(item)));
    }

    private static IEnumerator<Wait> ShowPet(UIModelHelper slot, Item item)
    {
        DressPet(slot, item);
        switch (slot.m_type)
        {
            case TypeModelShow.MapPet or TypeModelShow.UIPetShowCurrent:
                slot.SendMessageByModel("PlayUIAni", slot.m_type == TypeModelShow.MapPet ? "Map" : "UIPetShow");
                yield break;
            case TypeModelShow.Develop:
                yield break;
            case var _ when slot.m_isTouch:
                slot.SendMessageByModel("playTouch");
                HideEffectIfAsked(slot);
                yield break;
            case TypeModelShow.UIPetNext:
                PetIdle(slot, 1);
                yield break;
        }

        var hellos = new Encores();
        while (true)
        {
            GreetOnPetScreen(slot, hellos);
            PetIdle(slot, 0);
            yield return Wait.Seconds(slot.petIdleTime);
        }
    }

    /// <summary>The pet screen's pet says hello, but not right after a purchase, which has a voice of its own.</summary>
    private static void GreetOnPetScreen(UIModelHelper slot, Encores hellos)
    {
        if (UIPet.instance.OrNull() is { IsLive: true } screen
            && UIModelShow.instance?.m_model0 == slot && MusicManager.instance is { } music)
        {
            if (!music.isUpgradeOrBuy && hellos.IsNextHeard())
            {
                screen.Speak();
            }
            music.isUpgradeOrBuy = false;
        }
    }

    private static int DressOf(UIModelHelper slot, IPayData? pet)
    {
        var reached = pet is null ? 0 : GameHelper.getRebornCount(pet);
        return slot.m_type switch
        {
            TypeModelShow.MapPet => 0,
            TypeModelShow.UIPetShowCurrent or TypeModelShow.Develop => reached,
            TypeModelShow.UIPetNext => Math.Min(pet?.getRebornMaxCount() ?? 0, reached + 1),
            TypeModelShow.PackageBastiron => slot.m_rebornCount,
            _ => slot.m_rebornCount > 0 ? slot.m_rebornCount : reached,
        };
    }
}
