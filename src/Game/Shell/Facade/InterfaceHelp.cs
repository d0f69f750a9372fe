namespace Tumbleway.Game;

/// <summary>The facade's small services for panels: sprites, sizes, swipes and the object tree.</summary>
public static class InterfaceHelp
{
    extension(GameHelper)
    {
        public static Canvas UICanvas => UIManager.instance.Owner.Require<Canvas>();

        /// <summary>The size of the interface.</summary>
        public static Vector2 s_rect => Canvas.Size;

        /// <summary>Without a name the image is switched off. A missing image is skipped.</summary>
        public static void SetSpriteCustom(Image? image, string? spriteName) =>
            GameHelper.SetSpriteCustom(image, string.IsNullOrEmpty(spriteName) || image is null ? null : ImageUtil.GetSprite(spriteName));

        public static void SetSpriteCustom(Image? image, Sprite? sprite)
        {
            image?.IsOn = sprite is not null;
            image?.Sprite = sprite;
        }

        /// <summary>The thing as it looks in its present form.</summary>
        public static void SetSpriteCustom(Image? image, IPayData data) =>
            GameHelper.SetSpriteCustom(image, data.Iitem.PictureIn(GameHelper.getRebornCount(data)));

        public static void SetSpriteCustom(Button button, string? spriteName) => GameHelper.SetSpriteCustom(button.Face, spriteName);

        public static void SetSpriteCustom(Button button, Sprite? sprite) => GameHelper.SetSpriteCustom(button.Face, sprite);

        /// <summary>Fits an image into a box, keeping its sprite's proportions.</summary>
        public static void setScaleBySize(Image image, Vector2 box)
        {
            if (image.Sprite is not null)
            {
                image.Layout.Size = Rect.Around(Vector2.Zero, box).Fitting(image.PreferredSize).Size;
            }
        }

        public static void addTouchListener(SceneObject panel, CallBack_Void? callbackLeft, CallBack_Void? callbackRight) =>
            panel.GetOrAdd<TouchListener>().mOnSliderListener += toRight => (toRight ? callbackRight : callbackLeft)?.Invoke();

        public static void addTouchListener(Component panel, CallBack_Void? callbackLeft, CallBack_Void? callbackRight) =>
            GameHelper.addTouchListener(panel.Owner, callbackLeft, callbackRight);

        /// <summary>Live, and not hidden by being scaled to nothing.</summary>
        public static bool isOnEnable(Component? component) =>
            component is { IsLive: true } && component.Owner.LocalScale != Vector3.Zero;

        public static SceneObject? FindChildByName(SceneObject parent, string name) => parent.Descendant(name);

        public static void sSetLayer(SceneObject root, Layer layer) => root.SetLayerOfTree(layer);
    }
}
