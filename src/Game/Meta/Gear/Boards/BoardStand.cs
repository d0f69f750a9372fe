namespace Tumbleway.Game;

/// <summary>Shows a skateboard in the <see cref="ModelView"/> beside it. The model of each board is made once.</summary>
public sealed class BoardStand : Component
{
    /// <summary>Nose up, with the deck to the player.</summary>
    private static readonly Vector3 Pose = new(-62, 180, 14);

    private readonly Dictionary<int, SceneObject> models = [];

    private ModelView View => field ??= Owner.Require<ModelView>();

    public void Show(SkateBoardUIData board)
    {
        foreach (var model in models.Values)
        {
            model.Active = false;
        }
        if (!models.TryGetValue(board.Id, out var shown))
        {
            models[board.Id] = shown = new SceneObject(board.Model);
            Model.Create($"Models/Gear/{board.Model}")?.SetParent(shown, keepWorldPose: false);
        }
        shown.Active = true;
        shown.LocalEuler = Pose;
        View.Show(shown);
        View.Stage.SetLayerOfTree(Layer.UI);
    }

    protected override void Deactivated()
    {
        models.Clear();
        View.Clear();
    }
}
