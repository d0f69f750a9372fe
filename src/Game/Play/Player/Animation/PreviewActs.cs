namespace Tumbleway.Game;

/// <summary>What a hero acts out on the preview's stage, which speaks in messages.</summary>
public sealed class PreviewActs : Component
{
    private PlayerModelController Hero => field ??= Owner.Require<PlayerModelController>();

    /// <summary>Waits for the take-off.</summary>
    public void PlayWingShowAni(int look) => Hero.Play("Waving");

    public void PlayChangeToPlane()
    {
        Hero.SetFlyBagShow(true);
        Hero.Play("TakeOff");
        Owner.GetInChildren<WingBeat>()?.IsSpread = true;
    }

    public void PlayChangeToPerson()
    {
        Hero.SetFlyBagShow(false);
        Hero.Play("Landing");
        Owner.GetInChildren<WingBeat>()?.IsSpread = false;
    }

    public void PlayUIAni(string state) => Hero.Play(state);

    public void SetAnimatorSpeed(float speed) => Hero.aniControl?.Speed = speed;

    /// <summary>The hero's clip calls this when the thrower throws.</summary>
    public void PreviewThrow() => PreviewSkill.instance?.PlayAnimation();
}
