namespace Tumbleway.Game;

/// <summary>
/// The nursery: pets are unlocked, evolve and come along, and their skills improve on two tracks. A pet answers a tap.
/// </summary>
public sealed class UIPet : FormScreen
{
    public const string c_name = "UIPet";

    /// <summary>Opens on any pet that the player would like to have.</summary>
    public const int AnyPage = -1;

    /// <summary>The first pet is only sold.</summary>
    private const int FirstWithPuzzle = 2;

    private const string Dialogue = "PetDialog";

    public Button Carry = null!;

    /// <summary>Leads to the pet's skill.</summary>
    public Button Skill = null!;

    /// <summary>The jigsaw of a pet that the player hasn't got.</summary>
    public SceneObject puzzleBtnObj = null!;

    public PetTrack Rest = null!;
    public PetTrack Reach = null!;

    /// <summary>The coins that the pet adds to every run.</summary>
    public Label Coins = null!;

    public static UIPet? instance { get; private set; }

    public PetAttribute m_petAtt => (PetAttribute)Shown;

    /// <summary>The page, from 1.</summary>
    public int m_index => m_petAtt.m_Config.index;

    public bool m_isCarry => Pets.ICurrentID == Shown.Iitem.itemId;

    protected override IReadOnlyList<IPayData> Pages => Pets.IData;

    protected override string Showcase => ModelFamily.Pet;

    /// <summary>Levels are bought with tokens, so a price in diamonds only unlocks, evolves or leads straight to the next form.</summary>
    protected override Growth Growth => base.Growth is { State: GrowthState.Growing, Quick: not null } growing
        ? growing with { Next = growing.Quick, Quick = null }
        : base.Growth;

    /// <summary>On the pet that the club brings.</summary>
    public UIVIPGet Club = null!;

    private static PetManager Pets => PetManager.instance;

    /// <param name="index">A page from 1, or <see cref="AnyPage"/>.</param>
    /// <param name="callback">Called once, when the screen closes.</param>
    public static void Show(CallBack_Void? callback, int index)
    {
        UIModelShow.ShowBackground(ModelFamily.Pet, null);
        GameHelper.ShowPanelPoor<UIPet>(c_name).init(callback, index);
    }

    public void init(CallBack_Void? callback, int index) => Open(Pets.getPetAttributeByIndex(index == AnyPage ? ChoosePage() : index), callback);

    public void OnClickCarry()
    {
        if (Shown.isGet())
        {
            Pets.ICurrentID = Shown.Iitem.itemId;
            GameHelper.ShowAlertTip("出战成功");
            Board.HopModel();
            Redraw();
        }
    }

    public void OnClickPuzzle()
    {
        UIModelShow.instance?.HideModel();
        LightPuzzleUI.Show(m_index - FirstWithPuzzle, PuzzleType.pet, () =>
        {
            UIModelShow.instance?.ShowModel();
            if (Shown.isGet())
            {
                OnUnlocked();
            }
            Redraw();
        });
    }

    public void OnClickSkill()
    {
        UIModelShow.instance?.HideModel();
        UIPetSkill.Show(m_petAtt, m_petAtt.m_Config.m_SkillId, () =>
        {
            UIModelShow.instance?.ShowModel();
            Redraw();
        });
    }

    public override void OnClickBuy()
    {
        if (m_petAtt.UnlockTokens is { } price)
        {
            PayTokens(price, Board.Buy, Board.Lock, m_petAtt.UnlockWithTokens);
        }
        else
        {
            base.OnClickBuy();
        }
    }

    public void OnClickUpGradeCd()
    {
        if (m_petAtt.RestTokens is { } price)
        {
            PayTokens(price, Rest.Buy, Rest.Row.Icon.Owner, m_petAtt.ShortenRest);
        }
    }

    public void OnClickUpGradeDuration()
    {
        if (m_petAtt.ReachTokens is { } price)
        {
            PayTokens(price, Reach.Buy, Reach.Row.Icon.Owner, m_petAtt.ExtendReach);
        }
    }

    /// <summary>A tap on the pet.</summary>
    public void OnClickPet()
    {
        UIModelShow.instance?.m_model0.SendMessageByModel("playTouch");
        Speak();
    }

    public void Speak() => Speak(m_petAtt);

    /// <summary>Each has a voice of its own.</summary>
    public static void Speak(PetAttribute? pet) => MusicManager.instance?.PlayAudioNew(Dialogue, index: (pet?.m_Config.index ?? 1) - 1);

    protected override void ShowPrices()
    {
        base.ShowPrices();
        if (m_petAtt.UnlockTokens is { } tokens)
        {
            Board.Buy.OfferTokens(tokens, "KeyUnlockButton");
        }
    }

    protected override void Redraw()
    {
        base.Redraw();
        Club.init(Shown);
        var (pet, isMine) = (m_petAtt, Shown.isGet());
        var level = GameHelper.getLevel(pet);
        GameHelper.SetSpriteCustom(Skill.Owner.Child("Icon")?.Get<Image>(), pet.Skill?.Iitem.spriteName);
        Skill.Owner.GetInChildren<Label>()!.Text = pet.Skill?.Iitem.name ?? "";

        Board.Benefits.Owner.Active = !isMine;
        Rest.Owner.Active = Reach.Owner.Active = Coins.Owner.Parent!.Active = isMine;
        Rest.Show(new("clock", "PetRest", pet.RestAt(level)), pet.RestAt(level + 1), pet.RestTokens);
        Reach.Show(new("bolt", pet.ReachName, pet.ReachAt(pet.DurationLevel)), pet.ReachAt(pet.DurationLevel + 1), pet.ReachTokens);
        Coins.Text = Benefit.At(pet, level).FirstOrDefault().Amount ?? "";

        Carry.Owner.Active = isMine;
        puzzleBtnObj.Active = !isMine && m_index >= FirstWithPuzzle;
        if (m_isCarry)
        {
            Carry.Dress("teal", "PetCarried", "check");
        }
        else
        {
            Carry.Dress("blue", "PetCarry");
        }
    }

    /// <summary>A new friend comes along at once.</summary>
    protected override void OnUnlocked()
    {
        Pets.ICurrentID = Shown.Iitem.itemId;
        MusicManager.instance?.isUpgradeOrBuy = true;
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
        Board.Benefits.More = _ =>
            [new("clock", "PetRest", m_petAtt.RestAt(1)), new("bolt", m_petAtt.ReachName, m_petAtt.ReachAt(1))];
    }

    /// <summary>The first pet gets one chance more than the others.</summary>
    private static int ChoosePage()
    {
        var missing = GameHelper.getListAvailableUnlock(Pets);
        var drawn = Chance.Range(0, missing.Count + 1);
        return missing.Count == 0 ? Chance.Range(1, Pets.PetCount + 1)
            : drawn == missing.Count ? 1
            : ((PetAttribute)missing[drawn]).m_Config.index;
    }

    private void PayTokens(TokenPrice price, ButtonPayConfig button, SceneObject goal, Func<bool> buy)
    {
        if (price.IsCovered)
        {
            Pay(button, goal, answer => answer(buy()));
        }
        else
        {
            TokenButtons.ShowMissing(price, OnClose);
        }
    }
}
