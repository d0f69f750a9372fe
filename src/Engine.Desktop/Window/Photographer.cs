namespace Tumbleway.Engine.Desktop;

/// <summary>Steps the world as fast as it can and draws only for pictures: one at the end, or a numbered series.</summary>
public sealed class Photographer : IPlatform
{
    private readonly GameWindow window = new();
    private readonly string file;
    private readonly WindowSize size;

    public Photographer(string file, WindowSize? size, QualityLevel? quality)
    {
        this.file = file;
        this.size = size ?? WindowSize.Portrait;
        Device.SightWidth = this.size.SightWidth;
        Quality.Level = quality ?? QualityLevel.High;
    }

    /// <summary>Seconds between the pictures of a series.</summary>
    public float? Every { get; init; }

    /// <summary>The time of the first picture of a series; 0 means after the first interval.</summary>
    public float From { get; init; }

    public void Run(Func<bool> step)
    {
        var taken = 0;
        for (var goesOn = true; goesOn;)
        {
            goesOn = step();
            if (Every is { } interval && Clock.RealTime + Clock.StepLength / 2 >= (From > 0 ? From : interval) + taken * interval)
            {
                Take($"{Path.ChangeExtension(file, null)}-{++taken:000}.png");
            }
        }

        if (taken == 0)
        {
            Take(file);
        }
    }

    /// <summary>Writes a picture of this moment.</summary>
    public void Take(string pictureFile)
    {
        try
        {
            File.WriteAllBytes(pictureFile, window.TakePicture(size).ToPng());
            Log.Info($"{pictureFile}: {window.LastCost}");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture can't be written: {failure.Message}");
        }
    }

    public void Dispose() => window.Dispose();
}
