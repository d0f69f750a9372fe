namespace Tumbleway.Game;

/// <summary>A panel of which there is only one, which its class knows from the first time that it was shown.</summary>
public abstract class Panel<T> : AutoFitLanguage where T : Panel<T>
{
    public static T? instance { get; private set; }

    protected override void Created()
    {
        base.Created();
        instance = (T)this;
    }
}
