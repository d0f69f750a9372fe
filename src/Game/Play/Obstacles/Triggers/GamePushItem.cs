namespace Tumbleway.Game;

/// <summary>During the mecha or the flight tutorial: an icon across the road that hands the hero that power.</summary>
public sealed class GamePushItem : Component
{
    // The values of GroundManager.pushTutorialState.
    private const int NoPush = 0;
    private const int MechaPending = 2;
    private const int FlightPlaced = 3;

    // The skills as the overlay numbers them.
    private const int RoleSkill = 1;
    private const int MechSkill = 2;

    private const int MechaLogId = 12003;
    private const int FlightLogId = 12004;
    private const string MechaLoggedKey = "LogTutorialId3";
    private const float GroundReach = 20;

    public enum PushType
    {
        机甲, // the mecha
        飞行, // flight
    }

    public SceneObject? icon { get; private set; }
    public PushType pushType { get; private set; }

    public void Init()
    {
        if (DataController.isPkMode || TutorialManager.instance is not { } tutorial || GroundManager.instance is not { } road)
        {
            return;
        }

        if (tutorial.IsMechaTutorial && road.pushTutorialState == MechaPending)
        {
            DataController.SendTutorialLog(MechaLogId, 0);
            road.pushTutorialState = NoPush;
            ShowIcon(PushType.机甲, SpawnManager.Instance?.mechaIcon);
        }
        else if (tutorial.IsFlyTutorial)
        {
            DataController.SendTutorialLog(FlightLogId, 0);
            road.pushTutorialState = FlightPlaced;
            ShowIcon(PushType.飞行, SpawnManager.Instance?.flyIcon);
        }
    }

    public void Recycle()
    {
        icon?.Destroy();
        icon = null;
    }

    protected override void ContactBegan(Shape other)
    {
        if (icon is null || !other.IsHeroBody() || PlayerControl.Instance is not { } hero)
        {
            return;
        }

        Recycle();
        if (pushType == PushType.飞行)
        {
            GiveFlight(hero);
        }
        else
        {
            GiveMecha(hero);
        }
    }

    private static void GiveFlight(PlayerControl hero)
    {
        hero.ForceEndMecha();
        if (GameRunUI.instance.OrNull() is { } overlay)
        {
            overlay.m_skillUI?.ShowGamePush(RoleSkill);
            hero.isFlySkillTutorial = true;
        }
        TutorialManager.instance?.IsFlyTutorial = false;
    }

    private static void GiveMecha(PlayerControl hero)
    {
        if (hero.character.isChangeToMecha)
        {
            BriscoLog.Log("已经机甲状态"); // a mecha already
        }
        else
        {
            hero.ForceEndMecha();
            PutOnGround(hero);
            OfferMechSkill(hero);
        }

        if (PlayerUtils.GetInt(MechaLoggedKey) == 0)
        {
            PlayerUtils.Save(MechaLoggedKey, 1);
            DataController.SendTutorialLog(MechaLogId, 1);
        }
        TutorialManager.instance?.IsMechaTutorial = false;
    }

    private static void PutOnGround(PlayerControl hero)
    {
        (hero.character.isJump, hero.character.isFall, hero.character.isJustEndFly) = (false, false, false);
        var body = hero.Owner;
        if (Probe.Down(body.Position + Vector3.UnitY, out var ground, GroundReach, Layer.Ground))
        {
            body.Position = body.Position with { Y = ground.Point.Y + (body.Get<CapsuleMover>()?.Skin ?? 0) };
        }
    }

    private static void OfferMechSkill(PlayerControl hero)
    {
        if (GameRunUI.instance.OrNull() is { } overlay)
        {
            overlay.m_skillUI?.ShowGamePush(MechSkill);
            (hero.isMechaSkillTutorial, hero.mechaSkillTutorialState) = (true, 0);
            hero.SetMechaSkillTutorialTime();
        }
    }

    private void ShowIcon(PushType type, Template? template)
    {
        Recycle();
        (pushType, icon) = (type, template?.Copy(Owner));
        icon?.ResetLocalPose();
        icon?.Child($"icon{GameDataManager.getCurrentRoleIndex() + 1}")?.Active = true;
        icon?.Active = true;
    }
}
