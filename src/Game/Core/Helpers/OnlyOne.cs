namespace Tumbleway.Game;

/// <summary>The base of a component of which there is only one, known for as long as it is there.</summary>
public abstract class OnlyOne<T> : Component where T : OnlyOne<T>
{
    public static T? instance { get; internal set; }

    protected override void Created() => instance = (T)this;

    protected override void Destroyed() => instance = instance == this ? null : instance;
}
