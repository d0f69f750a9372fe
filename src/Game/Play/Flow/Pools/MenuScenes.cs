namespace Tumbleway.Game;

/// <summary>The 3D scenes behind the menus, which live beside the road. One without a template stays away.</summary>
public sealed class MenuScenes
{
    public SceneObject? assignmentScene { get; private set; }
    public SceneObject? TaskProgressSc { get; private set; }
    public SceneObject? GameOverResultSc { get; private set; }

    /// <summary>A mission level only makes it for a record.</summary>
    public SceneObject? highScoreScene => field ??= GameHelper.isFromLoading ? Place("Scene/HighScoreScene", active: false) : null;

    public SceneObject? ActivityHeroView { get; private set; }
    public SceneObject? ActivityPetView { get; private set; }

    public void Create(Action startGame)
    {
        Place("Scene/CoverScene", active: true);
        CoverScene.instance?.RegisterStartGameCallback(startGame);
        Place("Scene/SelectScene", active: true);
        if (GameHelper.isFromLoading)
        {
            assignmentScene = Place("Scene/AssignmentScene", active: false);
            TaskProgressSc = Place("Scene/TaskProgress", active: false);
            GameOverResultSc = Place("Scene/GameOverResult", active: false);
            _ = highScoreScene; // in the middle of a game it would take a moment
            ActivityHeroView = Place("UI/ActivityModelShow", active: true);
            ActivityHeroView?.Position = new Vector3(1000);
            ActivityPetView = Place("UI/ActivityPetShow", active: true);
            ActivityPetView?.Position = new Vector3(1500);
        }
    }

    private static SceneObject? Place(string path, bool active)
    {
        var scene = Template.Load(path)?.Copy(prepare: copy => copy.Name = copy.TemplateName);
        scene?.Active = active;
        return scene;
    }
}
