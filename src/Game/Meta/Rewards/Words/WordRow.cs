namespace Tumbleway.Game;

/// <summary>The word of the day as a row of blocks. Those of the letters that were found shine.</summary>
public sealed class WordRow : Component
{
    private const string Shine = "Lit";

    /// <summary>From one block to the next.</summary>
    public float m_nodeInterval = 50;

    /// <summary>The first is the template of the others.</summary>
    public List<SceneObject> m_listNode = [];

    private IReadOnlyList<string> letters = [];
    private List<bool> m_states = [];

    private static WordTaskManger Words => WordTaskManger.instance;

    /// <summary>Takes up what has been found so far.</summary>
    /// <returns>Whether there is a word at all.</returns>
    public bool InitCloneWord()
    {
        letters = Words.GetCurrentWordConfig()?.wordlist ?? [];
        m_states = Words.UnReleaseWordState(letters.Count);
        while (m_listNode.Count < letters.Count)
        {
            m_listNode.Add(m_listNode[0].Copy(m_listNode[0].Parent));
        }
        Owner.Layout().Width = m_nodeInterval * letters.Count;
        foreach (var (index, block) in m_listNode.Index())
        {
            block.Active = index < letters.Count;
            if (block.Active)
            {
                block.Layout().At = new(m_nodeInterval * ImageRow.FromMiddle(index, letters.Count), 0);
                block.GetInChildren<Label>()!.Text = letters[index];
                block.Child(Shine)!.Active = m_states[index];
            }
        }
        return letters.Count > 0;
    }

    /// <summary>Tells what the full word pays.</summary>
    /// <returns>Whether it pays anything.</returns>
    public static bool Promise(Label sign, [Names<LangVersionItem>] string format)
    {
        if (Words.GetCurrentWordConfig() is not { listItemReward: [var prize, ..] })
        {
            return false;
        }
        sign.Text = GameHelper.Format(format, prize.Count);
        sign.Icon = Sprite.Find(prize.spriteName);
        return true;
    }

    /// <summary>Fills the first open place for a letter, and remembers it.</summary>
    public void Light(string letter)
    {
        var found = Enumerable.Range(0, m_states.Count).FirstOrDefault(place => !m_states[place] && letters[place] == letter, -1);
        if (found >= 0)
        {
            m_states[found] = m_listNode[found].Child(Shine)!.Active = true;
            m_listNode[found].Get<Hop>()?.Play();
        }
        Words.UpdateTaskData(m_states);
    }
}
