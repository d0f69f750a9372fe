namespace Tumbleway.Game;

/// <summary>Lets a template's signals and animation events play a sound key.</summary>
public sealed class MusicHelper : Component
{
    [Names<SoundTable>] public string m_key = "";

    public void PlayMusic(int index = 0) => MusicManager.PlayOneShotUI(m_key, index: index);
}
