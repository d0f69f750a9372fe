namespace Tumbleway.Game;

/// <summary>The small steps that turn the numbers of a road record into scene objects, and back.</summary>
public static class RecordPlacing
{
    extension(SceneObject self)
    {
        public void Place(PlacedRecord record) => self.SetLocalPose(record.localPosition, record.localRotation, record.localScale);

        /// <summary>Writes the object's local pose into the record.</summary>
        public T WritePose<T>(T record) where T : PlacedRecord
        {
            (record.localPosition, record.localRotation, record.localScale) =
                (self.LocalPosition, self.LocalRotation, self.LocalScale);
            return record;
        }

        /// <summary>Writes the name of the scenery's template and its local pose into the record.</summary>
        public T Describe<T>(T record) where T : SceneryRecord
        {
            (record.buildName, record.localScale) = (self.TemplateName, self.LocalScale);
            (record.localPosition, record.localRotation) = (self.LocalPosition, self.LocalEuler);
            return record;
        }

        public BoxShape SetTriggerBox(Vector3 centre, Vector3 size)
        {
            var box = self.GetOrAdd<BoxShape>();
            (box.Centre, box.Size, box.IsTrigger) = (centre, size, true);
            return box;
        }

        public void SetTriggerSphere(Vector3 centre, float radius)
        {
            var sphere = self.GetOrAdd<SphereShape>();
            (sphere.Centre, sphere.Radius, sphere.IsTrigger) = (centre, radius, true);
        }

        /// <summary>Makes a child for each position, named by the prefix and its number from 1.</summary>
        public SceneObject[] AddPathPoints(string prefix, Vector3[] positions, Quaternion[]? rotations) =>
            [.. positions.Select((position, i) => self.AddPoint($"{prefix}{i + 1}", position, TurnAt(rotations, i)))];

        public SceneObject AddPoint(string name, Vector3 position, Quaternion rotation) =>
            new(name, self) { LocalPosition = position, LocalRotation = rotation };
    }

    /// <summary>Points for which the record has no rotation are unturned.</summary>
    public static Quaternion TurnAt(Quaternion[]? rotations, int index) =>
        index < rotations?.Length ? rotations[index] : Quaternion.Identity;

    public static (Vector3 Position, Quaternion Rotation) PoseOf(SceneObject? point) =>
        (point?.LocalPosition ?? Vector3.Zero, point?.LocalRotation ?? Quaternion.Identity);

    public static (Vector3[] Positions, Quaternion[] Rotations) PosesOf(SceneObject[] points) =>
        (Array.ConvertAll(points, point => point.LocalPosition), Array.ConvertAll(points, point => point.LocalRotation));

    /// <summary>Makes something of each record that is there; the list and any of its entries may be missing.</summary>
    public static TMade[] MakeEach<TRecord, TMade>(TRecord?[]? records, Func<TRecord, TMade> make) where TRecord : class =>
        records is null or [] ? [] : [.. records.OfType<TRecord>().Select(make)];

    public static TInfo[] CopyEach<TInfo, TRecord>(TRecord?[]? records, Action<TInfo, TRecord> fill)
        where TInfo : new() where TRecord : class => MakeEach(records, record => Filled(new TInfo(), record, fill));

    /// <summary>Gives the plan a child for each record, whose component is filled before its first hook runs.</summary>
    public static T[] AddEach<T, TRecord>(
        this Component plan, TRecord?[]? records, string name, Layer layer, Action<T, TRecord> fill)
        where T : Component, new() where TRecord : class =>
        MakeEach(records, record => new SceneObject(name, plan.Owner) { Layer = layer }.Add<T>(made => fill(made, record)));

    public static T Filled<T, TSource>(T target, TSource source, Action<T, TSource> fill)
    {
        fill(target, source);
        return target;
    }

    /// <summary>Copies all stored fields of the class <typeparamref name="T"/>; lists and nested records are shared.</summary>
    public static void CopyFields<T>(T to, T from) where T : DataRecord => RecordLayout.Of(typeof(T)).Copy(to, from);

    /// <summary>A new record with the same fields; a blank one for none.</summary>
    public static T CopyOf<T>(T? record) where T : DataRecord, new() =>
        record is null ? new() : Filled(new T(), record, CopyFields);
}
