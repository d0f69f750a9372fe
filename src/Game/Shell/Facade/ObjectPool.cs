namespace Tumbleway.Game;

/// <summary>The facade's way to the objects parked under the <see cref="UIBufferHelper"/>.</summary>
public static class ObjectPool
{
    extension(GameHelper)
    {
        public static UIBufferHelper s_bufferHelper => UIBufferHelper.instance;
        public static SceneObject getBufferTransform => UIBufferHelper.instance.Owner;

        /// <summary>
        /// An idle object of the key (without one, of <paramref name="obj"/>), else a new one from the factory or a copy.
        /// </summary>
        /// <param name="isUse">False leaves the pool alone.</param>
        public static SceneObject InstantiateObject(
            SceneObject obj, object? key = null, Callback_SceneNode_V? factory = null, bool isUse = true)
        {
            if (!isUse)
            {
                return factory?.Invoke() ?? obj.Copy();
            }
            var taken = UIBufferHelper.Take(key ?? obj) ?? factory?.Invoke() ?? obj.Copy();
            taken.Active = true;
            return taken;
        }

        public static void DestroyObject(SceneObject? obj, object key) => UIBufferHelper.instance.DestroyObject(obj, key);

        public static void DestroyObject(SceneObject? obj, object key, float duration) =>
            UIBufferHelper.instance.DestroyObject(obj, key, duration);

        public static List<SceneObject> getListPoor(object key) => UIBufferHelper.getListPoor(key);

        public static void ShowButtfer(bool isShow) => UIBufferHelper.instance.ShowChild(isShow);
    }
}
