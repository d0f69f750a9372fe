/*
 * Lays an array of records out as child objects and turns them back into an array. Show creates a
 * proxy for each record, or for a table a nested holder for each row, and Read collects them
 * again. For records the order lives in the number that begins each name, so inserting and
 * reordering work by renaming objects. EditUpdate compares the children with those last seen,
 * closes gaps in the numbers and reports the change.
 */
namespace Tumbleway.Game;

/// <summary>The objects of an array of records. Their names begin with their numbers, which give the order.</summary>
public sealed class DataSerializableArrayBehavior : Component
{
    private IDataSerializableFactory factory = null!;
    private SceneObject[] knownChilds = [];

    /// <summary>A table: its children are the rows.</summary>
    public bool isArray2 { get; private set; }

    public static DataSerializableArrayBehavior CreateDataSerializableArray(
        SceneObject parent, IDataSerializableFactory factory, string name, bool isArray2) =>
        new SceneObject(name, parent).Add<DataSerializableArrayBehavior>(made => (made.factory, made.isArray2) = (factory, isArray2));

    /// <summary>The number before the first "-" in a name; 0 without one.</summary>
    public static int NumberOf(SceneObject child) => int.TryParse(child.Name.Split('-')[0], out var number) ? number : 0;

    public void Show(Array? elements)
    {
        RecordMirror.Clear(Owner);
        for (var i = 0; i < elements?.Length; i++)
        {
            if (isArray2)
            {
                CreateDataSerializableArray(Owner, factory, $"{i}-{Owner.Name}", isArray2: false).Show((Array?)elements.GetValue(i));
            }
            else if (elements.GetValue(i) is IDataSerializable record)
            {
                // A null record gets no object but uses up its number: [A, null, B] gives "0-A"
                // and "2-B", and Read then returns two records.
                DataSerializableProxyBehavior.CreateDataSerializableProxy(Owner, record, factory, NameOf(i, record));
            }
        }
        // Keeps the next EditUpdate from taking the fresh objects for an author's change.
        knownChilds = [.. Owner.Children];
    }

    public Array Read(Type elementType, bool isSaveButton)
    {
        List<object> elements = [];
        if (isArray2)
        {
            // Rows come in child order, which is also the order in which EditUpdate numbers them.
            elements.AddRange(Rows().Select(row => row.Read(elementType.GetElementType()!, isSaveButton)));
        }
        foreach (var proxy in isArray2 ? [] : GetSortedProxies())
        {
            if (proxy.GetDataSerializable() is { } record)
            {
                if (isSaveButton)
                {
                    proxy.SavePlan();
                }
                RecordMirror.Save(proxy.Owner, record, isSaveButton);
                elements.Add(record);
            }
        }

        // Typed by the element, since reflection can't store an object[] in the record's field;
        // for a table the element type is itself an array.
        var array = Array.CreateInstance(elementType, elements.Count);
        for (var i = 0; i < elements.Count; i++)
        {
            array.SetValue(elements[i], i);
        }
        return array;
    }

    /// <summary>
    /// Equal numbers keep their child order, as OrderBy is stable; children without a proxy are
    /// left out.
    /// </summary>
    public List<DataSerializableProxyBehavior> GetSortedProxies() =>
        [.. Owner.Children.OrderBy(NumberOf).Select(child => child.Get<DataSerializableProxyBehavior>()).OfType<DataSerializableProxyBehavior>()];

    /// <summary>A new record, where the family has only one kind; otherwise a place for one.</summary>
    public DataSerializableProxyBehavior AddEmptyProxy()
    {
        // Leaves the numbers 0 to n-1 in use, so that the child count is the next free one.
        RenameProxyGameObjects();
        var types = factory.GetTypes();
        var record = types.Count == 1 ? factory.GetInstance(types.Keys.Single()) : null;
        return DataSerializableProxyBehavior.CreateDataSerializableProxy(Owner, record, factory, NameOf(Owner.Children.Count, record));
    }

    /// <summary>A copy of a record, halfway to the next one.</summary>
    public DataSerializableProxyBehavior InsertAfter(SceneObject earlier)
    {
        RenameProxyGameObjects();
        var proxies = GetSortedProxies();
        var index = proxies.FindIndex(proxy => proxy.Owner == earlier) + 1;
        // Makes room for the copy: after record 0 of three, 1 and 2 become 2 and 3, and the copy
        // takes 1.
        for (var later = index; later < proxies.Count; later++)
        {
            proxies[later].Owner.Name = NameOf(later + 1, proxies[later].GetDataSerializable());
        }

        var record = DataSerializer.Deserialize(DataSerializer.Serialize(proxies[index - 1].GetDataSerializable()!, factory), factory);
        var copy = DataSerializableProxyBehavior.CreateDataSerializableProxy(Owner, record, factory, NameOf(index, record));
        // Behind the last record there is no next one, so the copy's own position, given by its
        // record, is used for the average.
        copy.Owner.LocalPosition = (earlier.LocalPosition + (proxies.ElementAtOrDefault(index) ?? copy).Owner.LocalPosition) / 2;
        return copy;
    }

    /// <summary>Another row of a table, with copies of a row's records.</summary>
    public DataSerializableArrayBehavior AddCopyOf(DataSerializableArrayBehavior row)
    {
        var copy = AddEmptyArray();
        copy.Show(row.GetSortedProxies().Select(proxy => DataSerializer.Deserialize(
            DataSerializer.Serialize(proxy.GetDataSerializable()!, factory), factory)).ToArray());
        return copy;
    }

    /// <summary>Changes places with the record before or behind.</summary>
    public void Reorder(SceneObject child, int step)
    {
        var proxies = GetSortedProxies();
        var (from, to) = (proxies.FindIndex(proxy => proxy.Owner == child), proxies.FindIndex(proxy => proxy.Owner == child) + step);
        // An unknown child gives -1 for its place; that, or a step past either end, changes
        // nothing.
        if (from >= 0 && to >= 0 && to < proxies.Count)
        {
            (proxies[from].Owner.Name, proxies[to].Owner.Name) =
                (NameOf(to, proxies[from].GetDataSerializable()), NameOf(from, proxies[to].GetDataSerializable()));
            // Only names were swapped, which the comparison in EditUpdate doesn't see; emptying
            // this makes it report the change.
            knownChilds = [];
        }
    }

    public DataSerializableArrayBehavior AddEmptyArray() =>
        CreateDataSerializableArray(Owner, factory, $"{Owner.Children.Count}-{Owner.Name}", isArray2: false);

    public void RenameProxyGameObjects()
    {
        foreach (var (index, proxy) in GetSortedProxies().Index())
        {
            proxy.Owner.Name = NameOf(index, proxy.GetDataSerializable());
        }
    }

    /// <returns>Whether something was added or removed.</returns>
    internal bool EditUpdate()
    {
        // Records store their places relative to this holder, so a moved holder would shift them
        // without their records changing.
        Owner.ResetLocalPose();
        if (Owner.Children.SequenceEqual(knownChilds))
        {
            return false;
        }
        knownChilds = [.. Owner.Children];
        RenameProxyGameObjects();
        // Does nothing in a plain array, just as RenameProxyGameObjects does nothing in a table.
        foreach (var (index, row) in Rows().Index())
        {
            row.Owner.Name = $"{index}-{Owner.Name}";
        }
        return true;
    }

    private static string NameOf(int index, IDataSerializable? record) => $"{index}-{record?.GetType().Name ?? "null"}";

    private IEnumerable<DataSerializableArrayBehavior> Rows() =>
        Owner.Children.Select(child => child.Get<DataSerializableArrayBehavior>()).OfType<DataSerializableArrayBehavior>();
}
