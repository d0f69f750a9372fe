using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>Hands what happened in the window to <see cref="Input"/>. Touch screens report their first finger as the mouse.</summary>
internal sealed class WindowInput
{
    private static readonly Dictionary<KeyboardKey, Key> Keys = MapKeys();

    private readonly HashSet<KeyboardKey> held = [];

    public void Feed()
    {
        FeedKeys();
        FeedPointer();
        for (int typed; (typed = Raylib.GetCharPressed()) != 0;)
        {
            Input.FeedText(char.ConvertFromUtf32(typed));
        }
    }

    private static Dictionary<KeyboardKey, Key> MapKeys()
    {
        Dictionary<KeyboardKey, Key> keys = new() { [KeyboardKey.KpEnter] = Key.Enter };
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

    private void FeedPointer()
    {
        var position = new WindowSize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()).ToScreen(Raylib.GetMousePosition());
        Input.FeedPointer(position, Raylib.IsMouseButtonDown(MouseButton.Left));
        Input.FeedWheel(Raylib.GetMouseWheelMove());
    }
}
