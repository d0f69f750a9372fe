/*
 * Lends record objects and arrays of a few fixed lengths from shared static pools, and allocates
 * other sizes anew. Nothing is returned singly: ReturnAllAllocatedObjects takes back whatever is
 * out, so a caller must be done with its whole tree by then.
 */
namespace Tumbleway.Game;

/// <summary>Keyed objects and short arrays for reading and writing. They are lent until the operation ends.</summary>
public static class DataSerializerPool
{
    private static readonly DataObjectPool dataObjectPool = new(1024);
    private static readonly GenericDataSerializerArrayPool<float> float2Pool = new(256, 2);
    private static readonly GenericDataSerializerArrayPool<float> float3Pool = new(2048, 3);
    private static readonly GenericDataSerializerArrayPool<float> float4Pool = new(1024, 4);
    private static readonly GenericDataSerializerArrayPool<int> int4Pool = new(128, 4);
    /// <summary>
    /// Returning and emptying reach only the pools listed here. It must stay below them, since
    /// static fields are initialised in textual order.
    /// </summary>
    private static readonly ILendingPool[] all = [dataObjectPool, float2Pool, float3Pool, float4Pool, int4Pool];

    public static DataObject GetDataObject() => dataObjectPool.GetNew();

    public static int[] GetIntArray(int size) => size == 4 ? int4Pool.GetNew() : new int[size];

    /// <summary>
    /// A pooled array can still hold numbers from its last use, so the caller has to fill every
    /// element.
    /// </summary>
    public static float[] GetFloatArray(int size) => size switch
    {
        2 => float2Pool.GetNew(),
        3 => float3Pool.GetNew(),
        4 => float4Pool.GetNew(),
        _ => new float[size],
    };

    public static string[] GetStringArray(int size) => new string[size];

    public static DataObject[] GetDataObjectArray(int size) => new DataObject[size];

    public static void ReturnAllAllocatedObjects() => Array.ForEach(all, pool => pool.ReturnAllAllocatedObjects());

    public static void EmptyAllPools() => Array.ForEach(all, pool => pool.Clear());

    public static void LogStats()
    {
        // These counts include idle items, not just those lent out.
        Log.Info("Allocated DataObject: " + dataObjectPool.AllocatedCount);
        Log.Info("Allocated float[2]: " + float2Pool.AllocatedCount);
        Log.Info("Allocated float[3]: " + float3Pool.AllocatedCount);
        Log.Info("Allocated float[4]: " + float4Pool.AllocatedCount);
        Log.Info("Allocated int[4]: " + int4Pool.AllocatedCount);
    }
}
