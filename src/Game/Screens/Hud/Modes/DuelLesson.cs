namespace Tumbleway.Game;

/// <summary>After a lost duel: what was over the opponent's head when the player had no answer, and the button that is one.</summary>
public sealed class DuelLesson : Component
{
    public Image Opponent = null!;
    public Image Thrown = null!;

    // One for each skill, in their order.
    public List<SceneObject> Signs = [];
    public List<SceneObject> Answers = [];
    [Names<LangVersionItem>] public List<string> Rules = [];

    public Label Rule = null!;

    protected override void Activated()
    {
        var (opponent, answer, thrown) = GameRunTurnBased.Lesson;
        Opponent.Sprite = opponent ?? Opponent.Sprite;
        Thrown.Sprite = thrown ?? Thrown.Sprite;
        Rule.Text = Rules[answer];
        for (var skill = 0; skill < Answers.Count; skill++)
        {
            Signs[skill].Active = Answers[skill].Active = skill == answer;
        }
    }
}
