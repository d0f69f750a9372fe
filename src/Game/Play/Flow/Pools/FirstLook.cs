namespace Tumbleway.Game;

/// <summary>
/// How a copy looked when the pools had just made it. Whatever a life on the road does to its parts (moved, shrunk, hidden, left in
/// the last pose of a clip), the next one begins like the first.
/// </summary>
public sealed class FirstLook : Component
{
    private Part[] parts = [];

    /// <summary>It never steps, so it is off and costs nothing.</summary>
    public static void Remember(SceneObject copy) => copy.Add<FirstLook>(static look => look.IsOn = false).parts =
        [.. copy.Tree().Select(static part => new Part(part))];

    /// <summary>For a copy that is inactive. Where it stands is its taker's affair.</summary>
    public void Restore()
    {
        Owner.LocalScale = parts[0].Scale;
        foreach (ref readonly var part in parts.AsSpan(1))
        {
            part.Restore();
        }
    }

    private readonly struct Part(SceneObject node)
    {
        private readonly SceneObject? parent = node.Parent;
        private readonly Vector3 position = node.LocalPosition;
        private readonly Quaternion rotation = node.LocalRotation;
        private readonly bool isActive = node.Active;

        /// <summary>A tween knows where its object rests, and begins there each time.</summary>
        private readonly bool hasTween = node.Get<TweenPlayer>() is not null;

        public Vector3 Scale { get; } = node.LocalScale;

        public void Restore()
        {
            // One that was taken off belongs to whoever has it now.
            if (!node.Exists || node.Parent != parent)
            {
                return;
            }
            node.Active = isActive;
            if (!hasTween && (node.LocalPosition != position || node.LocalRotation != rotation || node.LocalScale != Scale))
            {
                node.SetLocalPose(position, rotation, Scale);
            }
        }
    }
}
