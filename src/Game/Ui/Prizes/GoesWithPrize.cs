namespace Tumbleway.Game;

/// <summary>A card that goes as the prize on it sets off. It is back when the prize has its picture again.</summary>
public sealed class GoesWithPrize : Component
{
    private const float Seconds = 0.3f;

    /// <summary>Nothing shows of it.</summary>
    private const float Gone = 0.01f;

    private Vector3? before;

    public void Leave()
    {
        before ??= Owner.LocalScale;
        Tweens.Scale(Owner, Gone, Seconds).Eased(Ease.InBack).InRealTime();
    }

    public void Return()
    {
        if (before is { } scale)
        {
            Tweens.Kill(Owner);
            (Owner.LocalScale, before) = (scale, null);
        }
    }
}
