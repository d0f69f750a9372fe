namespace Tumbleway.Game;

/// <summary>
/// What a hero wears on top of the model: the wings and the backpack on the back, and the thrower in the hand. Wings and thrower are put on
/// as soon as the player owns them, and a showcase may put them on before; every hero carries the backpack that the player has chosen.
/// </summary>
public sealed class WornGear : Component
{
    /// <summary>How a thrower lies in the hand.</summary>
    public PosInfo InHand = new();

    /// <summary>How a backpack hangs between the shoulders.</summary>
    public PosInfo OnBack = new();

    public Template? WingEffect;

    private int roleID;
    private bool isPlayers;
    private bool showsWings;
    private SceneObject? wings;
    private (int Form, SceneObject? Model) thrower;
    private (int ItemID, SceneObject? Model) backpack = (IManager.NoneChosen, null);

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
        (roleID, isPlayers) = (RoleManager.ItemIdOf(roleIndex), true);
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

    /// <summary>A showcase of wings puts them on, and lays aside the backpack that would cover them.</summary>
    public void ShowWing(bool isWorn)
    {
        showsWings = isWorn;
        PutOnWings(isWorn);
        MakeRoomOnBack();
    }

    /// <summary>The wings sparkle, on a stage where they are for sale.</summary>
    public void ShowWingNormalEffect() => WingEffect?.Copy(wings ?? Owner).SetLayerOfTree(Owner.Layer);

    /// <summary>The backpack makes room for a rocket or a skateboard on the same back, and is there again when that is gone.</summary>
    public void MakeRoomOnBack()
    {
        if (backpack.Model.OrNull() is { } model && Owner.Get<PlayerModelController>() is { } hero)
        {
            model.Active = !showsWings && hero is { FlyBag: not { Active: true }, SlideBackPar: not { Children: [{ Active: true }, ..] } };
        }
    }

    /// <param name="form">From 1; 0 for bare hands.</param>
    public void PutOnEquipInGame(int form) => PutOnEquip(form, Template.Load);

    protected override void Activated()
    {
        GameHelper.addListenerLevel(OnLevelChanged);
        GameHelper.addListenerCount(OnCountChanged);
        if (isPlayers)
        {
            PutOnBackpack();
        }
    }

    protected override void Deactivated()
    {
        GameHelper.removeListenerLevel(OnLevelChanged);
        GameHelper.removeListenerCount(OnCountChanged);
    }

    private void OnCountChanged(int itemId)
    {
        if (isPlayers && ItemManager.instance.GetItem(itemId).tag == ModelFamily.Backpack)
        {
            PutOnBackpack();
        }
    }

    private void OnLevelChanged(int itemId)
    {
        if (isPlayers && (itemId == WingsOf(roleID)?.itemID || itemId == Thrower?.equipmentID))
        {
            PutOnWhatIsOwned();
        }
    }

    private void PutOnWings(bool isWorn)
    {
        if (isWorn && wings is null && WingsOf(roleID) is { } pair)
        {
            wings = Template.Load(WingManager.ModelPath(pair.itemID))?.Copy(Owner.Nearest("WingPoint") ?? Owner);
            wings?.SetLayerOfTree(Owner.Layer);
        }
        wings?.Active = isWorn;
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

    private void PutOnBackpack()
    {
        var chosen = BackpackManager.instance.ICurrentID;
        if (chosen == backpack.ItemID)
        {
            return;
        }

        backpack.Model.OrNull()?.Destroy();
        backpack = (chosen, null);
        if (BackpackManager.instance.ByItemID(chosen) is not null && Template.Load(BackpackManager.ModelPath(chosen)) is { } model)
        {
            backpack.Model = model.Copy(Owner.Nearest("WingPoint") ?? Owner, OnBack.ApplyTo);
            backpack.Model.SetLayerOfTree(Owner.Layer);
            MakeRoomOnBack();
        }
    }

    private void PutOnWhatIsOwned()
    {
        PutOnWings(WingsOf(roleID)?.isGet() == true);
        PutOnEquipInGame(Thrower is { } owned && owned.isGet() ? GameHelper.getRebornCount(owned) + 1 : 0);
        PutOnBackpack();
    }
}
