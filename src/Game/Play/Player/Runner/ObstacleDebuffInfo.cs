namespace Tumbleway.Game;

/// <summary>
/// A meter that an obstacle has put on a runner. It ends at either bound; a rival whose meter fills up leaves the road.
/// </summary>
public sealed class ObstacleDebuffInfo
{
    public readonly ObstacleComponentDebuffVO debuffVO = new();

    private CharacterControl? characterControl;

    public bool isDebuff { get; private set; }
    public float debuffTimeCurr { get; private set; }
    public float debuffValueCurr { get; private set; }

    public void SetCharacterControl(CharacterControl characterControlVal) => characterControl = characterControlVal;

    public void Init(bool isDebuffVal) => (isDebuff, debuffTimeCurr, debuffValueCurr) = (isDebuffVal, 0, debuffVO.debuffCurr);

    public void HitDebuff(ObstacleComponentDebuffVO debuffVOVal)
    {
        if (!isDebuff)
        {
            debuffVO.SetData(debuffVOVal);
            Init(true);
        }
    }

    public void Update(float dt)
    {
        if (!isDebuff)
        {
            return;
        }
        debuffTimeCurr += dt;
        debuffValueCurr = MathF.Min(MathF.Max(debuffValueCurr + Rate() * dt, debuffVO.debuffMin), debuffVO.debuffMax);

        if (debuffValueCurr <= debuffVO.debuffMin)
        {
            isDebuff = false;
        }
        else if (debuffValueCurr >= debuffVO.debuffMax || debuffTimeCurr >= debuffVO.debuffLifeTime)
        {
            isDebuff = false;
            RemovePleb();
        }
    }

    public void UpdateSelf(float dt) => debuffValueCurr += debuffVO.debuffAddSpeed * dt;

    /// <summary>Some pickups lower the hero's own meter.</summary>
    public void HitProp(int ind)
    {
        if (isDebuff && debuffVO.debuffType == ObstacleDebuffType.自己 && debuffVO.debuffSeflLiveIdList.Contains(ind))
        {
            debuffValueCurr -= debuffVO.debuffRemoveSpeed;
        }
    }

    private void RemovePleb()
    {
        if (characterControl is PlebControl pleb)
        {
            PlebManager.Instance?.HidePleb(pleb.plebId);
        }
    }

    /// <summary>A rival's meter moves only while the hero is near, and falls while they share a lane.</summary>
    private float Rate()
    {
        if (debuffVO.debuffType == ObstacleDebuffType.自己)
        {
            return debuffVO.debuffAddSpeed;
        }
        if (PlayerControl.Instance is not { } hero || characterControl is not { } rival
            || Vector3.Distance(hero.Owner.Position, rival.Owner.Position) >= debuffVO.debuffOtherRemoveDistance)
        {
            return 0;
        }
        return hero.character.trackId == rival.character.trackId ? -debuffVO.debuffRemoveSpeed : debuffVO.debuffAddSpeed;
    }
}
