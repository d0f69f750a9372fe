namespace Tumbleway.Game;

/// <summary>What is paid flies to the game and goes off in a flash.</summary>
public sealed class FlyDaiBi : Component
{
    private const float Seconds = 0.45f;

    public Image daibi_sprite = null!;
    public Confetti flashlight = null!;

    public void Fly(Sprite? picture, SceneObject from, SceneObject to)
    {
        daibi_sprite.Sprite = picture;
        Owner.Position = from.Position;
        Tweens.Move(Owner, to.Position, Seconds).Eased(Ease.InCubic).OnComplete(FlyAniEnd);
    }

    private void FlyAniEnd()
    {
        daibi_sprite.Owner.Active = false;
        flashlight.Play();
        Owner.Destroy(flashlight.Seconds);
    }
}
