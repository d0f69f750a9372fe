namespace Tumbleway.Game;

/// <summary>The hand that shows a new player the hub's next button: the first door that calls for it.</summary>
public sealed class HubGuide : Component
{
    /// <summary>The first step is behind the player.</summary>
    public const int UpgradesFound = 1;

    private const string StepKey = "UIMainTutorialState";
    private const string GuideDueKey = "UIMain_guid_first_time";

    public TutorialPointer _pointer = null!;
    public GuidManager? m_guid;

    public HubDoors Doors = null!;

    /// <summary>The step that is due; it only ever rises.</summary>
    public static int TutorialState
    {
        get => PlayerUtils.GetInt(StepKey);
        set => PlayerUtils.Save(StepKey, Math.Max(value, TutorialState));
    }

    public bool isTutorialIng { get; private set; }

    /// <summary>A gift opens over the hub: the hand is away until <see cref="ComeBack"/>.</summary>
    public static void StepAside()
    {
        if (UIMain.instance.OrNull() is { IsLive: true } hub)
        {
            hub.Guide.OnSetTutorialPet(false);
        }
    }

    public static void ComeBack()
    {
        if (UIMain.instance.OrNull() is { IsLive: true } hub)
        {
            hub.Guide.OnRefreshTutorial();
        }
    }

    public void OnRefreshTutorial()
    {
        HideUiPointer();
        var target = Doors.NextForHand();
        isTutorialIng = target is not null;
        if (target is not null)
        {
            ShowUiPointer(target);
            OnSetTutorialPet(true);
        }
    }

    public void ShowUiPointer(SceneObject element) => _pointer.ShowPointerBeside(element);

    public void HideUiPointer() => _pointer.Hide();

    public void initGuid()
    {
        if (PlayerUtils.GetInt(GuideDueKey, 1) == 1)
        {
            m_guid?.ShowNextStep();
        }
    }

    /// <summary>Panels that open over the hub put the hand away meanwhile.</summary>
    public void OnSetTutorialPet(bool isShow)
    {
        _pointer.Owner.Active = isShow;
        if (isShow)
        {
            MusicManager.instance.PlayAudioNew("TutorialPetBtn");
        }
    }
}
