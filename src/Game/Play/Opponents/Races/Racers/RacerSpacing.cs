namespace Tumbleway.Game;

/// <summary>
/// What moves a rival besides its running: nobody is lost behind the hero, and no two runners are in one place, where they would melt into
/// each other.
/// </summary>
internal sealed class RacerSpacing(NPCControl racer)
{
    // In the first seconds the hero would run alone. Metres before it where the others are off.
    private const float StartSeconds = 0.6f;
    private const float StartLead = 2;

    // Metres that a rival may fall behind. What boxes hold speeds the hero up so often and for so long that the others would hardly be seen
    // again.
    private const float LongestLag = 20;
    private const float LongestLagWithBoxes = 7;

    /// <summary>Metres between two who have fallen behind in one lane, and how fast one falls back or comes on to keep them.</summary>
    private const float Queue = 2.4f;
    private const float QueuePace = 4;

    /// <summary>Metres from the hero's back to a rival's chest, and how fast one who comes nearer is pushed away, in metres a second.</summary>
    private const float Girth = 2.2f;
    private const float Shove = 11;

    /// <summary>Metres between two rivals who would touch, and how fast they draw apart, in metres a second.</summary>
    private const float Touch = 1.3f;
    private const float Nudge = 3;

    private const float ShoulderWidth = 1.5f;
    private const float Over = 1.6f;
    private const float GroundProbe = 100;

    private float queued;

    /// <summary>
    /// Who has fallen far behind is put back on the road in their lane, behind those who are there already. On the home stretch all of them
    /// queue, or three abreast would leave nobody room to get out of the hero's lane.
    /// </summary>
    public void KeepUp()
    {
        if (PlayerControl.Instance is not { Owner.Position: var hero })
        {
            return;
        }
        var lag = DataController.isPkMode ? LongestLag : LongestLagWithBoxes;
        queued = Maths.MoveTowards(queued, Queue * racer.CountBefore(Queue - lag, isInLane: !RacerPace.IsOnHomeStretch), QueuePace * Clock.Delta);
        if (racer.Lead < -lag - queued)
        {
            var place = racer.Owner.Position with { Z = hero.Z - lag - queued };
            place.Y = Probe.Down(place + Vector3.UnitY * GroundProbe, out var ground, 2 * GroundProbe, Layer.Ground) ? ground.Point.Y : hero.Y;
            racer.charCtrl.Relocate(place);
        }
        if (DataController.isPkMode && racer.RunTime < StartSeconds && racer.Owner.Position.Z < hero.Z)
        {
            racer.charCtrl.Relocate(racer.Owner.Position with { Z = hero.Z + StartLead });
        }
    }

    /// <summary>
    /// However both have come into one lane, nobody runs inside the hero: who is ahead is pushed on, who isn't falls behind. Rivals draw
    /// apart, but nobody is pushed past the hero, nor on the home stretch, where the pace decides.
    /// </summary>
    public void DrawApart()
    {
        if (PlayerControl.Instance is not { } hero)
        {
            return;
        }
        if (Touches(hero, Girth))
        {
            Push(racer.Owner.Position.Z >= hero.Owner.Position.Z ? Shove : -Shove);
        }
        if (RacerPace.IsOnHomeStretch || MathF.Abs(racer.Owner.Position.Z - hero.Owner.Position.Z) < Touch)
        {
            return;
        }
        foreach (var other in NPCControl.OnRoad)
        {
            if (other != racer && Touches(other, Touch))
            {
                Push(other.IsBefore(racer) ? -Nudge : Nudge);
                return;
            }
        }
    }

    private bool Touches(CharacterControl other, float length) =>
        Vector3.Abs(other.Owner.Position - racer.Owner.Position) is { X: < ShoulderWidth, Y: < Over } apart && apart.Z < length;

    private void Push(float metresPerSecond) =>
        racer.charCtrl.Relocate(racer.Owner.Position + Vector3.UnitZ * metresPerSecond * Clock.Delta);
}
