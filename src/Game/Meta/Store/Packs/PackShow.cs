namespace Tumbleway.Game;

/// <summary>
/// What the things in a pack do while it is offered. In most each greets by itself; some packs have an act of their own: their friends
/// perform together, the pets take turns, and the thrower and the mech come with a short film.
/// </summary>
public sealed class PackShow : Component
{
    /// <summary>From one joint performance to the next.</summary>
    private const float Interval = 7;

    private const float TrickSeconds = 4.2f;

    /// <summary>Until the mech would begin anew.</summary>
    private const float RideSeconds = 4.8f;

    /// <summary>For a pet without a voice, or one whose act is longer.</summary>
    private const float LeastTurnSeconds = 2.2f;

    /// <summary>Shows the film, in place of the cards.</summary>
    public PreviewHelper Film = null!;

    /// <summary>Carries the models. It turns over once the film has ended.</summary>
    public TweenPlayer Stage = null!;

    /// <param name="slots">Those that are filled.</param>
    public void Play(PackageConfigUI pack, List<UIModelHelper> slots)
    {
        this.StopAllRoutines();
        Film.Owner.Active = false;
        Stage.Complete();
        switch ((OfferPanel)pack.itemID)
        {
            case OfferPanel.UIPackageBastiron or OfferPanel.UIPackagePirelle:
                this.StartRoutine(PerformTogether(slots));
                break;
            case OfferPanel.UIPackagePet when slots.Count > 1:
                this.StartRoutine(TakeTurns(slots));
                break;
            case OfferPanel.UIPackageWaistBand when pack.listItemReward.Find(static part => part.tag == ModelFamily.Equipment) is { } thrower:
                this.StartRoutine(ShowTrick(EquipmentManage.instance.getEquipmentByItemID(thrower.itemId)!, ModelFamily.StageOf(thrower)));
                break;
            case OfferPanel.UIPackageMech when pack.listItemReward.Find(static part => part.tag == ModelFamily.Mech) is { } mech:
                this.StartRoutine(ShowRide(mech.itemId));
                break;
        }
    }

    private static StateMachinePlayer? MachineOf(UIModelHelper slot) => slot.getModel()?.GetInChildren<StateMachinePlayer>();

    private static IEnumerator<Wait> PerformTogether(List<UIModelHelper> slots)
    {
        // The models begin their greetings first.
        yield return Wait.Step;
        yield return Wait.Step;
        while (true)
        {
            foreach (var slot in slots)
            {
                var machine = MachineOf(slot);
                switch (slot.m_item?.tag)
                {
                    case ModelFamily.Mech:
                        machine?.Play("PersonStand", 0);
                        break;
                    case ModelFamily.Role:
                        machine?.Play("bastironShow", 0);
                        break;
                    case ModelFamily.Pet:
                        machine?.Play("FlyShow", 0);
                        break;
                }
            }
            yield return Wait.Seconds(Interval);
        }
    }

    /// <summary>One at a time, and never the same twice in a row; the others hold still. Each says hello once.</summary>
    private static IEnumerator<Wait> TakeTurns(List<UIModelHelper> slots)
    {
        yield return Wait.Step;
        UIModelHelper? last = null;
        var greeted = new HashSet<UIModelHelper>();
        while (true)
        {
            last = Chance.Pick(slots.FindAll(slot => slot != last));
            foreach (var slot in slots)
            {
                MachineOf(slot)?.Speed = slot == last ? 1 : 0;
            }
            var pet = last.m_item!;
            last.SendMessageByModel("playTouch");
            if (greeted.Add(last))
            {
                MusicManager.instance?.PlaySelectPet(pet.itemId);
            }
            var voice = MusicManager.getAudioClip("petSelect", ModelFamily.IndexOf(pet, ItemIDCustom.Pet))?.Length ?? 0;
            yield return Wait.Seconds(MathF.Max(voice, LeastTurnSeconds));
        }
    }

    private IEnumerator<Wait> ShowTrick(EquipmentConfig thrower, int form)
    {
        OpenFilm();
        Film.init(thrower.roleAttr!.itemID, form, PreviewHelper.None, 0, thrower.equipmentID);
        yield return Wait.Seconds(TrickSeconds);
        CloseFilm();
    }

    private IEnumerator<Wait> ShowRide(int mechId)
    {
        OpenFilm();
        Film.initMech(mechId);
        yield return Wait.Seconds(RideSeconds);
        Film.m_mech?.PlayMechOut();
        CloseFilm();
    }

    private void OpenFilm()
    {
        // On edge, behind the film.
        Stage.Rewind();
        Film.Owner.Active = true;
    }

    private void CloseFilm()
    {
        Film.Owner.Active = false;
        Stage.PlayForward();
    }
}
