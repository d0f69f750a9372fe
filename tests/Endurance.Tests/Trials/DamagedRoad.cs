namespace Tumbleway.Endurance.Tests;

public sealed class DamagedRoad : DamageTrial
{
    private const int Plans = 3;
    private const float Speed = 40;
    private const int MostSteps = 28 * Clock.StepsPerSecond;

    /// <summary>The one piece of another scene stands on no road: it calls the first scene back.</summary>
    private readonly string[] pieces = [.. Content.List("Segments", SegmentFile.Extension).Where(path => path.Contains("/Road_1_"))];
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
        var number = int.Parse(piece.Split('_')[^1]);
        LayRoad([.. Enumerable.Range(1, Plans).Select(plan => Piece(number, plan, Speed, scenery: 1 + plan % 2))]);
        var watchdog = new Watchdog();
        for (var step = 0; step < MostSteps && Master.IsGameRun; step++)
        {
            Hero.character.isInvicinble = true;
            Step();
            watchdog.Step();
        }
    }
}
