namespace Tumbleway.Game;

/// <summary>Plays as a sensible player does, run after run, and spends what it earns.</summary>
public sealed class Bot(BotSettings settings) : Autoplayer
{
    private const float MenuThinking = 4;

    /// <summary>Buttons in the order of liking.</summary>
    private static readonly string[] UsualAnswers = ["Continue", "OK", "Decline", "Go", "Relay/Panel/Close", "Start"];

    private readonly Steering steering = new(settings);
    private float nextPress;
    private bool hasGotUp;

    protected override void Decide()
    {
        if (AskedGesture() is null && Master.IsGameRun && PlayerControl.Instance is { } hero)
        {
            if (Clock.StepCount % 2 == 0 && steering.Decide(hero) is { } key)
            {
                Input.FeedKeyStroke(key);
            }
        }
        else if (Clock.RealTime >= nextPress)
        {
            nextPress = Clock.RealTime + MenuThinking * settings.ReactionTime;
            Answer();
        }
    }

    private static Key? AskedGesture() => TutorialManager.instance is not { IsTutorial: true, isEnableInput: true } tutorial
        ? null
        : tutorial.curGesture switch
        {
            Gesture.Left => Key.Left,
            Gesture.Right => Key.Right,
            Gesture.Up => Key.Up,
            Gesture.Down => Key.Down,
            _ => null,
        };

    private void Answer()
    {
        if (AskedGesture() is { } gesture)
        {
            Input.FeedKeyStroke(gesture);
        }
        else if (!GetUp() && !Shop() && !Array.Exists(UsualAnswers, TryPress))
        {
            Input.FeedKeyStroke(Key.Enter);
        }
    }

    /// <summary>Once a run it watches a video to get up again or to try another hero; it never pays for that.</summary>
    private bool GetUp()
    {
        hasGotUp &= UIMain.instance is not { IsLive: true };
        return !hasGotUp && (hasGotUp = TryPress("Video") || TryPress("Try"));
    }

    private bool Shop()
    {
        if (UIUniversalView.instance is { IsLive: true, isInsuffcientMoney: true })
        {
            return TryPress(UIUniversalView.isDiamond && Wish.HasDiamondVideoLeft ? "OK" : "Close");
        }
        if (UIRoleUpgrade.instance is not { IsLive: true } screen)
        {
            return UIMain.instance is { IsLive: true } hub
                && ((Wish.Next() is not null && TryPress("Upgrades")) || (!hub.Carousel.m_roleAttr.isGet() && TryPress("Next")));
        }
        return TryPress(Wish.Next() switch
        {
            null => "Back",
            var wish when wish.Hero != screen.m_roleAttr => "HeroCard/Next",
            { PowerUp: { } type } => $"{type}/Buy",
            _ => "Select",
        });
    }
}
