namespace Tumbleway.Game;

/// <summary>A second hero who peeks in from the side before lending a hand.</summary>
public sealed class HelpRoleAssist : Component
{
    public const int Nobody = -1;

    /// <summary>The one helper with a picture and a voice of her own; all others share the second.</summary>
    private const int PilotIndex = 4;

    private static readonly Look Pilot = new("UI_TeamHelp_Varnel_Image", "HeroAssistant5", new Vector2(273, 348));
    private static readonly Look Other = new("UI_TeamHelp_Tobold_Image", "HeroAssistant3", new Vector2(281, 328));

    public Image helpRoleImage = null!;
    public TweenPlayer HelpRoleAnimation = null!;

    private List<TweenPlayer>? HelpRoleAnimationList;
    private ClipPlayer? testanimation;
    private Action? whenArrived;

    public int recordHelpRoleIndex { get; private set; }

    /// <summary>Who was the first to help in this run.</summary>
    public int testcurGameFirstHelpRoleIndex { get; private set; } = Nobody;

    public int curGameHelpTimes { get; private set; }

    /// <summary>Draws who helps next.</summary>
    public int GetHelpRoleIndex() =>
        recordHelpRoleIndex = RoleManager.instance.GetRandomHelpRoleId(GameDataManager.getCurrentRoleId()) - RoleManager.FirstRoleId;

    /// <param name="callback">Gets the helper's index once the picture has slid in.</param>
    public void RandomHelpRole(Action<int>? callback)
    {
        var index = recordHelpRoleIndex;
        if (curGameHelpTimes++ == 0)
        {
            testcurGameFirstHelpRoleIndex = index;
        }

        var look = index == PilotIndex ? Pilot : Other;
        helpRoleImage.Layout.Size = look.Size;
        GameHelper.SetSpriteCustom(helpRoleImage, look.Sprite);
        MusicManager.instance.PlayAudioNew(look.Voice);
        whenArrived += () => callback?.Invoke(index);
        HelpRoleAnimation.PlayForward();

        // The children have motions of their own.
        HelpRoleAnimationList ??= [.. Owner.Children.Select(static child => child.Get<TweenPlayer>()).OfType<TweenPlayer>()];
        testanimation ??= Owner.GetInChildren<ClipPlayer>();
        HelpRoleAnimationList.ForEach(static motion => motion.PlayForward());
        testanimation?.Restart();
    }

    /// <summary>The end of the slide.</summary>
    public void OnHelperArrived()
    {
        HelpRoleAnimation.PlayBackwards();
        HelpRoleAnimationList?.ForEach(static motion => motion.PlayBackwards());
        (var waiting, whenArrived) = (whenArrived, null);
        waiting?.Invoke();
    }

    public void ResetHelpRoleData() => (testcurGameFirstHelpRoleIndex, curGameHelpTimes) = (Nobody, 0);

    private sealed record Look(string Sprite, string Voice, Vector2 Size);
}
