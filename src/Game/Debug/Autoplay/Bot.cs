namespace Tumbleway.Game;

/// <summary>Plays as a sensible player does, run after run.</summary>
public sealed class Bot(BotSettings settings) : Autoplayer
{
    private const float MenuThinking = 4;

    private readonly Steering steering = new(settings);
    private float nextPress;

    protected override void Decide()
    {
        if (AskedGesture() is { } answer)
        {
            Unhurried(() => Input.FeedKeyStroke(answer));
        }
        else if (Master.IsGameRun && PlayerControl.Instance is { } hero)
        {
            if (Clock.StepCount % 2 == 0 && steering.Decide(hero) is { } key)
            {
                Input.FeedKeyStroke(key);
            }
        }
        else
        {
            Unhurried(() => Input.FeedKeyStroke(Key.Enter));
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

    private void Unhurried(Action press)
    {
        if (Clock.RealTime >= nextPress)
        {
            nextPress = Clock.RealTime + MenuThinking * settings.ReactionTime;
            press();
        }
    }
}
