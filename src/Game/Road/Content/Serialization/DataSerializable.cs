namespace Tumbleway.Game;

/// <summary>How a field of a record is stored and edited. On a class it holds for all fields without one of their own.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class DataSerializable : Attribute
{
    /// <summary>The key, where it is not the field's name.</summary>
    public string? key;

    /// <summary>The factory of nested records, where it is not the one of the field's type.</summary>
    public Type? factory;

    public string? editorName;

    // Value-type records have no constructor to set their defaults.
    public int defaultValueInt;
    public float defaultValueFloat;
    public string? defaultValueString;
    public float defaultValueV1;
    public float defaultValueV2;
    public float defaultValueV3;

    public bool inlineEditing = true;
    public bool editable = true;
    public bool visible = true;
}

/// <summary>A public field of a record that lives only at run time.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>A field that is written and read only while a field declared before it has the given value.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredWhenAttribute(string field, object value) : Attribute
{
    public string Field { get; } = field;

    public object Value { get; } = value;
}
