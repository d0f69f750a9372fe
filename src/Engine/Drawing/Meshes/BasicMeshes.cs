namespace Tumbleway.Engine;

/// <summary>The one shared mesh of each basic shape.</summary>
public static class BasicMeshes
{
    private const int SphereRows = 20;
    private const int SphereColumns = 32;

    private static readonly Mesh Cube = Faces(
        "Cube", 0.5f, Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ);

    private static readonly Mesh Quad = Faces("Quad", 0, -Vector3.UnitZ);
    private static readonly Mesh Floor = Faces("Floor", 0, Vector3.UnitY);
    private static readonly Mesh Sphere = Globe();

    public static Mesh? Of(BasicShape shape) => shape switch
    {
        BasicShape.Cube => Cube,
        BasicShape.Sphere => Sphere,
        BasicShape.Quad => Quad,
        BasicShape.Floor => Floor,
        _ => null,
    };

    private static Mesh Faces(string name, float fromCentre, params Vector3[] facings)
    {
        var sheets = new Sheets();
        foreach (var facing in facings)
        {
            var up = facing.Y == 0 ? Vector3.UnitY : Vector3.UnitZ;
            var right = Vector3.Cross(facing, up);
            sheets.Add(1, 1, at => (facing * fromCentre + right * (at.X - 0.5f) + up * (0.5f - at.Y), facing));
        }

        return sheets.ToMesh(name);
    }

    private static Mesh Globe()
    {
        var sheets = new Sheets();
        sheets.Add(SphereColumns, SphereRows, at =>
        {
            var (across, height) = MathF.SinCos(at.Y * MathF.PI);
            var (z, x) = MathF.SinCos(at.X * MathF.Tau);
            var facing = new Vector3(x * across, height, z * across);
            return (facing / 2, facing);
        });
        return sheets.ToMesh("Sphere");
    }

    /// <summary>Grids of corners, each laid out by a function of its texture coordinates.</summary>
    private sealed class Sheets
    {
        private readonly List<Vector3> positions = [];
        private readonly List<Vector3> normals = [];
        private readonly List<Vector2> coordinates = [];
        private readonly List<int> triangles = [];

        public void Add(int columns, int rows, Func<Vector2, (Vector3 Position, Vector3 Normal)> cornerAt)
        {
            for (var row = 0; row <= rows; row++)
            {
                for (var column = 0; column <= columns; column++)
                {
                    if (row < rows && column < columns)
                    {
                        var here = positions.Count;
                        var below = here + columns + 1;
                        triangles.AddRange(here, here + 1, below + 1, here, below + 1, below);
                    }

                    var at = new Vector2((float)column / columns, (float)row / rows);
                    var (position, normal) = cornerAt(at);
                    positions.Add(position);
                    normals.Add(normal);
                    coordinates.Add(at);
                }
            }
        }

        public Mesh ToMesh(string name)
        {
            var mesh = new Mesh(name);
            mesh.SetPositions([.. positions]);
            mesh.SetNormals([.. normals]);
            mesh.SetTextureCoordinates([.. coordinates]);
            mesh.SetTriangles([.. triangles]);
            return mesh;
        }
    }
}
