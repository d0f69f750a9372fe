namespace Tumbleway.Endurance.Tests;

public sealed class DamagedRoad : DamageTrial
{
    private const int Plans = 3;
    private const float Speed = 40;
    private const int MostSteps = 28 * Clock.StepsPerSecond;

    private readonly string[] pieces = [.. Content.List("Segments", SegmentFile.Extension)];
    private string piece = "";

    protected override string Damage(Vandal vandal)
    {
        var path = vandal.Pick(pieces);
        DamageContent(path, SegmentFile.Extension, vandal.Damage);
        return piece = Path.GetFileName(path);
    }

    protected override void UseTheFile()
    {
        using (var file = Log.About(piece))
        {
            AssetManager.LoadRoadSystemSegment(piece);
            if (file.HasErrors)
            {
                return;
            }
        }

        // The damage went unnoticed, so the hero has to run over it.
        StartRun();
        var numbers = piece.Split('_')[1..].Select(int.Parse).ToArray();
        Road.startMapRandom.mapContentArrList[0].SceneID = numbers[0];
        LayRoad([.. Enumerable.Range(1, Plans).Select(plan => Piece(numbers[1], plan, Speed, scenery: 1 + plan % 2))]);
        var watchdog = new Watchdog();
        for (var step = 0; step < MostSteps && Master.IsGameRun; step++)
        {
            Hero.character.isInvicinble = true;
            Step();
            watchdog.Step();
        }
    }
}
