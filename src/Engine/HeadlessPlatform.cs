namespace Tumbleway.Engine;

/// <summary>Steps the world as fast as it can, without picture or sound.</summary>
public sealed class HeadlessPlatform : IPlatform
{
    public void Run(Func<bool> step)
    {
        while (step())
        {
        }
    }

    public void Dispose()
    {
    }
}
