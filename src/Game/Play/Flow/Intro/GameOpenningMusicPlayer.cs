namespace Tumbleway.Game;

/// <summary>Answers the events of an intro's clips with music and effects.</summary>
public sealed class GameOpenningMusicPlayer : Component
{
    /// <param name="index">0 to 15, in the sound group of the intros.</param>
    public void PlayOpenning(int index) => MusicManager.instance?.PlayOpenning(index);

    public void PlayEffect(int effectId)
    {
        if (Owner.GetInParents<GameBossFight>()?.bossEffect.ElementAtOrDefault(effectId) is { } effect)
        {
            effect.Active = true;
            CharacterControl.PlayEffect(effect);
            effect.GetAllInChildren<Animated>().ForEach(animated => animated.Rebind());
        }
    }
}
