namespace Tumbleway.App;

/// <summary>A folder for player data that is gone when the program ends.</summary>
public sealed class ThrowAwayFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("tumbleway-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
