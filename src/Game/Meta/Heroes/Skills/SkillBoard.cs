namespace Tumbleway.Game;

/// <summary>The controls that all skill panels share.</summary>
public sealed class SkillBoard : Component
{
    public PreviewHelper Stage = null!;

    /// <summary>Stands in the stage's place where there is nothing to act out.</summary>
    public UIModelHelper Model = null!;

    public Label Name = null!;

    /// <summary>The badge of the form that is offered.</summary>
    public GradeBadge Grade = null!;

    /// <summary>Whose skill it is.</summary>
    public Label Bearer = null!;

    public Label About = null!;
    public UIPropertyBenefits Benefits = null!;
    public ButtonPayConfig Buy = null!;
    public ButtonPayConfig Quick = null!;
    public Confetti Celebration = null!;

    /// <summary>A no while something is for sale.</summary>
    public Button Leave = null!;

    public PreviewHelper OpenStage()
    {
        (Stage.Owner.Active, Model.Owner.Active) = (true, false);
        return Stage;
    }

    /// <summary>Tells of a thing by itself, which has no bearer.</summary>
    public void Describe(Item item, int stage)
    {
        (Name.Text, About.Text) = (item.NameIn(stage), item.AboutIn(stage));
        Bearer.Owner.Parent!.Active = false;
    }

    public void ShowModel(Item item, int stage)
    {
        (Stage.Owner.Active, Model.Owner.Active) = (false, true);
        Model.init(item, rebornCount: stage);
    }
}
