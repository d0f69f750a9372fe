namespace Tumbleway.Game;

/// <summary>A spot of a plan at which an object of its own stands, loaded by name instead of lent.</summary>
public sealed class ObstacleSpecialConstant : Component
{
    public const string Folder = "Obstacle/Special/";

    /// <summary>Empty for a spot that is not decided yet.</summary>
    public string prefabName = "";

    private SceneObject? shown;

    public void Deserialize(ObstacleSpecialConstantData data)
    {
        Owner.Place(data);
        prefabName = data.prefabName ?? "";
    }

    public ObstacleSpecialConstantData Serialize() => Owner.WritePose(new ObstacleSpecialConstantData { prefabName = prefabName });

    public void Show()
    {
        if (prefabName == "")
        {
            return;
        }
        shown = Template.Load(Folder + prefabName)?.Copy(Owner.Position, Owner.Rotation, Owner);
        shown?.Active = true;
        if (shown is null)
        {
            Log.ErrorOnce($"The plan at {Owner.Path} names the template '{Folder}{prefabName}', which doesn't exist.");
        }
    }

    public void Clear()
    {
        shown?.DestroyNow();
        shown = null;
    }
}
