namespace Tumbleway.Game;

/// <summary>Builds and animates the hero for the menus, which show the very model that then runs.</summary>
public static class MenuModels
{
    private static ShipsControl? Rig => PlayerControl.Instance?.shipsContrl;

    public static void CreateRole()
    {
        if (GameDataManager.getCurrentRoleIndex() < 0)
        {
            Rig?.DestoryPet();
        }
        Rig?.createPlayer();
    }

    public static void CreatePet() => Rig?.createPet(true, GameControl.instance?.newPetScale ?? Vector3.Zero);

    public static void CreateMech() => Rig?.createMech(true);

    public static void CreateAnimal() => Rig?.createAnimal();

    public static void CreateMechModelUI()
    {
        Rig?.createPlayer();
        Rig?.DestoryPet();
        CreateMech();
        SelectSceneControl.instance?.MechPlace?.Receive();
    }

    /// <summary>The hero stays hidden until the select scene has posed them.</summary>
    public static void CreateMainModelUI()
    {
        if (Rig is { } rig)
        {
            rig.createPlayer();
            CreatePet();
            CreateAnimal();
            rig.DestoryMech();
            rig.Boat?.Active = false;
        }
    }

    public static void PlayRoleAni(RoleAni ani) => PlayRoleAni(PlayerControl.Instance?.characterModelCtrl, ani);

    public static void PlayRoleAni(PlayerModelController? model, RoleAni ani)
    {
        if (model is null)
        {
            return;
        }
        switch (ani)
        {
            case RoleAni.Select:
                model.PlayerSelectedAin();
                break;
            case RoleAni.Idle:
                model.PlayUIOpenningEffect(false, 0);
                model.PlayRoleIdle();
                model.ShowPoliceLightEffect(true);
                break;
            case RoleAni.Upgrade:
                model.PlayUpgradeAnima();
                model.ShowPoliceLightEffect(false);
                break;
            case RoleAni.Wacky:
                model.PlayWacky();
                break;
            case RoleAni.Funny:
                model.PlayerFunnyAin();
                break;
        }
    }
}
