namespace Tumbleway.Game;

/// <summary>The letters of the word of the day. The row comes up at the start of a run and whenever a letter is found.</summary>
public sealed class GameRunWordUI : Component, IPreviewed
{
    /// <summary>Seconds that the row stays, and that the cheer for a full word does.</summary>
    public float timeWait = 2.5f;

    public float timeMissionWait = 3;
    public float m_nodeInterval = 50;
    public Colour normal;
    public Colour highlight;

    /// <summary>The first is the template of the others.</summary>
    public List<Label> m_listNode = [];

    public SceneObject Row = null!;
    public SceneObject Cheer = null!;

    private List<bool> m_states = [];

    private static WordTaskManger Words => WordTaskManger.instance;

    /// <summary>Shows which letters are still to be found.</summary>
    public void InitCloneWord()
    {
        var letters = Words.GetCurrentWordConfig()?.wordlist ?? [];
        m_states = Words.UnReleaseWordState(letters.Count);
        while (m_listNode.Count < letters.Count)
        {
            m_listNode.Add(m_listNode[0].Owner.Copy(m_listNode[0].Owner.Parent).Require<Label>());
        }
        foreach (var (index, node) in m_listNode.Index())
        {
            node.Owner.Active = index < letters.Count;
            if (index < letters.Count)
            {
                node.Owner.Layout().At = new(m_nodeInterval * ImageRow.FromMiddle(index, letters.Count), 0);
                node.Text = letters[index];
                node.Colour = m_states[index] ? highlight : normal;
            }
        }
        Cheer.Active = false;
        if (letters.Count > 0 && !Words.IsComplete())
        {
            this.RestartRoutine(ComeUp(timeWait));
        }
    }

    /// <summary>The hero has picked up a letter: the first open place for it is filled.</summary>
    public void SetWord(string word)
    {
        if (Words.IsComplete())
        {
            return;
        }
        var found = Enumerable.Range(0, m_states.Count).FirstOrDefault(place => !m_states[place] && m_listNode[place].Text == word, -1);
        if (found >= 0)
        {
            m_states[found] = true;
            m_listNode[found].Colour = highlight;
            m_listNode[found].Owner.Get<Hop>()?.Play();
        }
        Words.UpdateTaskData(m_states);
        if (Words.IsComplete())
        {
            MissionSucess();
        }
        else
        {
            this.RestartRoutine(ComeUp(timeWait));
        }
    }

    public void MissionSucess()
    {
        Cheer.Active = true;
        MusicManager.PlayOneShotUI("newBest");
        this.RestartRoutine(ComeUp(timeMissionWait));
    }

    void IPreviewed.Preview() => Row.Active = true;

    protected override void Deactivated() => Row.Active = Cheer.Active = false;

    private IEnumerator<Wait> ComeUp(float seconds)
    {
        Row.Active = true;
        yield return Wait.Seconds(seconds);
        Row.Active = Cheer.Active = false;
    }
}
