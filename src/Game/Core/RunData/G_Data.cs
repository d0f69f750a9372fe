using System.Globalization;

namespace Tumbleway.Game;

/// <summary>One run-data slot. Its integer, float and text are separate values; only a read with tryParse converts.</summary>
public sealed class G_Data
{
    private readonly int FLAG = MaskedFloat.NewOffset();
    private G_ValueType mType = G_ValueType.Int;
    private int iVal;
    private MaskedFloat fVal = new();
    private string sVal = "";

    public G_Data() => Reset();

    /// <summary>The sub-values of a slot that is written with an index.</summary>
    public List<G_Data> list { get; } = [];

    public int Ival
    {
        get => iVal - FLAG;
        set => iVal = value + FLAG;
    }

    public float Fval
    {
        get => fVal.Value;
        set => fVal.Value = value;
    }

    public G_ValueType getValueType() => mType;

    public void setVal(int value) => (mType, Ival) = (G_ValueType.Int, value);

    public void setVal(float value) => (mType, Fval) = (G_ValueType.Float, value);

    public void setVal(string value) => (mType, sVal) = (G_ValueType.String, value);

    public void addVal(int amount) => setVal(Ival + amount);

    public void addVal(float amount) => setVal(Fval + amount);

    public int getVali(bool tryParse = false) => mType switch
    {
        G_ValueType.Float when tryParse => (int)Fval,
        G_ValueType.String when tryParse => int.TryParse(sVal, CultureInfo.InvariantCulture, out var value) ? value : 0,
        _ => Ival,
    };

    public float getValf(bool tryParse = false) => mType switch
    {
        G_ValueType.Int when tryParse => Ival,
        G_ValueType.String when tryParse => float.TryParse(sVal, CultureInfo.InvariantCulture, out var value) ? value : 0,
        _ => Fval,
    };

    public string getValstr(bool tryParse = false) => mType switch
    {
        G_ValueType.Int when tryParse => Ival.ToString(CultureInfo.InvariantCulture),
        G_ValueType.Float when tryParse => Fval.ToString(CultureInfo.InvariantCulture),
        _ => sVal,
    };

    public void Reset()
    {
        (Ival, Fval, sVal) = (0, 0, "");
        foreach (var subValue in list)
        {
            subValue.Reset();
        }
    }

    /// <summary>The sub-value to write at an index; the list grows up to it.</summary>
    internal G_Data GrowTo(int index)
    {
        while (list.Count <= index)
        {
            list.Add(new G_Data());
        }

        return list[index];
    }

    /// <summary>The sub-value to read: the slot itself for a negative index, null past the end.</summary>
    internal G_Data? At(int index) => index < 0 ? this : index < list.Count ? list[index] : null;
}
