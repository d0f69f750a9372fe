namespace Tumbleway.Game;

/// <summary>Stand-in: sends rivals onto the road. There are none yet.</summary>
public sealed class PlebManager : Component
{
    public static PlebManager? Instance;

    public PlebTutorial? tutorial;

    public void HidePleb(int plebId) { }

    /// <summary>Whether a rival takes the pickup at that place.</summary>
    public bool HitItem(Vector3 position, int spawnID, PickupData[] rewards) => false;
}
