namespace Tumbleway.Game;

/// <summary>Stand-in: a runner's skateboard. There are no boards yet, so no runner carries one.</summary>
public sealed class PlayerSliderControl : Component
{
    public static bool IsThere => false;

    public void Init(int slideId, SceneObject? slideBackPar, SceneObject? slideFeetPar) { }

    public void UpdateSliderTime() { }

    public void ExitSliderModel() { }

    public void AddHittedEffectParticle() { }

    public void PlayerSlideDownEndEvent() { }

    public void AddEnergy(int amount) { }

    public bool CanChangCoinToSliderEnergy(int coinCount) => false;

    public void DealWithSliderModelToFly() { }

    public void DealWithSliderModelToFlyEnd() { }
}
