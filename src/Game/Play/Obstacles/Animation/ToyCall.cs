namespace Tumbleway.Game;

/// <summary>A toy on the road rings, toots or quacks once as the hero comes near, unless toys were heard a moment ago.</summary>
public sealed class ToyCall : Component
{
    private const float RestOfAllToys = 2.5f;
    private const float RestOfOneKind = 12;

    [Names<SoundTable>] public string Key = "";

    /// <summary>How long before the hero arrives.</summary>
    public float SecondsAhead = 1.4f;

    private bool isDue;

    protected override void Activated() => isDue = true;

    protected override void Step()
    {
        if (!isDue || !Master.IsGameRun || !Owner.IsReachedWithin(SecondsAhead))
        {
            return;
        }

        isDue = false;
        if (PlayerControl.Instance?.character is { isFly: false, isFlyReward: false }
            && MusicManager.instance is { } music && !music.IsResting(nameof(ToyCall)) && !music.IsResting(Key))
        {
            MusicManager.PlayOneShotUI(Key);
            music.Rest(nameof(ToyCall), RestOfAllToys);
            music.Rest(Key, RestOfOneKind);
        }
    }
}
