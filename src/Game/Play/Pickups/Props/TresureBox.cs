namespace Tumbleway.Game;

/// <summary>A treasure box in a row of coins. It turns and bobs while it is seen.</summary>
public sealed class TresureBox : Component
{
    private const int Score = 100;

    /// <summary>Degrees a second.</summary>
    public float Speed = 200;

    public Curve WaterClip = WaveObstacleAttribute.GetCurve();
    public float h;
    public Template? takenEffect;

    private Vector3 TempPos;
    private bool isSeen;

    public void Init() => TempPos = Owner.LocalPosition;

    protected override void BecameVisible() => isSeen = true;

    protected override void BecameHidden() => isSeen = false;

    protected override void Step()
    {
        if (isSeen)
        {
            Owner.Turn(Vector3.UnitY * Speed * Clock.Delta);
            Owner.Bob(WaterClip, TempPos.Y + h);
        }
    }

    protected override void ContactBegan(Shape other)
    {
        ItemDropMgr.AddBox();
        GameRunUI.instance?.PlayBoxAni();
        MusicManager.instance?.PlayTreasureBoxEffect();
        PassingEffect.Show(takenEffect, other.Owner, SkillControl.Chest);
        Owner.Active = false;
        DynamicData.RunScore += Score;
    }
}
