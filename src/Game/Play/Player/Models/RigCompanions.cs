/*
 * Adds methods to ShipsControl that build, show and remove the companions, while the results stay
 * in the rig's own properties. The private Load fetches a model, hangs it in its container and
 * returns its controller. Pet, ride and tiger are removed before a new one is built, but a mech is
 * only hidden between uses and is rebuilt when the hero or the mech changes. ShowShip and HideShip
 * wrap startRide and endRide and also choose the hero's seat, so they are the pair to call for a
 * complete change.
 */
namespace Tumbleway.Game;

/// <summary>Builds and removes what goes with a hero: pet, mech, ride and tiger. Without a model, each quietly stays away.</summary>
public static class RigCompanions
{
    private const int RebirthStageEntry = 2;
    /// <summary>
    /// Given to the hero's container on every axis once a ride has ended.
    /// </summary>
    private const float ScaleAfterRide = 1.1f;
    private const float GraceAfterRide = 1.5f;

    /// <summary>Nimba and Mica sit on the second ride in a way of their own.</summary>
    private static readonly Vector3 SeatOfLateHeroes = new(-1.9f, -1.6f, 0.4f);

    private static readonly Vector3 MechTurnedAside = new(0, 270, 0);

    extension(ShipsControl rig)
    {
        public void createPet(bool isFromUI, Vector3 newPetScale)
        {
            // A zero vector stands for no change, so it becomes a scale of one.
            var scale = newPetScale == Vector3.Zero ? Vector3.One : newPetScale;
            // Turns an item id into an index: the family's first id gives 0, three above it gives
            // 3. Lower ids are held at -1, for which Load builds nothing.
            rig.petId = Math.Max(-1, PetManager.SharedPetManager.m_OnBoatPetId - (int)ItemIDCustom.Pet);
            // Done before the load, so the old pet is gone even if no new one comes. It turns both
            // containers off, and Load turns on the one it fills.
            rig.DestoryPet();
            var container = isFromUI ? rig.PetContainerTurnBased : rig.PetContainer;
            // In PK mode nothing is loaded, yet petId already holds the new index.
            if (DataController.isPkMode || Load<PetModelController>(ItemIDCustom.Pet, rig.petId, container) is not { } pet)
            {
                return;
            }

            (rig.petModelCtrl, rig.characterContrl.isHavePet, pet.Owner.LocalScale) = (pet, true, scale);
            // In the menus the level comes from the pet's own record; in a run, or without a
            // record, from the stored game data.
            pet.petLevel = isFromUI && PetManager.instance.getPetAttributeByItemID(rig.petId) is { } record
                ? GameHelper.getRebornCount(record)
                : GameDataManager.getVali(G_DataType.Skin_Index, RebirthStageEntry);
            pet.init(rig.petId, rig.characterContrl);
            // In the menus the pet stays in its container; in a run it follows.
            pet.Owner.Get<PetFollow>()?.IsOn = !isFromUI;
            PetSkillCadence.ObjectOf(rig.petId);
            if (isFromUI)
            {
                container.LocalScale = scale;
                pet.CallEvery(rig.petIdleTime, () => pet.OnAnimatorEvent(AnimatorEventType.Pet_Idle, 0));
            }
            // Only the hero's pet is stored, so other runners don't overwrite it.
            if (rig.characterContrl.IsPlayer())
            {
                GameDataManager.setVal(G_DataType.Pet_ID, rig.petId);
            }
        }

        public void DestoryPet()
        {
            rig.Pet?.Destroy();
            (rig.petModelCtrl, rig.characterContrl.isHavePet) = (null, false);
            rig.PetContainer.Active = rig.PetContainerTurnBased.Active = false;
        }

        public void PlayPetSkillAni() => rig.petModelCtrl.OrNull()?.PlaySkillAnim();

        /// <summary>The current hero's mech is kept and used again.</summary>
        public void createMech(bool isForse)
        {
            // Ride indexes count from 1: index 3 gives mech 2. Without a ride the subtraction
            // yields null, and the hero's own index is taken.
            var mech = MechManage.instance.Ride?.index - 1 ?? GameDataManager.getCurrentRoleIndex();
            if (rig.m_mechControl is { } last && (last.m_id != mech || rig.playerId != GameDataManager.getCurrentRoleIndex()))
            {
                // Puts the hero's model back in its own container first, so that it isn't
                // destroyed with a mech it may be sitting in.
                rig.EndMecha();
                rig.DestoryMech();
            }
            // Loads only if none was kept. If that fails the field stays null and the steps below
            // do nothing.
            rig.m_mechControl ??= Load<MechModelControl>(ItemIDCustom.Mech, mech, rig.m_transformMechContainer);
            rig.m_mechControl?.Owner.Active = true;
            if (rig is { m_mechControl: { } car, Model: { } model })
            {
                car.PlayMechaCarOpen(model);
                rig.characterContrl.character.isJumpDouble = false;
            }
        }

        public void DestoryMech()
        {
            rig.m_mechControl.OrNull()?.Owner.Destroy();
            rig.m_mechControl = null;
        }

        // Hides the mech without destroying it, so that createMech can use it again.
        public void EndMecha()
        {
            rig.ResetRoleMechModel();
            GameHelper.UncoverHolesLater();
        }

        public void PlayMechSkill()
        {
            if (rig.m_mechControl is null)
            {
                rig.createMech(isForse: false);
            }
            rig.m_mechControl?.Owner.Active = true;
            // Zero seconds ends a turn in progress and sets the mech straight ahead at once.
            rig.RotationModel(0);
            if (rig.Boat is { } hero)
            {
                rig.m_mechControl?.initModelForGame(hero);
            }
            rig.m_mechControl?.PlaySkill();
            rig.characterContrl.HeroAnimation?.PlayMechSkill();
        }

        /// <summary>At a stop in a chase the mech turns aside within <paramref name="f"/> seconds; otherwise it faces ahead.</summary>
        public void RotationModel(float f)
        {
            if (rig.m_mechControl is not { } mech)
            {
                return;
            }
            // Ends the turn that was started under this mech's name; otherwise it would go on and
            // work against the rotation set below.
            Tweens.Kill(mech);
            if (f > 0 && rig.characterContrl.isStopRun && LevelModelManager.Instance is { IsRunAfterLevel: true })
            {
                Tweens.TurnLocal(mech.Owner, MechTurnedAside, f).Named(mech);
            }
            else
            {
                mech.Owner.LocalRotation = Quaternion.Identity;
            }
        }

        public void ResetRoleMechModel()
        {
            rig.SeatModel();
            rig.m_mechControl?.Owner.Active = false;
        }

        public void ShowShip()
        {
            rig.startRide();
            // The seat changes only if a ride was really built; if not, the hero keeps the one it
            // had.
            if (rig.isHaveDriver)
            {
                rig.SetShipSite(rig.driverId);
            }
        }

        public void HideShip()
        {
            rig.endRide();
            // No seat has index -1, so this picks defSite.
            rig.SetShipSite(-1);
        }

        public void startRide()
        {
            rig.endRide();
            Log.d($"createRide:{rig.driverId}");
            rig.driverModelCtrl = Load<DriverModelController>(ItemIDCustom.Rider_Start, rig.driverId, rig.DriverContainer);
            if (rig.driverModelCtrl is not { } ride)
            {
                return;
            }
            ride.init(rig.characterContrl);
            // The container moves to the ride's bone and so follows its animation. Without such a
            // bone it stays where it is.
            if (ride.playerDriverBoneTrans is { } seat)
            {
                rig.PlayerContainer.SetParent(seat);
                rig.PlayerContainer.LocalPosition = rig is { playerId: 4 or 5, driverId: 1 } ? SeatOfLateHeroes : Vector3.Zero;
            }
            ride.startDriver();
            rig.Model?.startDriver(rig.driverId);
            rig.characterContrl.character.isRide = true;
            if (rig.characterContrl.IsPlayer())
            {
                GameDataManager.setVal(G_DataType.Rider_ID, rig.driverId);
            }
        }

        public void endRide()
        {
            // Without a ride nothing changes, so the scale after a ride isn't given to a hero who
            // never rode.
            if (rig.Driver is not { } ride)
            {
                return;
            }
            // The container hangs on the ride's bone, so it has to leave, with the hero in it,
            // before the ride is destroyed below.
            rig.PlayerContainer.SetParent(rig.Owner);
            rig.PlayerContainer.SetLocalPose(Vector3.Zero, Quaternion.Identity, new Vector3(ScaleAfterRide));
            rig.DriverContainer.LocalScale = Vector3.One;
            rig.Model?.endDriver();
            ride.Destroy();
            (rig.driverModelCtrl, rig.characterContrl.character.isRide) = (null, false);
        }

        public void UpdateRenders(bool bln) =>
            rig.Driver?.GetAllInChildren<Renderer>(includeInactive: true).ForEach(renderer => renderer.IsOn = bln);

        // An index outside the array gives defSite: with three seats, both -1 and 3 do.
        public void SetShipSite(int i) => (rig.shipsSite.ElementAtOrDefault(i) ?? rig.defSite).SetSite(rig.PlayerContainer);

        /// <summary>The ride takes a hit that nothing else would.</summary>
        public void CheckHitObs()
        {
            // An invincible or shielded hero keeps the ride. Otherwise the ride is lost and the
            // hero is invincible for a moment.
            if (rig is { isHaveDriver: true, healthy.isInvincible: false, characterContrl.character.isShield: false })
            {
                rig.HideShip();
                rig.healthy.SetInvincible(GraceAfterRide, isFlash: true);
            }
        }

        public void createAnimal()
        {
            rig.DestroyAnimal();
            rig.animalModelController =
                Template.Load("Animal/Prefab/AnimalPrefab")?.Copy(rig.AnimalContainer).Get<AnimalModelController>();
            // Stays off if the prefab or its controller was not found.
            rig.AnimalContainer.Active = rig.Animal is not null;
            rig.animalModelController?.Play(AnimatorEventType.Tiger_Slip);
        }

        public void DestroyAnimal()
        {
            rig.Animal?.Destroy();
            (rig.animalModelController, rig.AnimalContainer.Active) = (null, false);
        }
    }

    private static T? Load<T>(ItemIDCustom family, int index, SceneObject container) where T : Component
    {
        // A negative index means none and is refused before the loader is asked.
        if (index < 0 || GameModelHelper.getGameModelHelperByItemIDStart(family)?.loadModle(index).modelObj is not { } model)
        {
            return null;
        }
        // Switched on only once there is a model, so a failed load leaves an empty container as it
        // was.
        container.Active = true;
        model.SetParent(container, keepWorldPose: false);
        model.ResetLocalPose();
        return model.Get<T>();
    }
}
