namespace Tumbleway.Game;

/// <summary>A hero who acts out one clip inside a panel. Each model is loaded once and kept.</summary>
public sealed class HeroPicture : Component
{
    /// <summary>Paths in the order of the heroes' ids.</summary>
    public List<string> Models = [];

    public ClipSet[] Clips = [];
    public string Clip = "Idle";

    private readonly Dictionary<int, SceneObject> playerModelCache = [];

    /// <summary>The model that is shown.</summary>
    public SceneObject? Shown { get; private set; }

    public void Show(int roleItemId)
    {
        Shown?.Active = false;
        if (!playerModelCache.TryGetValue(roleItemId, out var model))
        {
            var path = Models[roleItemId - RoleManager.FirstRoleId];
            model = playerModelCache[roleItemId] = Model.Create(path, Owner.Require<ModelView>().Stage)!;
            model.Add<ClipPlayer>(player => (player.Clips, player.DefaultClip, player.Wrap) = (Clips, Clip, WrapMode.Loop));
        }
        Shown = model;
        model.Active = true;
        model.Require<ClipPlayer>().Restart();
    }
}
