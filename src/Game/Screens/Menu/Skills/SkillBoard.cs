namespace Tumbleway.Game;

/// <summary>The controls that all skill panels share.</summary>
public sealed class SkillBoard : Component
{
    public PreviewHelper Stage = null!;
    public Label Name = null!;

    /// <summary>Whose skill it is.</summary>
    public Label Bearer = null!;

    public Label About = null!;
    public UIPropertyBenefits Benefits = null!;
    public ButtonPayConfig Buy = null!;
    public ButtonPayConfig Quick = null!;
    public Confetti Celebration = null!;
}
