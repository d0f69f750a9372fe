namespace Tumbleway.Game;

/// <summary>The word of the day over a run. Its row comes up at the start and whenever a letter is found.</summary>
public sealed class GameRunWordUI : Component, IPreviewed
{
    /// <summary>Seconds that the row stays, and that the cheer for a full word does.</summary>
    public float timeWait = 2.5f;

    /// <summary>At the start of a run there is more to read.</summary>
    public float SecondsAtStart = 4;

    public float timeMissionWait = 3;
    public WordRow Row = null!;
    public SceneObject Cheer = null!;

    /// <summary>Says what the letters are for.</summary>
    public Label Promise = null!;

    /// <summary>Whether there is something to read below the letters.</summary>
    public bool IsTelling => Cheer.Active || Promise.Owner.Active;

    private static WordTaskManger Words => WordTaskManger.instance;

    /// <summary>Shows which letters are still to be found.</summary>
    public void InitCloneWord()
    {
        Cheer.Active = false;
        if (Row.InitCloneWord() && !Words.IsComplete())
        {
            Promise.Owner.Active = Tell();
            this.RestartRoutine(ComeUp(SecondsAtStart));
        }
    }

    /// <summary>The hero has picked up a letter.</summary>
    public void SetWord(string word)
    {
        if (Words.IsComplete())
        {
            return;
        }
        Promise.Owner.Active = false;
        Row.Light(word);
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

    void IPreviewed.Preview() => Row.Owner.Active = Promise.Owner.Active = Row.InitCloneWord() && Tell();

    protected override void Deactivated() => Leave();

    private bool Tell() => WordRow.Promise(Promise, "WordPays");

    private IEnumerator<Wait> ComeUp(float seconds)
    {
        Row.Owner.Active = true;
        yield return Wait.Seconds(seconds);
        Leave();
    }

    private void Leave() => Row.Owner.Active = Cheer.Active = Promise.Owner.Active = false;
}
