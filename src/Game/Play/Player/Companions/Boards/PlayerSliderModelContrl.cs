namespace Tumbleway.Game;

/// <summary>Carries the model of the hero's skateboard to the back, or under the feet.</summary>
public sealed class PlayerSliderModelContrl
{
    private const string ModelPath = "Players/SloderModel/Slide_";

    public SceneObject? SliderBackPar { get; private set; }
    public SceneObject? SliderFeetPar { get; private set; }
    public SceneObject? SliderTra { get; private set; }
    public PlayerSliderFX? SliderFX { get; private set; }

    private PlayerModelController? Hero => SliderFeetPar.OrNull()?.GetInParents<PlayerModelController>();

    public void InitPlayerSlideModel(int slideId, SceneObject? sliderBackPar, SceneObject? sliderFeetPar)
    {
        SliderTra.OrNull()?.Destroy();
        (SliderBackPar, SliderFeetPar) = (sliderBackPar, sliderFeetPar);
        SliderTra = sliderBackPar is null ? null : Template.Load(ModelPath + slideId)?.Copy(sliderBackPar);
        SliderTra?.SetLayerOfTree(sliderBackPar!.Layer);
        SliderFX = SliderTra?.Get<PlayerSliderFX>();
        HideSlide();
    }

    public void SetRect(bool isShow, SceneObject? par)
    {
        if (SliderTra.OrNull() is { } board && par.OrNull() is not null)
        {
            board.SetParent(par, keepWorldPose: false);
            board.ResetLocalPose();
            board.Active = isShow;
        }
        Hero?.ResetSliderOffset();
        Hero?.Owner.Get<WornGear>()?.MakeRoomOnBack();
    }

    public void ShowSlide(bool isBack)
    {
        SetRect(true, isBack ? SliderBackPar : SliderFeetPar);
        SliderFX.OrNull()?.ShowFX(!isBack);
        if (!isBack)
        {
            Hero?.StartSliderOffset();
        }
    }

    /// <summary>The hero leaps down, and the board stays behind on the road.</summary>
    public void StepOff(float share)
    {
        if (Hero is { } hero)
        {
            hero.ResetSliderOffset();
            SliderFX.OrNull()?.StayBehind(share, hero.UseSliderOffset.Y - hero.Owner.LocalPosition.Y);
        }
    }

    public void HideSlide()
    {
        SetRect(false, SliderBackPar);
        SliderFX.OrNull()?.ShowFX(false);
    }
}
