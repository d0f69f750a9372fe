namespace Tumbleway.Game;

/// <summary>A flip book of eyes or mouths.</summary>
[Inline]
public sealed class faceTex
{
    /// <summary>Seconds for each picture.</summary>
    public float PingPong = 0.5f;

    public Texture[] texs2D = [];

    public Texture? Now => texs2D.Length == 0 ? null : texs2D[HumanFace.PlayTex(PingPong, texs2D.Length)];
}

/// <summary>A painted face that blinks and talks by changing two pictures: of its material, or each on a plate of its own.</summary>
public sealed class HumanFace : Component
{
    public Material? Mat;
    public MeshRenderer? EyePlate;
    public MeshRenderer? MouthPlate;
    public faceTex[] Eye = [];
    public faceTex[] Mouth = [];
    public int EyeID;
    public int MouthID;

    /// <summary>The clips of the same figure: it talks while the first idle plays, and listens during the second.</summary>
    public Animations? Anim;

    public Texture? Eye_Close;

    /// <summary>Seconds from blink to blink, and how long one lasts.</summary>
    public float CloseTimes = 3;
    public float CloseTime = 0.15f;

    public static int PlayTex(float time, int len) => (int)(Clock.Time / time) % len;

    protected override void Step()
    {
        MouthID = Anim?.AnimID switch { 1 => 1, 2 => 0, _ => MouthID };
        var blinks = Owner.Get<HumanFaceAnim>()?.PlayID == HumanFaceAnim.FirstIdle && Clock.Time % CloseTimes <= CloseTime;
        Show("_DecalTex1", EyePlate, blinks ? Eye_Close : Eye.ElementAtOrDefault(EyeID)?.Now);
        if (Mouth.ElementAtOrDefault(MouthID) is { } mouth)
        {
            Show("_DecalTex2", MouthPlate, mouth.Now);
        }
    }

    private void Show(string slot, MeshRenderer? plate, Texture? picture)
    {
        Mat?.SetTexture(slot, picture);
        plate?.OwnMaterial.MainTexture = picture;
    }
}
