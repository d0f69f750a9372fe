using System.Runtime.CompilerServices;

namespace Tumbleway.Game;

/// <summary>An interpolated line for <c>Log.d</c>, which is put together only while such lines are shown.</summary>
[InterpolatedStringHandler]
public ref struct DebugLine
{
    private DefaultInterpolatedStringHandler text;

    public DebugLine(int literalLength, int formattedCount, out bool isWanted)
    {
        isWanted = Log.isShownDebug;
        text = isWanted ? new(literalLength, formattedCount) : default;
    }

    public void AppendLiteral(string literal) => text.AppendLiteral(literal);

    public void AppendFormatted<T>(T value) => text.AppendFormatted(value);

    public string Finish() => text.ToStringAndClear();
}
