namespace Tumbleway.Game;

/// <summary>
/// What a hero wears on top of the model: the wings on the back and the thrower in the hand. Both are put on as soon as the player owns
/// them; a showcase may put them on before.
/// </summary>
public sealed class WornGear : Component
{
    /// <summary>How a thrower lies in the hand.</summary>
    public PosInfo InHand = new();

    public Template? WingEffect;

    private int roleID;
    private SceneObject? wings;
    private (int Form, SceneObject? Model) thrower;

    /// <summary>Otherwise the hero throws with bare hands.</summary>
    public bool HasThrower => thrower.Form > 0;

    private static WingConfig? WingsOf(int roleID) => WingManager.instance.WingOfRole(roleID);

    private EquipmentConfig? Thrower =>
        RoleManager.instance.getRoleAttrsByItemID(roleID) is { } role
            ? EquipmentManage.instance.getEquipmentByItemID(role.equpmentID)
            : null;

    /// <summary>The model loader sends this.</summary>
    public void Init(int roleIndex)
    {
        roleID = RoleManager.ItemIdOf(roleIndex);
        PutOnWhatIsOwned();
    }

    /// <summary>For one who isn't the player, and for a race only: the hero's thrower, whoever owns it.</summary>
    public void Lend(int roleIndex)
    {
        roleID = RoleManager.ItemIdOf(roleIndex);
        PutOnEquip(1, Content.Borrow<Template>);
    }

    /// <summary>The hero's own thrower, for those who have none yet. It stays until the model is dressed again.</summary>
    public void TakeUp()
    {
        if (thrower.Form == 0)
        {
            PutOnEquip(1, Content.Borrow<Template>);
        }
    }

    public void ShowWing(bool isWorn)
    {
        if (isWorn && wings is null && WingsOf(roleID) is { } pair)
        {
            wings = Template.Load(WingManager.ModelPath(pair.itemID))?.Copy(Owner.Nearest("WingPoint") ?? Owner);
            wings?.SetLayerOfTree(Owner.Layer);
        }
        wings?.Active = isWorn;
    }

    /// <summary>The wings sparkle, on a stage where they are for sale.</summary>
    public void ShowWingNormalEffect() => WingEffect?.Copy(wings ?? Owner).SetLayerOfTree(Owner.Layer);

    /// <param name="form">From 1; 0 for bare hands.</param>
    public void PutOnEquipInGame(int form) => PutOnEquip(form, Template.Load);

    protected override void Activated() => GameHelper.addListenerLevel(OnLevelChanged);

    protected override void Deactivated() => GameHelper.removeListenerLevel(OnLevelChanged);

    private void OnLevelChanged(int itemId)
    {
        if (itemId == WingsOf(roleID)?.itemID || itemId == Thrower?.equipmentID)
        {
            PutOnWhatIsOwned();
        }
    }

    private void PutOnEquip(int form, Func<string, Template?> load)
    {
        if (form == thrower.Form)
        {
            return;
        }

        thrower.Model.OrNull()?.Destroy();
        thrower = (form, null);
        if (form > 0 && Thrower is { } owned && load(EquipmentManage.ModelPath(owned.equipmentID)) is { } model)
        {
            thrower.Model = model.Copy(Owner.Nearest("weaponParent") ?? Owner, InHand.ApplyTo);
            ModelConrolEquipment.ShowForm(thrower.Model, form);
            thrower.Model.SetLayerOfTree(Owner.Layer);
        }
    }

    private void PutOnWhatIsOwned()
    {
        ShowWing(WingsOf(roleID)?.isGet() == true);
        PutOnEquipInGame(Thrower is { } owned && owned.isGet() ? GameHelper.getRebornCount(owned) + 1 : 0);
    }
}
