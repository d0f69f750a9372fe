namespace Tumbleway.Game;

/// <summary>
/// Holds a record in a scene, and lays its parts out as objects that an author moves, adds and removes: a holder for each array, in it a
/// <see cref="DataSerializableProxyBehavior"/> for each record. Nothing of this happens in a running game.
/// </summary>
public abstract class DataSerializableBehavior : Component
{
    /// <summary>Told of each change, to keep the text that <see cref="SaveEncodedData"/> gives.</summary>
    public static Action<DataSerializableBehavior>? editorEvent;

    /// <summary>The record as text; empty for none.</summary>
    public string encodedData = "";

    /// <summary>Whether its markers are drawn.</summary>
    public bool isShowGizmos;

    private CustomDataSerializableBehavior? custom;
    private Type? customFor;

    /// <summary>The rules for records of this class; null if there are none.</summary>
    protected CustomDataSerializableBehavior? Custom
    {
        get
        {
            if (customFor != GetDataSerializable()?.GetType())
            {
                customFor = GetDataSerializable()?.GetType();
                custom = CustomDataSerializableBehaviorFactory.GetCustomBehavior(GetDataSerializable());
            }
            return custom;
        }
    }

    public abstract IDataSerializableFactory? GetFactory();

    public abstract IDataSerializable? GetDataSerializable();

    public abstract void SetDataSerializable(IDataSerializable? data);

    public void Init()
    {
        if (GetDataSerializable() is null && encodedData != "")
        {
            LoadEncodedData(encodedData);
        }
    }

    /// <summary>A text that can't be read is reported, and leaves no record.</summary>
    public void LoadEncodedData(string text)
    {
        SetDataSerializable(null);
        try
        {
            SetDataSerializable(GetFactory() is { } factory && text != ""
                ? DataSerializer.Deserialize(Convert.FromBase64String(text), factory)
                : null);
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            Log.Error($"{Owner.Path} holds no sound record: {error.Message}");
        }
    }

    /// <summary>The record as text, with all that was changed in its objects. One that can't be written keeps its old text.</summary>
    public string SaveEncodedData()
    {
        if (GetDataSerializable() is not { } record)
        {
            return "";
        }
        SaveProxyGameObjects(isSaveButton: false);
        return DataSerializer.Serialize(record, GetFactory()) is { Length: > 0 } bytes ? Convert.ToBase64String(bytes) : encodedData;
    }

    public void UpdateEncodedDataThroughSerializedObject()
    {
        if (editorEvent is null)
        {
            Log.d("Editor event is not exist!!");
        }
        editorEvent?.Invoke(this);
    }

    public void CreateProxyGameObjects()
    {
        RemoveProxyGameObjects();
        if (GetDataSerializable() is { } record)
        {
            RecordMirror.Create(Owner, record);
        }
    }

    public void RemoveProxyGameObjects() => RecordMirror.Clear(Owner);

    /// <param name="isSaveButton">Also turns what stands on the obstacle and scenery plans into their records.</param>
    public void SaveProxyGameObjects(bool isSaveButton)
    {
        if (GetDataSerializable() is { } record)
        {
            RecordMirror.Save(Owner, record, isSaveButton);
        }
    }

    /// <summary>The objects of one of the record's arrays, by the field's name.</summary>
    public DataSerializableArrayBehavior? GetArrayBehavior(string fieldName) => GetDataSerializable() is { } record
        && ReflectionUtils.GetArrayFields(record).FirstOrDefault(entry => entry.field.Name == fieldName) is { } found
            ? Owner.Child(found.niceFieldName)?.Get<DataSerializableArrayBehavior>()
            : null;

    /// <summary>The nearest record of that class above.</summary>
    public T? FindParentDataWithDataOfType<T>() where T : class => FindParentWithDataOfType<T>()?.GetDataSerializable() as T;

    public DataSerializableBehavior? FindParentWithDataOfType<T>()
    {
        for (var place = Owner.Parent; place is not null; place = place.Parent)
        {
            if (place.Get<DataSerializableBehavior>() is { } holder && holder.GetDataSerializable() is T)
            {
                return holder;
            }
        }
        return null;
    }

    /// <summary>Takes the object's place over into the record, and lets the rules correct both.</summary>
    /// <returns>Whether the record has changed.</returns>
    internal bool EditUpdate()
    {
        if (GetDataSerializable() is not { } record)
        {
            return false;
        }

        var isDirty = RecordPlace.Take(record, Owner);
        var corrected = Custom?.EditUpdate(this, record, ref isDirty) ?? record;
        if (Custom is not { PlacesTheObject: true })
        {
            RecordPlace.Give(corrected, Owner);
        }
        if (isDirty)
        {
            SetDataSerializable(corrected);
            UpdateEncodedDataThroughSerializedObject();
        }
        return isDirty;
    }

    internal void DrawMarkers(MarkerPen pen)
    {
        if (isShowGizmos && GetDataSerializable() is { } record)
        {
            Custom?.DrawMarkers(pen.At(Owner), record);
        }
    }

    protected override void Created() => Init();
}

/// <summary>One record that is part of another.</summary>
public sealed class DataSerializableProxyBehavior : DataSerializableBehavior
{
    private IDataSerializableFactory factory = null!;
    private IDataSerializable? dataSerializable;

    /// <summary>Lays the record out below its own object as well.</summary>
    public static DataSerializableProxyBehavior CreateDataSerializableProxy(
        SceneObject parent, IDataSerializable? record, IDataSerializableFactory factory, string name)
    {
        var proxy = new SceneObject(name, parent)
            .Add<DataSerializableProxyBehavior>(made => (made.factory, made.dataSerializable) = (factory, record));
        if (record is not null)
        {
            RecordPlace.Give(record, proxy.Owner);
            RecordMirror.Create(proxy.Owner, record);
        }
        switch (record)
        {
            case ObstacleGroupData plan:
                proxy.Owner.Add<ObstacleGroup>().CreateObstacleGroup(plan, isPlaying: false);
                break;
            case BuildGroupData plan:
                proxy.Owner.Add<BuildGroup>().CreateBuildGroup(plan);
                break;
        }
        return proxy;
    }

    public override IDataSerializableFactory GetFactory() => factory;

    public override IDataSerializable? GetDataSerializable() => dataSerializable;

    public override void SetDataSerializable(IDataSerializable? data) => dataSerializable = data;

    /// <summary>Writes down what stands on an obstacle or scenery plan.</summary>
    internal void SavePlan()
    {
        if (dataSerializable is ObstacleGroupData obstacles && Owner.Get<ObstacleGroup>() is { } plan && plan.SerializeObstacles())
        {
            Capture(obstacles, () => plan.TransObstacleGroupData(obstacles));
        }
        if (dataSerializable is BuildGroupData builds && Owner.Get<BuildGroup>() is { } scenery)
        {
            scenery.SerializeBuilds();
            Capture(builds, () => scenery.TransBuildGroupData(builds));
        }
    }

    /// <summary>Lists that a plan never had stay away, as they would be stored.</summary>
    private static void Capture(IDataSerializable plan, Action write)
    {
        var missing = ReflectionUtils.GetArrayFieldsFromCache(plan.GetType()).Where(entry => entry.field.GetValue(plan) is null).ToList();
        write();
        missing.FindAll(entry => entry.field.GetValue(plan) is Array { Length: 0 }).ForEach(entry => entry.field.SetValue(plan, null));
    }
}
