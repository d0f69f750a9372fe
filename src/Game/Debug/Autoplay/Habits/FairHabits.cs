namespace Tumbleway.Game;

/// <summary>Spins a few times a day, and then has had enough.</summary>
public sealed class SpinnerHabit() : Habit(LuckWheelUI.c_name)
{
    private const int SpinsADay = 5;

    private static bool CanSpin => UIManager.instance.GetPanel(LuckWheelUI.c_name)!.Require<LuckWheelUI>().niddleButton.Interactable;

    public override string NextPress() => DataController.instance.TodayLottertTimes < SpinsADay && CanSpin ? "Spin" : "Back";
}

/// <summary>Spends its tickets, and looks at what it has won.</summary>
public sealed class StarWheelHabit() : Habit(UIBigWheelMainPanel.Name)
{
    private static bool HasTicket => UIBigWheelManager.instance.Price(isFree: false).itemId == (int)ItemIDCustom.PhoneCredit;

    public override string? NextPress() => UIBigWheelMainPanel.SharedBigWheelMain()! switch
    {
        { m_BigWinPanel.BigWinPanelObj.Active: true } => "Take",
        { m_BigWheelHintPanel.HintPanelObj.Active: true } or { bigWheelState: not BigWheelState.Wheelstart } => null,
        { StartButtonObj.Owner.Active: true } when HasTicket => "Start",
        _ => "Back",
    };
}

/// <summary>Guesses for as long as it has tickets.</summary>
public sealed class CardsHabit() : Habit(UIGuessMainPanel.Name)
{
    private static bool HasTicket => ItemManager.instance.GetItem((int)ItemIDCustom.PhoneCredit).Count > 0;

    public override string? NextPress() => UIGuessMainPanel.SharedGuessTheSizeMain()! switch
    {
        { m_BigWinPanel.BigWinPanelObj.Active: true } => "Take",
        { m_AlertPanel.AlertPanelObj.Active: true } => HasTicket ? "GoOn" : "Leave",
        { guessState: GuessState.Choosed or GuessState.Refreshing } => null,
        _ when !HasTicket => "Back",
        { guessState: GuessState.ChooseStart } => "Start",
        _ => Chance.Happens(0.5f) ? "High/BigButton" : "Low/SmallButton",
    };
}
