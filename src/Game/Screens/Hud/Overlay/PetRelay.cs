namespace Tumbleway.Game;

/// <summary>The pet that runs along peeks in from the side. Nothing calls it.</summary>
public sealed class PetRelay : Component
{
    public TweenPlayer m_animatorPet = null!;
    public Image Face = null!;

    private CallBack_Void? m_callback;

    /// <param name="callback">Called once the pet is in the picture.</param>
    public void game_showPetRelay(CallBack_Void? callback)
    {
        m_callback = callback;
        GameHelper.SetSpriteCustom(Face, PetManager.instance.Chosen?.Iitem.spriteName);
        m_animatorPet.PlayForward();
    }

    /// <summary>The end of the slide.</summary>
    public void callback_petRelay()
    {
        m_animatorPet.PlayBackwards();
        (var waiting, m_callback) = (m_callback, null);
        waiting?.Invoke();
    }
}
