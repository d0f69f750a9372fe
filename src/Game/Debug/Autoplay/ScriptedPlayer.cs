namespace Tumbleway.Game;

/// <summary>
/// Plays a text with one command a line, or parted by semicolons:
/// <c>wait 1.5</c>, <c>key Left</c>, <c>swipe Up</c>, <c>tap 360 200</c>, <c>drag 100 600 600 600</c> (from the bottom left),
/// <c>dev item 2 5000</c> (a developer's command), <c>at 150</c> (the hero has run so many metres),
/// <c>bot 60</c> (the bot goes on for that many seconds), <c>press Start</c> (as soon as a button of that name or path ending can be
/// pressed) and <c>until GameRunPanel</c> (an object is there).
/// </summary>
public sealed class ScriptedPlayer : Autoplayer
{
    /// <summary>Seconds after which waiting for a button or an object counts as a failure.</summary>
    private const float Patience = 120;

    private const float SwipeLength = 180;

    private readonly Queue<(string Text, Func<bool> TryRun)> commands;
    private float commandStart = Clock.RealTime;

    /// <exception cref="FormatException">A line is no command.</exception>
    public ScriptedPlayer(string script) => commands = new(script
        .Split(['\n', ';'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        .Where(line => !line.StartsWith('#'))
        .Select(line => (line, Read(line))));

    private float Waited => Clock.RealTime - commandStart;

    protected override void Decide()
    {
        if (!commands.TryPeek(out var command))
        {
            IsDone = true;
        }
        else if (command.TryRun())
        {
            commands.Dequeue();
            commandStart = Clock.RealTime;
        }
        else if (Waited > Patience && !command.Text.StartsWith("wait") && !command.Text.StartsWith("bot"))
        {
            var buttons = string.Join(", ", PointerRouter.Pressable().Select(button => button.Owner.Name));
            Log.Error($"The script is stuck at '{command.Text}'. What can be pressed: {buttons}.");
            World.Quit();
        }
    }

    private static Func<bool> AtOnce<T>(T argument, Action<T> action) => () =>
    {
        action(argument);
        return true;
    };

    private static Vector2 Point(string x, string y) => TextValues.Parse<Vector2>($"{x} {y}");

    private bool LetPlay(Bot bot, float seconds)
    {
        bot.Step();
        return Waited >= seconds;
    }

    private Func<bool> Read(string line) => TextValues.Words(line) switch
    {
        ["wait", var text] when TextValues.Parse<float>(text) is var seconds => () => Waited >= seconds - Clock.StepLength / 2,
        ["key", var text] when TextValues.Parse<Key>(text) is var key => () => TryType(key),
        ["swipe", var direction] => AtOnce(TextValues.Parse<Key>(direction), Swipe),
        ["tap", var x, var y] => AtOnce(Point(x, y), Tap),
        ["drag", var x, var y, var toX, var toY] => AtOnce((From: Point(x, y), To: Point(toX, toY)), way => Drag(way.From, way.To)),
        ["bot", var text] when TextValues.Parse<float>(text) is var seconds && new Bot(new()) is var bot => () => LetPlay(bot, seconds),
        ["dev", .. var command] => AtOnce(string.Join(' ', command), static text => Log.Info(DeveloperCommands.Run(text))),
        ["at", var text] when TextValues.Parse<float>(text) is var metres => () => Master.IsGameRun && DynamicData.RunDistance >= metres,
        ["press", var name] => () => TryPress(name),
        ["until", var name] => () => (World.Find(name) ?? World.Find(name + SceneObject.CopySuffix)) is not null,
        _ => throw new FormatException($"'{line}' is no command"),
    };

    private static bool TryType(Key key)
    {
        // Like somebody who has seen the new panel; but whoever fell in the middle of a game still plays on.
        var isHeard = Readiness.Hears(key) || key is not (Key.Enter or Key.Escape or Key.Tab);
        if (isHeard)
        {
            Input.FeedKeyStroke(key);
        }
        return isHeard;
    }

    private void Swipe(Key direction)
    {
        var middle = Device.ScreenSize / 2;
        Drag(middle, middle + SwipeLength * direction switch
        {
            Key.Left => -Vector2.UnitX,
            Key.Right => Vector2.UnitX,
            Key.Up => Vector2.UnitY,
            _ => -Vector2.UnitY,
        });
    }
}
