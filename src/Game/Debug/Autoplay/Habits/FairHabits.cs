namespace Tumbleway.Game;

/// <summary>Spins a few times a day, and then has had enough.</summary>
public sealed class SpinnerHabit() : Habit(LuckWheelUI.c_name)
{
    private const int SpinsADay = 5;

    private static bool CanSpin => UIManager.instance.GetPanel(LuckWheelUI.c_name)!.Require<LuckWheelUI>().niddleButton.Interactable;

    public override string NextPress() => DataController.instance.TodayLottertTimes < SpinsADay && CanSpin ? "Spin" : "Back";
}

/// <summary>Only looks at the wheel.</summary>
public sealed class StarWheelHabit() : Habit(UIBigWheelMainPanel.Name)
{
    public override string? NextPress() => UIBigWheelMainPanel.SharedBigWheelMain()!.m_BigWheelHintPanel.HintPanelObj.Active ? null : "Back";
}

/// <summary>Only looks at the cards.</summary>
public sealed class CardsHabit() : Habit(UIGuessMainPanel.Name)
{
    public override string NextPress() => UIGuessMainPanel.SharedGuessTheSizeMain()!.m_AlertPanel.AlertPanelObj.Active ? "Leave" : "Back";
}
