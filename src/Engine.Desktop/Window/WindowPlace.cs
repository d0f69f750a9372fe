namespace Tumbleway.Engine.Desktop;

/// <summary>Where a window lies on the player's screens.</summary>
/// <param name="Area">Without the title bar; of a maximised window, the area that it goes back to.</param>
internal readonly record struct WindowPlace(PixelArea Area, bool IsMaximised = false)
{
    private const string Key = "WindowPlace";

    /// <summary>The shares of a screen that leave room for a title bar, a task bar and some of the desk.</summary>
    private const float UsableHeight = 0.88f;
    private const float UsableWidth = 0.94f;

    private const float WideShape = 16 / 9f;

    /// <summary>What <see cref="Save"/> kept, if anything.</summary>
    public static WindowPlace? Saved
    {
        get
        {
            var numbers = Settings.GetString(Key).Split(' ').Select(word => int.TryParse(word, out var number) ? number : 0).ToArray();
            return numbers is [var x, var y, > 0 and var width, > 0 and var height, var maximised]
                ? new(new(x, y, width, height), maximised != 0)
                : null;
        }
    }

    /// <summary>For a player who has never moved the window: as high as suits the screen, and wide or as narrow as the canvas.</summary>
    public static WindowPlace First(PixelArea screen, bool isWide)
    {
        var height = Math.Clamp((int)(screen.Height * UsableHeight), WindowSize.Smallest.Height, WindowSize.Portrait.Height);
        var width = isWide
            ? Math.Min(height * WideShape, screen.Width * UsableWidth)
            : (WindowSize.Portrait with { Height = height }).Picture.Width;
        return InMiddleOf(screen, new((int)width, height));
    }

    public static WindowPlace InMiddleOf(PixelArea screen, WindowSize size) => new(new(
        screen.X + Math.Max((screen.Width - size.Width) / 2, 0), screen.Y + Math.Max((screen.Height - size.Height) / 2, 0),
        size.Width, size.Height));

    /// <summary>The same place, or the middle of the first screen if the title bar would be out of reach or the window too large.</summary>
    public WindowPlace On(IReadOnlyList<PixelArea> screens)
    {
        var area = Area;
        var (middle, first) = (area.X + area.Width / 2, screens[0]);
        if (screens.Any(screen => screen.Has(middle, area.Y) && area.Width <= screen.Width && area.Height <= screen.Height))
        {
            return this;
        }

        var (width, height) = (
            Math.Min(area.Width, (int)(first.Width * UsableWidth)), Math.Min(area.Height, (int)(first.Height * UsableHeight)));
        return InMiddleOf(first, new(width, height)) with { IsMaximised = IsMaximised };
    }

    public void Save() => Settings.SetString(Key, $"{Area.X} {Area.Y} {Area.Width} {Area.Height} {(IsMaximised ? 1 : 0)}");
}
