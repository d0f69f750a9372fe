using System.Reflection;

namespace Tumbleway.Game;

/// <summary>The factory of a family with a single kind: it stores id 0 and makes a new record for any id.</summary>
public class DefaultDataSerializableFactory<T> : IDataSerializableFactory where T : IDataSerializable, new()
{
    private static readonly T? blankValue = typeof(T).IsValueType ? SetDefaultValues(new T()) : default;

    public static DefaultDataSerializableFactory<T> Instance { get; } = new();

    public int GetSerializableType(IDataSerializable data) => 0;

    public IDataSerializable GetInstance(int type) => blankValue ?? new T();

    public Dictionary<int, string> GetTypes() => new() { [0] = "默认" };

    /// <summary>Gives the marked fields of a value-type record their markers' defaults.</summary>
    public static T? SetDefaultValues(T? data)
    {
        if (!typeof(T).IsValueType)
        {
            return data;
        }

        object boxed = data!;
        foreach (var field in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (field.GetCustomAttribute<DataSerializable>() is { } marker)
            {
                field.SetValue(boxed, field.GetValue(boxed) switch
                {
                    int => marker.defaultValueInt,
                    float => marker.defaultValueFloat,
                    Vector2 => new Vector2(marker.defaultValueV1, marker.defaultValueV2),
                    Vector3 => new Vector3(marker.defaultValueV1, marker.defaultValueV2, marker.defaultValueV3),
                    Colour32 => Colour32.White,
                    _ when field.FieldType == typeof(string) => marker.defaultValueString,
                    var other => other,
                });
            }
        }

        return (T)boxed;
    }
}
