/*
 * On activation it hangs a copy of the first equip_Game piece under itself, and when the hero
 * touches it, it removes the copy and has the hero's model put the gear on. A non-null equip marks
 * a copy on show, which blocks a second one and lets the contact count.
 */
namespace Tumbleway.Game;

/// <summary>Holds the hero's gear out on the lesson's own road, until the hero takes it.</summary>
public sealed class CreateEquipTrigger : Component
{
    private const float Size = 3;

    private static readonly Vector3 Place = new(0, -2.5f, 0);

    /// <summary>Shown round the hero who takes it.</summary>
    public Template? Taken;

    public SceneObject? equip { get; private set; }

    protected override void Activated()
    {
        if (GroundManager.instance is not { isEquipRoad: true } || equip is not null
            || PlayerControl.Instance?.characterModelCtrl?.modelTrans?.Get<EquipModeInfo>() is not { equip_Game: [var first, ..] })
        {
            return;
        }
        // Template numbers run one above equipId, so equipId 2 loads Equipment_3; if none loads,
        // equip stays null and contact does nothing.
        equip = Template.Load($"Equipment/Equipment_{first.equipId + 1}")?.Copy(Owner);
        equip?.SetLocalPose(Place, Quaternion.Identity, new(Size));
    }

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag == Tags.Player && equip is not null && PlayerControl.Instance is { } hero)
        {
            PassingEffect.Show(Taken, hero.Owner, Vector3.UnitY);
            MusicManager.instance?.PlayCollection();
            Forget();
            hero.characterModelCtrl?.PutOnEquipInTutorial();
            GameEventDispatcher.dispatcherEvent(this, new EquipCreatedEvent(hero.character.isRide));
        }
    }

    protected override void Deactivated() => Forget();

    private void Forget()
    {
        equip.OrNull()?.Destroy();
        // With the field cleared, another contact is ignored and a later activation can put out a
        // new copy.
        equip = null;
    }
}
