namespace Tumbleway.Game.Tests;

/// <summary>What a hit does to each kind of toy, from both sides, as <see cref="RecordedFightTests"/> does it for the others.</summary>
public sealed class RecordedToyTests : EnemyTest
{
    private readonly FightRecord record = new();

    [Fact]
    public void Toys()
    {
        foreach (var toy in (int[])[1, 3, 5, 7, 9])
        {
            foreach (var isLeft in (bool[])[true, false])
            {
                var marker = Put(toy, CrossType.静止, ahead: 50,
                    data => (data.staticEnemy, data.HP) = (new() { meetSpeed = 14, backDistance = [6, 6] }, 210));
                RunUntil(() => marker.isCreated);
                var enemy = InPlay.Single();
                Run(0.3f);
                var before = enemy.Owner.Position;
                enemy.OnHurt(100, isLeft);
                enemy.OnHurt(100, isLeft);
                Run(0.4f);
                var way = enemy.Owner.Position - before;
                record.Note($"toy {toy} hit from the {(isLeft ? "left" : "right")}: {enemy.curState}, {enemy.enemyLogic.hp:0} points, thrown {Round(way.Z)} m ahead,"
                    + $" {Round(way.X)} aside, leans {enemy.ani.Current?.Name}");
                enemy.OnHurt(200, isLeft);
                enemy.OnHurt(200, isLeft);
                record.Note($"  then {enemy.curState}, {World.All<PickupSpawn>().Count(coin => coin.coinShapeEffect.ShowEffect)} coins");
                Run(4);
                enemy.Recycle();
                Health.HealthyValue = 3;
            }
        }
        record.Compare(nameof(Toys));
    }

    private static string Round(float metres) => $"{MathF.Round(metres) + 0:0}";
}
