namespace Tumbleway.Game;

/// <summary>
/// The show for a new hero, pet, mech, or whatever else has a model: its dark shape behind a lock, which shakes and bursts.
/// </summary>
public sealed class UIUnlocked : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIUnlocked";

    private const float ApproachSeconds = 1.1f;
    private const float FlashSeconds = 0.35f;
    private const float FirstScale = 0.72f;

    /// <summary>When the lock shakes, in seconds.</summary>
    private static readonly float[] Shakes = [0.35f, 0.75f];

    private static readonly Colour Hidden = new(0.06f, 0.12f, 0.36f);

    public Label Name = null!;
    public Label Sentence = null!;
    public ModelView Shape = null!;
    public UIModelHelper Slot = null!;
    public SceneObject Lock = null!;
    public SceneObject Light = null!;

    /// <summary>All that is shown once the lock has burst.</summary>
    public SceneObject Won = null!;

    public Group Flash = null!;
    public Confetti Burst = null!;

    private Item item = null!;
    private Action? closed;

    /// <summary>Called once, when the player has seen this show and all that follow it.</summary>
    public static Action? Afterwards { get; set; }

    public static bool IsShown => UIManager.instance.GetPanel(c_name) is { Active: true };

    /// <summary>Welcomes what the player has now, by its name in that form. Things are new; only who is alive joins the team.</summary>
    public static void Welcome(Item item, int form = 0, Action? closed = null) => Show(
        item,
        item.tag is ModelFamily.Skateboard or ModelFamily.Wing or ModelFamily.Equipment or ModelFamily.Backpack
            ? item.UnlockedWords()
            : GameHelper.Format("KeyUIAlterT5", item.LocalName(form)),
        closed);

    /// <summary>Where a show would be in the way, over a run, the sentence is a passing tip.</summary>
    /// <param name="closed">Called when the player goes on; not after a tip.</param>
    public static void Show(Item item, string sentence, Action? closed = null)
    {
        if (GameRunUI.instance.OrNull() is { IsLive: true })
        {
            GameHelper.ShowAlertTipStright(sentence);
            return;
        }
        GameHelper.ShowPanelPoor<UIUnlocked>(c_name).Play(item, sentence, closed);
    }

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        (var callback, closed) = (closed, null);
        callback?.Invoke();
        if (!IsShown)
        {
            (var afterwards, Afterwards) = (Afterwards, null);
            afterwards?.Invoke();
        }
    }

    void IPreviewed.Preview() => Play(ItemManager.instance.GetItem(ItemID.Role1 + 1), GameHelper.GetStrByKey("ExtraTitle"), null);

    /// <summary>Should a run begin behind it all the same, the sentence passes by as a tip.</summary>
    protected override void Step()
    {
        if (GameRunUI.instance.OrNull() is { IsLive: true })
        {
            GameHelper.ShowAlertTipStright(Sentence.Text);
            OnClose();
        }
    }

    private void Play(Item won, string sentence, Action? callback)
    {
        (item, closed) = (won, callback);
        FadeAway.EndAll(); // It has the screen to itself, from its first moment.
        var stage = ModelFamily.StageOf(won);
        Name.Text = won.LocalName(stage);
        Sentence.Text = won.tag != ModelFamily.Companion
            ? sentence
            : $"{won.UnlockedWords()}\n{GameHelper.GetStrByKey("CompanionAtHome")}";
        Won.Active = Light.Active = Flash.Owner.Active = false;
        Lock.Active = true;
        Slot.init(won, rebornCount: stage, isAniamtion: false);
        Slot.RefreshNow();
        if (won.tag == ModelFamily.Pet)
        {
            SlotShow.DressPet(Slot, won);
        }
        Shape.Frame();
        Shape.Colour = Hidden;
        Readiness.Show(ApproachSeconds);
        this.RestartRoutine(Approach());
    }

    private IEnumerator<Wait> Approach()
    {
        var shakes = 0;
        for (var time = 0f; time < ApproachSeconds; time += Clock.StepLength)
        {
            Shape.Owner.LocalScale = new Vector3(Maths.SmoothStep(FirstScale, 1, time / ApproachSeconds));
            if (shakes < Shakes.Length && time >= Shakes[shakes])
            {
                shakes++;
                Lock.Get<HeadShake>()?.Play();
                MusicManager.PlayOneShotUI("hint");
            }
            yield return Wait.Step;
        }
        Reveal();
    }

    private void Reveal()
    {
        Lock.Active = false;
        Won.Active = Light.Active = Flash.Owner.Active = true;
        (Shape.Colour, Shape.Owner.LocalScale) = (Colour.White, Vector3.One);
        Shape.Owner.Get<Hop>()?.Play();
        Burst.Play();
        Slot.RefreshAnimation(isTouch: false);
        MusicManager.PlayOneShotUI("unlockChime");
        ModelFamily.PlayLevelGained(item);
        Flash.Alpha = 1;
        Tweens.Fade(Flash, 0, FlashSeconds).InRealTime();
    }
}
