namespace Tumbleway.Game;

/// <summary>What the hero gets for a collectible: its sound and sparkle, the effect of its kind, and its rewards.</summary>
public static class PickupRewards
{
    private const int ScorePerCoin = 10;
    private const int MostChests = 3;
    private const int BoardEnergy = 1;

    /// <summary>Until the first ride, which so comes soon.</summary>
    private const int FirstBoardEnergy = 5;
    private const int AppleCode = 2;
    private const int BiscuitCode = 4;

    public static void AddPickupData(PickupSpawn pickup, PlayerControl hero)
    {
        if (!QualityManager.isLow)
        {
            PlaySound(pickup);
            Sparkle(pickup, hero);
        }
        AddGameEffect(pickup, hero);
        foreach (var reward in pickup.pickupDatas)
        {
            Credit(reward, pickup, hero);
        }
        LevelTarget.Count(LevelType.GetPickup, pickup.spawnID);
    }

    private static void PlaySound(PickupSpawn pickup)
    {
        if (LevelTarget.WayToStar(pickup) is { } way)
        {
            MusicManager.instance?.PlayWanted(way);
        }
        else if (pickup is { TakenSound: { } common, IsCommon: true })
        {
            MusicManager.PlayVaried(common);
        }
        else if (pickup.TakenSound is { } key)
        {
            MusicManager.PlayOneShotUI(key);
        }
        else if (pickup.Owner.Tag == Tags.Energy)
        {
            MusicManager.instance?.PlayEnergy();
        }
        else
        {
            MusicManager.instance?.PlayCoin();
        }
    }

    private static void Sparkle(PickupSpawn pickup, PlayerControl hero)
    {
        var sparkle = SpawnManager.Instance?.GetSpawnObjectByPrefab(pickup.TakenEffect)
            ?? AssetManager.instance?.getPickupParticle(false);
        PassingEffect.Show(sparkle, hero.SeenAt, hero.character.isRoll ? hero.rollCoinEffectPos : hero.coinEffectPos);
    }

    private static void Credit(PickupData reward, PickupSpawn pickup, PlayerControl hero)
    {
        var worth = reward.type == LocalPickUpType.Coin && pickup.isDoubleCoin ? 2 : 1;
        GameDataManager.addVal((G_DataType)reward.type, reward.num * worth);
        switch (reward.type)
        {
            case LocalPickUpType.Coin:
                hero.flyAddCoins += worth * (hero.curFlyingObject?.GetCoinsAddition() ?? 0);
                DynamicData.RunScore += hero.GetRunScoreMultipleWithGold() * ScorePerCoin * hero.GetRunScoreMultiple();
                break;
            case LocalPickUpType.Score:
                DynamicData.RunScore += reward.num;
                break;
            case LocalPickUpType.Fragment:
                GameRunUI.instance?.OnShowChrisShoesFly(CameraFollow.Instance?.cam.WorldToScreen(pickup.Owner.Position) ?? default);
                ItemManager.instance.AddItem(pickup.fragmentItemId, 1);
                break;
        }
    }

    private static void AddGameEffect(PickupSpawn pickup, PlayerControl hero)
    {
        switch (pickup.Id)
        {
            // Where a level counts them they come every second, and the cheer would hide the hero.
            case PickupId.Apple or PickupId.Biscuit when LevelModelManager.Instance?.CompareTarget(LevelType.GetPickup, pickup.spawnID) == true:
                break;
            case PickupId.Apple or PickupId.Biscuit when pickup.pickupDatas is [var first, ..]:
                var code = pickup.Id == PickupId.Apple ? AppleCode : BiscuitCode;
                FoodBox.TellOverlay($"{code}_{(int)first.type}_{first.num}", pickup.Owner);
                break;
            case PickupId.Letter:
                GameRunUI.instance?.SetWordMessage(pickup.wordStr);
                PickupSpawn.RenewLetters();
                break;
            case PickupId.Chest when GameRunUI.instance is { } overlay:
                hero.Animate(AnimatorEventType.OpenTresure, 0);
                AddBox(overlay);
                break;
            case PickupId.Rainbow:
                FlyRewardRoad.Lift(hero);
                break;
            case PickupId.RaceEnergy:
                DataController.instance?.curCollectEnergyNum += (int)hero.GetPKEnergyMultiple();
                break;
            case PickupId.BoardEnergy:
                var hasRidden = TutorialManager.instance is { IsTutorSlideGame: true };
                hero.shipsContrl.PlayerSliderCtrl?.AddEnergy(hasRidden ? BoardEnergy : FirstBoardEnergy);
                break;
            case PickupId.BoardPiece when DataController.instance?.SkateBoardMgr is { } boards:
                boards.GameReset();
                boards.GameAddPiece(pickup.SlideFragmentId, 1);
                break;
            case PickupId.BoardMaterial when DataController.instance?.SkateBoardMgr is { } boards:
                boards.GameReset();
                boards.GameAddMat(SkateBoardManager.LvUpMaterial, 1);
                break;
            default:
                StartPower(pickup.Id, hero);
                break;
        }
    }

    /// <summary>The bonus on powers counts twice for what is collected, but not for the small shield.</summary>
    private static void StartPower(PickupId id, PlayerControl hero)
    {
        if (!GameHelper.isFromLoading || hero.skillControl.PowerOf(id, by => by.Pickup) is not { } power)
        {
            return;
        }
        if (power.StartedBy.Item is { } item)
        {
            var seconds = VessaUIGameInterface.DurationOf(item);
            SkillManager.Instance?.UseProp(item, id == PickupId.Shield ? seconds : AdditionManager.instance.CalcPropTimeResult(seconds));
        }
        else
        {
            hero.skillControl.Use(power, AdditionManager.instance.CalcPropTimeResult(SkillControl.UsualPropSeconds));
        }
        if (hero.HeroAnimation?.IsInState("Run_Ani_Normal") == true)
        {
            hero.HeroAnimation.Play("Run_Ani_1");
        }
    }

    private static void AddBox(GameRunUI overlay)
    {
        DataController.instance.GetTutorialchestBoxNum = 1;
        if (GameHelper.chestboxInGameCount >= MostChests)
        {
            overlay.ShowBoxFull();
            return;
        }
        GameHelper.chestboxInGameCount++;
        overlay.ShowBoxProgress(true);
        overlay.RefreshBox();
    }
}
