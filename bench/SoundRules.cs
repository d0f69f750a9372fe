namespace Tumbleway.Bench;

/// <summary>What would tire whoever listens for long, found among the effects of a recording.</summary>
internal static class SoundRules
{
    private const float FanfaresApart = 1;
    private const int MostInARow = 10;

    /// <summary>After such a rest the same sound is news again.</summary>
    private const float RowEndsAfter = 5;

    /// <summary>Of all that is played once among the music, coins are short, and a run's ending isn't.</summary>
    private const float EndingSeconds = 1;

    /// <summary>One prize's fanfare must have ended before the next one's begins, or the tune that ends a run.</summary>
    public static IEnumerable<string> Clashes(IReadOnlyList<SoundLog.Effect> effects)
    {
        var fanfares = effects.Where(static effect => MusicManager.instance.Table.IsFanfare(effect.Clip)
            || (effect.Level.Bus == SoundBus.Music && effect.Clip.Length > EndingSeconds)).ToList();
        return fanfares.Zip(fanfares.Skip(1))
            .Where(static pair => pair.Second.Time - pair.First.Time < FanfaresApart)
            .Select(static pair => $"{pair.First.Clip.Name} and {pair.Second.Clip.Name} at {pair.Second.Time:0}");
    }

    /// <summary>The same clip at the same pitch, with none of its kind between.</summary>
    public static IEnumerable<string> Rattles(IReadOnlyList<SoundLog.Effect> effects)
    {
        foreach (var kind in effects.GroupBy(static effect => effect.Clip.Name.TrimEnd([.. "0123456789"])))
        {
            var (row, last) = (0, default(SoundLog.Effect));
            foreach (var effect in kind)
            {
                var isSame = effect.Clip == last.Clip && effect.Level == last.Level && effect.Time - last.Time < RowEndsAfter;
                (row, last) = (isSame ? row + 1 : 1, effect);
                if (row == MostInARow + 1)
                {
                    yield return $"{effect.Clip.Name} at {effect.Time:0}";
                }
            }
        }
    }
}
