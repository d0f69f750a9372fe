namespace Tumbleway.Game;

/// <summary>A panel that fills itself with an example when it is opened alone, to be looked at or checked.</summary>
public interface IPreviewed
{
    void Preview();
}
