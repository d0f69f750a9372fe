/*
 * Turns a record into a tree of objects and back. Create and CreateDataSerializableProxy call each
 * other, as Save and Read do, so nested records are followed down through arrays and single
 * fields. Objects are matched with fields by name, so Save finds only holders that still have the
 * name Create gave them.
 */
namespace Tumbleway.Game;

/// <summary>Lays the parts of a record out as objects below a holder, and reads them back.</summary>
internal static class RecordMirror
{
    public static void Create(SceneObject parent, IDataSerializable record)
    {
        foreach (var entry in ReflectionUtils.GetArrayFields(record).Where(entry => entry.marker.visible))
        {
            var elements = (Array?)entry.Value;
            // An empty or null array gets a holder only if it is editable, which leaves a place to
            // add records.
            if (elements is { Length: > 0 } || entry.marker.editable)
            {
                DataSerializableArrayBehavior.CreateDataSerializableArray(parent, entry.factory,
                    entry.niceFieldName, entry.IsTable).Show(elements);
            }
        }
        foreach (var entry in ReflectionUtils.GetNonInlineFields(record))
        {
            DataSerializableProxyBehavior.CreateDataSerializableProxy(
                parent, (IDataSerializable?)entry.Value, entry.factory, entry.niceFieldName);
        }
    }

    public static void Save(SceneObject parent, IDataSerializable record, bool isSaveButton)
    {
        foreach (var entry in ReflectionUtils.GetArrayFields(record))
        {
            // Without a holder, as for a hidden array, the field keeps its value.
            if (parent.Child(entry.niceFieldName)?.Get<DataSerializableArrayBehavior>() is { } holder)
            {
                var elements = holder.Read(entry.elementType!, isSaveButton);

                // An array that was never there differs from an empty one when it is stored.
                entry.Value = elements.Length == 0 ? entry.Value is Array { Length: 0 } or null ? entry.Value : elements : elements;
            }
        }
        foreach (var entry in ReflectionUtils.GetNonInlineFields(record))
        {
            if (parent.Child(entry.niceFieldName)?.Get<DataSerializableProxyBehavior>() is { } proxy
                && proxy.GetDataSerializable() is { } nested)
            {
                Save(proxy.Owner, nested, isSaveButton);
                // The proxy may by now hold another record than the field does.
                entry.Value = nested;
            }
        }
    }

    public static void Clear(SceneObject parent)
    {
        // Ends only because DestroyNow takes the object out of Children at once.
        while (parent.Children is [.., var last])
        {
            last.DestroyNow();
        }
    }
}
