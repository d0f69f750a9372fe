namespace Tumbleway.Game;

/// <summary>Stands beside the road, and throws after the hero who has come by what had better be left alone.</summary>
public sealed class Tosser : Component
{
    public Template? teaser;
    public float haste = 1;
    public SceneObject hand = null!;

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody() && SpawnManager.Instance?.GetSpawnObjectByPrefab(teaser) is { } thrown)
        {
            thrown.SetPose(hand.Position, hand.Rotation);
            thrown.Active = true;
            thrown.Require<TouchMeNot>().Fly(haste, givesTime: DynamicData.Tossed++ == 0);
            MusicManager.PlayVaried("bossThrows");
        }
    }
}
