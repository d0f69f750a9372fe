namespace Tumbleway.Engine;

public interface IClickHandler : IPointerHandler
{
    /// <summary>The pointer went down and up on the object, without a drag between.</summary>
    void PointerClicked(PointerEvent pointer);

    /// <summary>The press was meant for what lay there before: see <see cref="Readiness"/>.</summary>
    void PointerStrayed()
    {
    }
}
