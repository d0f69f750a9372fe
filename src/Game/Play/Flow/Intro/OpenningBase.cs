namespace Tumbleway.Game;

/// <summary>A staged intro. Each kind writes its sequence and calls <see cref="Finish"/> when the run may begin.</summary>
public abstract class OpenningBase : Component
{
    public Camera? cam;

    /// <summary>Moves the camera and the stage; its default clip is the intro.</summary>
    public ClipPlayer? anim;

    private Action? onOpenningFinished;

    protected static PlayerControl Hero => PlayerControl.Instance!;
    protected static AnimatorControl? HeroAnimation => Hero.characterModelCtrl?.aniControl;
    protected static StateInfo HeroState => HeroAnimation?.animator?.State ?? StateInfo.None;

    protected float ClipLength => anim?[anim.DefaultClip]?.Length ?? 0;

    public void StartCG(Action finished)
    {
        Hero.characterModelCtrl?.SetPlayerModelNormalScale();
        onOpenningFinished = finished;
        this.RestartRoutine(_InnerStartCG());
    }

    /// <summary>Waits for the hero's animation, but not for ever: a hero without that state must still get to run.</summary>
    protected static Wait UntilHero(Func<StateInfo, bool> condition) => Wait.Until(() => condition(HeroState), Answer.Patience);

    protected static void TakeOverFromChaseCamera()
    {
        CameraFollow.Instance?.cam.IsOn = false;
        Hero.shipsContrl.hideShadow();
    }

    /// <summary>Builds the roads that are marked below an object, for the intro's camera only.</summary>
    internal static void BuildStageRoads(SceneObject? road)
    {
        var markers = road?.GetAllInChildren<SegmentGeneratorEditorBehavior>(includeInactive: true) ?? [];
        foreach (var (index, marker) in markers.Index())
        {
            if (marker.segmentGenerator is { } segment)
            {
                var model = marker.ReplaceBy(RoadModelConfig.ModelName + (index + 1), marker.Owner.Parent);
                RoadModelConfig.CreateChunkFromSegmentGenerators(segment, model, model);
                model.SetLayerOfTree(Layer.Openning);
            }
        }
    }

    protected abstract IEnumerator<Wait> _InnerStartCG();

    protected void SeeHero(bool isSeen) => cam?.Layers = isSeen ? cam.Layers | Layer.Player : cam.Layers.Without(Layer.Player);

    /// <param name="unseen">What nobody should see before the run begins.</param>
    protected IEnumerator<Wait> FinishBehindFlash(Action? unseen = null)
    {
        if (GameHelper.isFromLoading)
        {
            yield return Answer.To(UIGameRunWhite.Show);
        }
        unseen?.Invoke();
        Finish();
    }

    protected void Finish()
    {
        if (onOpenningFinished is not { } finished)
        {
            return;
        }
        onOpenningFinished = null;
        Hero.characterModelCtrl?.ResetPlayerModelScale();
        finished();
        Hero.characterModelCtrl?.ShowPoliceLightEffect(true);
    }
}
