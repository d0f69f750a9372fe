namespace Tumbleway.Game;

/// <summary>What a developer tries on the hero who stands in the scene. Each answers with what came of it.</summary>
public static class HeroTrials
{
    private const string NoHero = "There is no hero.";

    private static ShipsControl? Rig => PlayerControl.Instance?.shipsContrl;

    /// <summary>Shows the beginning of a state in all machines that have it: the hero's, the wings', the pet's.</summary>
    public static string PlayAnim(string state)
    {
        var machines = Rig?.Owner.GetAllInChildren<StateMachinePlayer>().FindAll(machine => machine.Play(state, progress: 0)) ?? [];
        return $"{machines.Count} began {state}";
    }

    /// <summary>The whole hero in one material, for judging it.</summary>
    public static string Wear(string material)
    {
        if (Rig?.Boat is not { } hero || Material.Load(material) is not { } worn)
        {
            return $"There is no hero, or no {material}.";
        }
        hero.GetAllInChildren<Renderer>().ForEach(renderer => renderer.Material = worn);
        return "OK";
    }

    /// <summary>The hero's mech stands up and sends its fist down the road.</summary>
    public static string StrikeAsMech() =>
        SkillManager.Instance?.UseMechSkill(new()) == true ? "OK" : "Not now: there is no run, or the hero is busy.";

    /// <summary>The run waits while the camera looks at the hero's face, as for a weapon's skill.</summary>
    public static string ShowWeapon(float seconds)
    {
        if (!Master.IsGameRun || PlayerControl.Instance is not { } hero)
        {
            return NoHero;
        }
        hero.character.isSkillEquip = true;
        hero.skillControl.RestartRoutine(hero.skillControl.playSkillEquipAni(seconds));
        return "OK";
    }

    /// <summary>Pets run ahead, one after the other.</summary>
    public static string SendPets(int count) =>
        PetControl.instance?.UseSkill(count, duration: 4) == true ? "OK" : "Only in a mission level, and with a pet.";

    /// <summary>A star leaves coins on the road for so many seconds.</summary>
    public static string LayCoins(float seconds)
    {
        var skill = new SkillV2 { countStr = "1", distanceStr = "0", durationStr = FormattableString.Invariant($"{seconds}") };
        skill.Init();
        skill.initByLevel(1);
        SkillManager.Instance?.CreateSkillCoin(skill);
        return Master.IsGameRun ? "OK" : NoHero;
    }

    /// <summary>Puts a copy of a model or template beside the hero.</summary>
    public static string Copy(string path)
    {
        if (Rig is not { } rig || (Template.Load(path)?.Copy() ?? Model.Create(path, parent: null)) is not { } copy)
        {
            return $"There is no hero, or no {path}.";
        }
        copy.SetPose(rig.Owner.Position + rig.Owner.Rotation * new Vector3(3, 0, 8), rig.Owner.Rotation);
        copy.Active = true;
        return "OK";
    }

    /// <param name="index">Of a pet that the player owns, from 0; -1 for none.</param>
    public static string ChangePet(int index)
    {
        if (Rig is not { } rig)
        {
            return NoHero;
        }
        PetManager.SharedPetManager.m_OnBoatPetId = index < 0 ? -1 : (int)ItemIDCustom.Pet + index;
        rig.createPet(isFromUI: false, Vector3.One);
        return rig.Pet is null ? "No pet" : "OK";
    }

    /// <param name="index">From 0; -1 ends the ride.</param>
    public static string Ride(int index)
    {
        if (Rig is not { } rig)
        {
            return NoHero;
        }
        rig.driverId = index;
        rig.startRide();
        return rig.isHaveDriver ? "OK" : "No ride";
    }

    /// <summary>The pet takes the hero by the hands and flies.</summary>
    public static string Carry(float seconds)
    {
        if (PlayerControl.Instance?.skillControl is not { } skills)
        {
            return NoHero;
        }
        skills.skillLauncher = SkillLauncher.PET;
        return skills.StartFly(seconds, FlightKind.Pet);
    }

    /// <summary>Takes all hearts, as the worst of obstacles does.</summary>
    /// <param name="pose">How the hero goes down: 0 sits, 1 spins, 2 dives.</param>
    public static string Fall(int pose)
    {
        if (PlayerControl.Instance is not { } hero)
        {
            return NoHero;
        }
        GameEventDispatcher.dispatcherEvent(null, new CharacterGetObstacleEvent(null, hero, ObstacleContact.TakeAllHearts, 0));
        if (hero.character.healthy.HealthyValue > 0)
        {
            return "Something took the blow.";
        }
        hero.HeroAnimation?.playDead(pose);
        return "OK";
    }

    /// <summary>A toy in the hero's hand throws stars ahead, for show.</summary>
    public static string Shoot(bool isOn)
    {
        if (PlayerControl.Instance is not { } hero)
        {
            return NoHero;
        }
        var weapon = hero.Owner.GetOrAdd<WeaponControl>();
        if (isOn)
        {
            weapon.Init();
        }
        else
        {
            weapon.SetHasBullet(false);
            weapon.HideWeapon();
        }
        return "OK";
    }

    /// <summary>Sorts the meshes of the piece under the hero into groups, and merges each.</summary>
    public static string MergeRoad()
    {
        if (GroundManager.instance?.curGround is not { } piece)
        {
            return "There is no road.";
        }
        piece.Owner.Add<CombineRoadMeshMaterialUtils>().resetRoadChilds();
        return "OK";
    }

    /// <summary>Lays another road behind the hub, such as Road/Trials, on which the next runs are.</summary>
    public static string TakeRoad(string path)
    {
        if (GroundManager.instance is not { } road || UIMain.Gameplay is not { } gameplay || Master.IsGameRun)
        {
            return "The hub isn't open.";
        }
        var isKnown = road.Sequences.Rehearse(path);
        gameplay.InitNormalGround();
        return isKnown ? "OK" : $"There is no road {path}.";
    }

    /// <summary>The run stops for a look at the hero.</summary>
    public static string CutIn()
    {
        if (!Master.IsGameRun || PlayerControl.Instance is not { } hero || GroundManager.instance?.pushCamera is not { } camera)
        {
            return "There is no run.";
        }
        camera.OnStart(hero.Owner, GamePushItem.PushType.机甲, id: 0, story: 0, enemies: []);
        return "OK";
    }

    /// <summary>A clock at whose end the hero stops, or the end of a level that is given up.</summary>
    public static string Limit(float seconds)
    {
        if (GameControl.instance is not { } control)
        {
            return "There is no run.";
        }
        if (control.isLevelMode)
        {
            LevelModelManager.Instance?.OnLevelReset(seconds);
        }
        else
        {
            control.Owner.Add<EndlessLevelManager>(limit => limit.totalTime = seconds);
        }
        return "OK";
    }

    /// <summary>Racers join the run.</summary>
    public static string InviteRacers()
    {
        if (CharacterManager.Instance is not { } race || !Master.IsGameRun)
        {
            return "There is no run.";
        }
        race.Init(Enumerable.Range(1, HeroCarousel.Count)
            .Select(hero => new SceneObject("Racer").Add<NpcLevelInfo>(made => made.hero = hero)).ToList());
        race.characterStartRun();
        return $"{race.characters.Length} run";
    }

    /// <summary>Somebody runs away from the hero, who may try to catch them.</summary>
    /// <param name="opening">One of <see cref="NpcOpenType"/>.</param>
    public static string SendRunaway(int opening)
    {
        const int Pip = 1;
        const int Luma = 3;
        if (CharacterManager.Instance is not { } race || LevelModelManager.Instance is null || !Master.IsGameRun)
        {
            return "There is no level.";
        }
        race.Init(new SceneObject("Runaway").Add<NpcLevelInfo>(made =>
        {
            (made.hero, made.openType) = (GameDataManager.getCurrentRoleIndex() + 1 == Luma ? Pip : Luma, (NpcOpenType)opening);
            (made.npcActiveDistance, made.npcScoffDistance) = made.openType == NpcOpenType.从后方跑出 ? (-5, 8) : (60, 16);
            made.word = Template.Load("Races/Startled");
        }));
        return "OK";
    }
}
