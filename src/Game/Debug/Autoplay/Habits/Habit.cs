namespace Tumbleway.Game;

/// <summary>
/// What a sensible player presses on one panel. The bot finds these classes by itself, so a new screen that takes more than
/// its main button teaches the bot by a file beside this one.
/// </summary>
public abstract class Habit(string panel)
{
    public static IReadOnlyList<Habit> All { get; } =
    [
        .. typeof(Habit).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Habit)) && !type.IsAbstract)
            .Select(type => (Habit)Activator.CreateInstance(type)!),
    ];

    /// <summary>The panel that must be on top.</summary>
    public string Panel => panel;

    /// <summary>A button's name; null leaves it to what the bot does everywhere.</summary>
    public abstract string? NextPress();
}
