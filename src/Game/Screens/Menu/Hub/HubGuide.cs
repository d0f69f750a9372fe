namespace Tumbleway.Game;

/// <summary>The hand that shows a new player the hub's next button: the upgrades once one can be paid, later the skateboards.</summary>
public sealed class HubGuide : Component
{
    public const int UpgradesFound = 1;

    private const string StepKey = "UIMainTutorialState";
    private const string GuideDueKey = "UIMain_guid_first_time";

    public TutorialPointer _pointer = null!;
    public GuidManager? m_guid;

    /// <summary>The button of each step.</summary>
    public List<SceneObject> UITutorialTarget = [];

    /// <summary>From a button's middle to where the hand taps without covering its picture.</summary>
    public Vector2 PointerOffset;

    /// <summary>The step that is due; it only ever rises.</summary>
    public static int TutorialState
    {
        get => PlayerUtils.GetInt(StepKey);
        set => PlayerUtils.Save(StepKey, Math.Max(value, TutorialState));
    }

    public bool isTutorialIng { get; private set; }

    private static bool IsStepDue => TutorialState switch
    {
        // The hand waits for the first run even where that has no lesson: until then Start is the one thing to press.
        0 => UIMain.IsPastFirstLesson && DataController.instance.TotalEnterGameTimes > 0 && CanPayFirstUpgrade,
        UpgradesFound => UIMain.Gameplay?.IsNeedTutorSlideUI() == true,
        _ => false,
    };

    private static bool CanPayFirstUpgrade =>
        GameHelper.isUpgradeDontPay(RoleManager.instance.GetRolePropAttrByRoleId(RoleManager.instance.ICurrentID, TypeProp.DoubleCoin));

    public void OnRefreshTutorial()
    {
        HideUiPointer();
        isTutorialIng = TutorialState < UITutorialTarget.Count && IsStepDue;
        if (isTutorialIng)
        {
            ShowUiPointer(UITutorialTarget[TutorialState], PointerOffset);
            OnSetTutorialPet(true);
        }
    }

    public void ShowUiPointer(SceneObject element, Vector2 offset) => _pointer.ShowPointerOver(element, offset);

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
