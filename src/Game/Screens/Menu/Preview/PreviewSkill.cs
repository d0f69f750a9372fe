namespace Tumbleway.Game;

/// <summary>Plays what a pet's skill or a thrower's trick does, whenever its user's clip calls for it.</summary>
public sealed class PreviewSkill : Component
{
    private const string Folder = "UIScenes/";
    private const int FirstPet = (int)ItemIDCustom.Pet;
    private const int FirstThrower = (int)ItemIDCustom.Equip_Start;

    public string m_stringPetSkill = "Petskill_";

    /// <summary>The tricks of each thrower's two forms, thrower by thrower.</summary>
    public List<string> m_stringSkill = [];

    /// <summary>Shows when something is hit.</summary>
    public Template? HitEffect;

    private int m_petID = PreviewHelper.None;
    private int m_equipmentID = PreviewHelper.None;
    private int m_equipmentReborn;
    private ClipPlayer? m_animation;

    public static PreviewSkill? instance { get; private set; }

    /// <param name="petID">An item id, or a number from 1; the same for the thrower.</param>
    /// <param name="rebornCount">The form of the thrower, from 0.</param>
    public void init(int roleID, int petID, int equipmentID, int rebornCount)
    {
        m_petID = petID >= FirstPet ? petID - FirstPet + 1 : petID;
        m_equipmentID = equipmentID >= FirstThrower ? equipmentID - FirstThrower + 1 : equipmentID;
        m_equipmentReborn = rebornCount + 1;
        initAnimation();
    }

    public void initAnimation()
    {
        destroySkill();
        var trick = m_equipmentID == PreviewHelper.None ? "" : m_stringSkill.ElementAtOrDefault(m_equipmentReborn + 2 * m_equipmentID - 3);
        var name = trick is { Length: > 0 } ? trick : m_petID == PreviewHelper.None ? "" : m_stringPetSkill + m_petID;
        if (name != "" && Template.Load(Folder + name)?.Copy(Owner) is { } clip)
        {
            clip.SetLayerOfTree(Owner.Layer);
            m_animation = clip.GetInChildren<ClipPlayer>();
        }
    }

    public void PlayAnimation() => m_animation.OrNull()?.Restart();

    /// <summary>The clip calls this where its object hits.</summary>
    public void Hit()
    {
        if (m_animation?.Owner.Nearest("Target") is { } target)
        {
            HitEffect?.Copy(Owner, effect => effect.Position = target.Position).SetLayerOfTree(Owner.Layer);
        }
    }

    public void destroySkill()
    {
        m_animation.OrNull()?.Owner.Destroy();
        m_animation = null;
    }

    protected override void Created() => instance = this;

    protected override void Deactivated() => destroySkill();
}
