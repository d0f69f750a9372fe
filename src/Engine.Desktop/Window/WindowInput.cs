using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>Hands what happened in the window to <see cref="Input"/>. A finger on the screen counts as the mouse.</summary>
internal sealed class WindowInput
{
    private static readonly Dictionary<KeyboardKey, Key> Keys = MapKeys();

    private readonly HashSet<KeyboardKey> held = [];
    private (Vector2 Position, bool IsDown) pointer;

    /// <summary>Collects the window's events.</summary>
    public void Feed()
    {
        var press = WaitingPress.Find();
        Raylib.PollInputEvents();
        FeedKeys();
        FeedPointer(press);
        for (int typed; (typed = Raylib.GetCharPressed()) != 0;)
        {
            Input.FeedText(char.ConvertFromUtf32(typed));
        }
    }

    private static Dictionary<KeyboardKey, Key> MapKeys()
    {
        var keys = new Dictionary<KeyboardKey, Key> { [KeyboardKey.KpEnter] = Key.Enter };
        foreach (var key in Enum.GetValues<Key>())
        {
            var isDigit = key is >= Key.Digit0 and <= Key.Digit9;
            keys[isDigit ? KeyboardKey.Zero + (key - Key.Digit0) : Enum.Parse<KeyboardKey>(key.ToString())] = key;
        }

        return keys;
    }

    /// <summary>Presses come from the window's queue, which also has those that were over before the frame was.</summary>
    private void FeedKeys()
    {
        for (KeyboardKey pressed; (pressed = (KeyboardKey)Raylib.GetKeyPressed()) != KeyboardKey.Null;)
        {
            if (Keys.TryGetValue(pressed, out var key))
            {
                if (!held.Add(pressed))
                {
                    Input.FeedKey(key, isDown: false);
                }

                Input.FeedKey(key, isDown: true);
            }
        }

        foreach (var key in held)
        {
            if (!Raylib.IsKeyDown(key))
            {
                held.Remove(key);
                Input.FeedKey(Keys[key], isDown: false);
            }
        }
    }

    /// <summary>Only changes are fed, so that a mouse at rest doesn't get in the way of a script's drags.</summary>
    private void FeedPointer(Vector2? press)
    {
        var window = new WindowSize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        if (press is { } start)
        {
            MovePointer(pointer.Position, isDown: false);
            MovePointer(window.ToScreen(start), isDown: true);
        }
        MovePointer(window.ToScreen(Raylib.GetMousePosition()), Raylib.IsMouseButtonDown(MouseButton.Left));
        Input.FeedWheel(Raylib.GetMouseWheelMove());
    }

    private void MovePointer(Vector2 position, bool isDown)
    {
        if (pointer != (position, isDown))
        {
            pointer = (position, isDown);
            Input.FeedPointer(position, isDown);
        }
    }
}
