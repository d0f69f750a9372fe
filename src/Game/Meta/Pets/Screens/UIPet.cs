namespace Tumbleway.Game;

/// <summary>
/// The nursery: pets are unlocked, evolve and come along, and their skills improve on two tracks. A pet answers a tap.
/// </summary>
public sealed class UIPet : FormScreen
{
    public const string c_name = "UIPet";

    /// <summary>Opens on any pet that the player would like to have.</summary>
    public const int AnyPage = -1;

    /// <summary>Tells of the pack with pets in it. It lies beside the others, so that leafing leads past it.</summary>
    public const int PackPage = 0;

    private const int PackSound = 2;

    /// <summary>The first pet is only sold.</summary>
    private const int FirstWithPuzzle = 2;

    private const string Dialogue = "PetDialog";

    public Button Carry = null!;

    /// <summary>Leads to the pet's skill.</summary>
    public Button Skill = null!;

    /// <summary>What the pet does on the road.</summary>
    public Label Deed = null!;

    /// <summary>Who it is, for who doesn't know it yet.</summary>
    public Label Character = null!;

    /// <summary>The jigsaw of a pet that the player hasn't got.</summary>
    public SceneObject puzzleBtnObj = null!;

    /// <summary>How many tokens the player holds for the two tracks.</summary>
    public SceneObject Tokens = null!;

    public PetTrack Rest = null!;
    public PetTrack Reach = null!;

    /// <summary>The coins that the pet adds to every run, now and after the next step.</summary>
    public Label Coins = null!;

    /// <summary>Stands on the stage for a form without a model.</summary>
    public Image Picture = null!;

    public static UIPet? instance { get; private set; }

    /// <summary>Null on the pack's page.</summary>
    public PetAttribute? m_petAtt => Shown as PetAttribute;

    /// <summary>The page, from 1; 0 for that of the pack.</summary>
    public int m_index => m_petAtt?.m_Config.index ?? PackPage;

    public bool m_isCarry => Pets.ICurrentID == Shown.Iitem.itemId;

    protected override IReadOnlyList<IPayData> Pages => Pets.IData;

    protected override string Showcase => ModelFamily.Pet;

    /// <summary>A pet that the player lacks comes for pet coins, or else for diamonds.</summary>
    protected override Growth Growth => m_petAtt?.UnlockTokens is null ? base.Growth : base.Growth with { Quick = base.Growth.Next };

    private static PetManager Pets => PetManager.instance;

    /// <param name="index">A page from 1, or <see cref="AnyPage"/>.</param>
    /// <param name="callback">Called once, when the screen closes.</param>
    public static void Show(CallBack_Void? callback, int index)
    {
        UIModelShow.ShowBackground(ModelFamily.Pet, null);
        GameHelper.ShowPanelPoor<UIPet>(c_name).init(callback, index);
    }

    public void init(CallBack_Void? callback, int index) => Open(
        index == PackPage
            ? PackageManager.instance.getPackConfigByItemID((int)OfferPanel.UIPackagePet)
            : Pets.getPetAttributeByIndex(index == AnyPage ? ChoosePage() : index),
        callback);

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

    public void OnClickPuzzle() => Visit(back => LightPuzzleUI.Show(m_index - FirstWithPuzzle, PuzzleType.pet, back));

    public void OnClickSkill() => Visit(back => UIPetSkill.Show(m_petAtt!, m_petAtt!.m_Config.m_SkillId, back));

    public override void OnClickBuy()
    {
        if (m_petAtt is { UnlockTokens: { } price } pet)
        {
            PayTokens(price, Board.Buy, Board.Model, pet.UnlockWithTokens);
        }
        else
        {
            base.OnClickBuy();
        }
    }

    public void OnClickUpGradeCd()
    {
        if (m_petAtt is { RestTokens: { } price } pet)
        {
            PayTokens(price, Rest.Buy, Rest.Icon, pet.ShortenRest);
        }
    }

    public void OnClickUpGradeDuration()
    {
        if (m_petAtt is { ReachTokens: { } price } pet)
        {
            PayTokens(price, Reach.Buy, Reach.Icon, pet.ExtendReach);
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
        if (m_petAtt?.UnlockTokens is { } tokens)
        {
            Board.Buy.OfferTokens(tokens, "KeyUnlockButton");
        }
    }

    protected override void Redraw()
    {
        base.Redraw();
        var isMine = m_petAtt?.isGet() == true;
        Board.Benefits.Owner.Active = !isMine;
        Board.Strength.Owner.Parent!.Active = false;
        Tokens.Active = isMine;
        Rest.Owner.Active = Reach.Owner.Active = Coins.Owner.Active = isMine;
        Deed.Owner.Active = m_petAtt is not null;
        Board.About.Owner.Active &= m_petAtt is null;
        Character.Owner.Active = m_petAtt is not null && !isMine;

        // The next form doesn't run along yet.
        Carry.Owner.Active = isMine && !IsPreview;
        Skill.Owner.Active = m_petAtt is not null;
        puzzleBtnObj.Active = !isMine && m_index >= FirstWithPuzzle;
        if (m_petAtt is not { } pet)
        {
            return;
        }
        var level = GameHelper.getLevel(pet);
        GameHelper.SetSpriteCustom(Skill.Owner.Child("Icon")?.Get<Image>(), pet.Skill?.Iitem.spriteName);
        Skill.Owner.GetInChildren<Label>()!.Text = pet.Skill?.Iitem.name ?? "";
        (Deed.Text, Character.Text) = (pet.Deed, pet.Iitem.AboutIn(0));

        var top = pet.GetAllLevelCount();
        Rest.Show(pet.RestAt, level, top, pet.RestTokens);
        Rest.Dial?.FillAmount = pet.RestShareAt(level);
        Reach.Show(pet.ReachAt, pet.DurationLevel, top, pet.ReachTokens);
        GameHelper.SetSpriteCustom(Reach.Icon.Get<Image>(), pet.ReachPicture);
        Coins.Text = PetTrack.Change(CoinsAt(level), CoinsAt(Math.Min(NextLevel, top)));

        if (m_isCarry)
        {
            Carry.Dress(Toll.Wish, "PetCarried", "check");
        }
        else
        {
            Carry.Dress(Toll.Free, "PetCarry");
        }

        string CoinsAt(int level) => Benefit.At(pet, level).FirstOrDefault().Amount ?? "";
    }

    /// <summary>The pack leads to the first of those in it.</summary>
    protected override void OnUnlocked()
    {
        if (m_petAtt is null)
        {
            TurnTo(Pages[0]);
            return;
        }
        MusicManager.instance?.isUpgradeOrBuy = true;
    }

    protected override void TurnTo(IPayData? data)
    {
        base.TurnTo(data);
        if (m_petAtt is null)
        {
            MusicManager.instance?.PlayPackageOpen(PackSound);
        }
    }

    /// <summary>A pet is loved for what it does, not for a number.</summary>
    protected override void ShowStrengthGained(int before) { }

    /// <summary>Some forms may only have a picture.</summary>
    protected override void ShowModel()
    {
        base.ShowModel();
        var form = GameHelper.getRebornCount(Shown) + (IsPreview ? 1 : 0);
        var isPicture = m_petAtt is { m_Config: var config } && (!config.showModel || (form > 0 && config.showFinalPicture));
        Picture.Owner.Active = isPicture;
        if (isPicture)
        {
            GameHelper.SetSpriteCustom(Picture, Shown.Iitem.PictureIn(form));
            UIModelShow.instance!.init(null, null);
        }
        this.RestartRoutine(Beckon(UIModelShow.instance!.m_model1));
    }

    /// <summary>The form that stands aside, if there is one, calls for a look, again and again.</summary>
    private static IEnumerator<Wait> Beckon(UIModelHelper other)
    {
        while (other.m_item is not null)
        {
            yield return Wait.Seconds(2);
            other.PlayRoleUpgradeEffect();
            yield return Wait.Seconds(1.5f);
            other.PlayPetAniamtion();
            yield return Wait.Seconds(3);
        }
    }

    /// <summary>They only tell something to who knows the skill.</summary>
    protected override IEnumerable<Benefit> FactsAt(int level) => m_petAtt is not { } pet || !pet.isGet() ? [] :
    [
        new("clock", "PetRest", pet.RestAt(level)),
        new(pet.ReachPicture, pet.ReachName, pet.ReachAt(pet.DurationLevel)),
    ];

    protected override void Created()
    {
        base.Created();
        instance = this;
    }

    /// <summary>One that the player lacks, each day another one.</summary>
    private static int ChoosePage() => (DayDraw.Pick(GameHelper.getListAvailableUnlock(Pets)) ?? DayDraw.Pick(Pets.IData)) is PetAttribute pet
        ? pet.m_Config.index
        : 1;

    private void PayTokens(TokenPrice price, ButtonPayConfig button, SceneObject goal, Func<bool> buy)
    {
        if (price.IsCovered)
        {
            Pay(button, goal, answer =>
            {
                MusicManager.instance?.isUpgradeOrBuy = true;
                answer(buy());
            });
        }
        else
        {
            TokenButtons.ShowMissing(price);
        }
    }
}
