namespace Tumbleway.Game;

/// <summary>Who keeps a stall of the night fair: stands behind the counter, watches, and is glad or sorry with the player.</summary>
public sealed class StallHost : Component
{
    private const string AtRest = "NoWeapon_Stand";

    private static readonly string[] Jokes = ["Wave", "Wacky", "Funny"];

    /// <summary>The hero's item.</summary>
    public int Hero;

    /// <summary>The hero's chirps, as the carousel counts them from 0.</summary>
    public int Voice;

    private PlayerModelController? model;

    private ModelView View => field ??= Owner.Require<ModelView>();

    /// <summary>Acts something out and then goes on watching.</summary>
    public void Act(string state, float seconds)
    {
        model?.Play(state);
        this.RestartRoutine(RestAfter(seconds));
    }

    public void BeGlad() => Act("Cheer", 2.2f);

    public void BeSorry() => Act("Sigh", 2);

    public void Greet() => Act("Wave", 2);

    /// <summary>A tap on the host.</summary>
    public void OnTap()
    {
        Act(Jokes[Random.Shared.Next(Jokes.Length)], 3);
        MusicManager.PlayVoice("laught", Voice, isClear: true);
    }

    protected override void Activated()
    {
        View.Clear();
        if (GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.Role1)?.loadModle(Hero).modelObj is { } hero)
        {
            hero.SetParent(View.Stage, keepWorldPose: false);
            hero.ResetLocalPose();
            hero.SetLayerOfTree(View.Stage.Layer);
            model = hero.GetInChildren<PlayerModelController>();
            Greet();
        }
    }

    protected override void Deactivated()
    {
        View.Clear();
        model = null;
    }

    private IEnumerator<Wait> RestAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        model?.Play(AtRest);
    }
}
