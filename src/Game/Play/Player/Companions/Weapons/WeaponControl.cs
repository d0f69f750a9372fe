namespace Tumbleway.Game;

/// <summary>
/// Puts a toy into the hero's hand and sends what it throws straight ahead, at a steady rate while a run goes on. It is all for show:
/// nothing is hit. Nothing switches it on.
/// </summary>
public sealed class WeaponControl : Component
{
    private const int None = -1;
    private const int FirstWeapon = (int)ItemIDCustom.WeaponStart;

    /// <summary>Seconds from one shot to the next.</summary>
    public float bulletGap = 1;

    /// <summary>Metres a second.</summary>
    public float bulletSpeed = 40;

    /// <summary>Seconds until a shot is gone.</summary>
    public float bulletTime = 4;

    private readonly Dictionary<int, List<WeaponBulletControl>> bulletDic = [];
    private SceneObject playerModelTrans = null!;
    private SceneObject? weaponObj;
    private SceneObject? bulletParent;
    private SceneObject? bulletStartPoint;
    private int bulletInd = None;
    private float bulletTimeCurr;

    public static WeaponControl? instance { get; private set; }

    public bool hasWeapon { get; private set; }

    public bool hasBullet { get; private set; }

    public void Init()
    {
        CreatWeapon(0);
        SetBullet(0);
        hasBullet = true;
    }

    public void CreatWeapon(int weaponIndVal)
    {
        if (weaponObj.OrNull() is { } kept)
        {
            kept.Active = hasWeapon = true;
            return;
        }
        if (weaponIndVal < 0)
        {
            return;
        }

        var made = GameHelper.isFromLoading && GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.WeaponStart) is { } loader
            ? loader.loadModle(weaponIndVal < FirstWeapon ? weaponIndVal + FirstWeapon : weaponIndVal).modelObj
            : Template.Load($"Weapon/Weapon{weaponIndVal + 1}")?.Copy();
        if (made is null)
        {
            Log.Error("武器模型加载失败！！！");
            return;
        }

        InitPlayerTrans();
        var hand = PlayerModelController.FindChildByName(playerModelTrans, "weaponParent");
        if (hand is null)
        {
            Log.Error("人物中找不到武器点 weaponParent");
        }
        (weaponObj, hasWeapon) = (made, true);
        made.SetParent(hand ?? playerModelTrans, keepWorldPose: false);
        made.ResetLocalPose();
    }

    public void InitPlayerTrans() => playerModelTrans = Owner.GetInChildren<PlayerModelController>()?.Owner ?? Owner;

    public void InitBulletParent() => bulletParent = bulletParent.OrNull() ?? new SceneObject("bulletParent");

    public void InitWeaponStart()
    {
        bulletStartPoint = weaponObj.OrNull()?.Nearest("weaponStart");
        if (weaponObj is not null && bulletStartPoint is null)
        {
            Log.Error("武器中找不到发射点 weaponStart");
        }
    }

    public void SetBullet(int bulletIndVal)
    {
        InitBulletParent();
        InitWeaponStart();
        bulletInd = bulletIndVal;
    }

    public void SetHasBullet(bool val) => hasBullet = val;

    public void HideWeapon()
    {
        weaponObj.OrNull()?.Active = false;
        hasWeapon = false;
    }

    public void UpdateBullet(float dt)
    {
        if (hasBullet && (bulletTimeCurr -= dt) <= 0)
        {
            bulletTimeCurr = bulletGap;
            ShowBullet();
        }
    }

    public void ShowBullet()
    {
        if (bulletInd < 0)
        {
            return;
        }

        bulletDic.TryAdd(bulletInd, []);
        if ((bulletDic[bulletInd].Find(static shot => !shot.Owner.Active) ?? MakeBullet()) is { } bullet)
        {
            (bullet.Owner.Position, bullet.Owner.Rotation) = ((bulletStartPoint.OrNull() ?? playerModelTrans).Position, Owner.Rotation);
            (bullet.bulletSpeed, bullet.bulletTime) = (bulletSpeed, bulletTime);
            bullet.Owner.Active = true;
        }
    }

    protected override void Created() => instance = this;

    protected override void Started() => InitPlayerTrans();

    protected override void Step()
    {
        if (Master.GameState == GameState.Running)
        {
            UpdateBullet(Clock.Delta);
        }
    }

    private WeaponBulletControl? MakeBullet()
    {
        var path = $"Bullet/Bullet{bulletInd + 1}";
        if (Template.Load(path) is not { } template)
        {
            Log.Error("找不到子弹" + path);
            return null;
        }

        InitBulletParent();
        var made = template.Copy(bulletParent);
        if (made.Get<WeaponBulletControl>() is not { } bullet)
        {
            made.Destroy();
            Log.Error("子弹上尚不到控制器 WeaponBulletControl");
            return null;
        }

        bulletDic[bulletInd].Add(bullet);
        return bullet;
    }
}
