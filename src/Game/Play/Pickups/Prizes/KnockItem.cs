namespace Tumbleway.Game;

/// <summary>A coin that was knocked off a racer and flies to whoever did it.</summary>
public sealed class KnockItem : Component
{
    // How much faster it gets each second, by the hero's pace, behind whoever gets it and before them.
    private const float HasteBehind = 1f / 20;
    private const float HasteAhead = 1f / 100;

    public WorldText? label;

    private CharacterControl? reciever;
    private string money = "";
    private float curTime;

    public void Init(CharacterControl racer, int amount)
    {
        (reciever, money, curTime) = (racer, MD5Code.Encode($"{amount}"), 0);
        label?.Text = $"+{amount}";
    }

    private bool IsBehindPlayer(SceneObject racer) => Vector3.Dot(racer.Forward, Owner.Position - racer.Position) < 0;

    protected override void Step()
    {
        if (!Master.IsGameRun || reciever is null)
        {
            return;
        }
        if (reciever.OrNull() is not { } racer)
        {
            End();
            return;
        }
        var goal = racer.Owner.Position + Vector3.UnitY;
        curTime += Clock.Delta * (IsBehindPlayer(racer.Owner) ? HasteBehind : HasteAhead);
        Owner.Position = Vector3.Lerp(Owner.Position, goal, Maths.Clamp01(curTime * (PlayerControl.Instance?.speed ?? 0)));
        if (Vector3.Distance(Owner.Position, goal) < 1)
        {
            GroundManager.instance?.rewardItem?.AddRewardItem(racer.rewardId, MD5Code.DecodeNumber<int>(money), isKnock: true);
            End();
        }
    }

    private void End()
    {
        reciever = null;
        SpawnManager.Instance?.PutbackSpawnObject(Owner);
    }
}
