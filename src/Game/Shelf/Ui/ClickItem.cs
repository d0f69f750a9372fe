namespace Tumbleway.Game;

/// <summary>A mark to tap in a boss fight, which changes its picture as its time runs out. Its owner updates it.</summary>
public sealed class ClickItem : Component
{
    private const string SecondThirdSprite = "gq_bossdianjihong";
    private const string LastThirdSprite = "gq_bossdianjihuang";
    private const float LingerSeconds = 1.2f;

    /// <summary>Real time.</summary>
    public float startTime;

    public float lifeTime;
    public int id;

    public bool isShow { get; private set; } = true;

    public void Updata()
    {
        var age = Clock.RealTime - startTime;
        isShow &= age <= lifeTime;
        if (isShow && age > lifeTime / 3)
        {
            SetSprite(age > lifeTime * 2 / 3 ? LastThirdSprite : SecondThirdSprite);
        }
    }

    public void SetSprite(string spriteName) => ImageUtil.SetSprite(Owner.Require<Image>(), spriteName);

    public void SetPosition(Vector3 position) => Owner.LocalPosition = position;

    public void Hide()
    {
        BriscoLog.Log($"this one is destroy  {startTime}");
        Owner.Destroy();
    }

    public void ClickDestroy() => this.CallAfter(LingerSeconds, RemoveLater);
}
