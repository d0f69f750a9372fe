namespace Tumbleway.Game;

/// <summary>Moves the surface of a river chunk up and down while it is in view. Its ends stay joined to their neighbours.</summary>
public sealed class GroundWave : Component
{
    private const float Interval = 0.03f;

    private Mesh? mesh;
    private WaveCurve? waveCurve;
    private Camera? mainCamera;
    private Vector3[] baseHeight = [];
    private Vector3[] vertices = [];
    private int verticlesCountInRow;
    private float untilUpdate;

    public bool Enabled { get; set; }

    public void SetMainCamera(Camera? camera) => mainCamera = camera;

    public bool CheckPointInCamera(Vector3 position)
    {
        if (mainCamera is not { Exists: true })
        {
            return true;
        }

        float depth = Vector3.Dot(position - mainCamera.Owner.Position, mainCamera.Owner.Forward);
        return depth >= 0 && depth <= mainCamera.Far;
    }

    /// <summary>The first and last vertex of the rows in the camera's depth, away from the chunk's ends; -1 if none is.</summary>
    public void CalcVerticle(out int start, out int end)
    {
        (start, end) = (-1, -1);
        for (int row = 0; verticlesCountInRow > 0 && row < baseHeight.Length; row += verticlesCountInRow)
        {
            if (IsRowInCamera(row))
            {
                start = start < 0 ? Math.Max(row, verticlesCountInRow) : start;
                end = Math.Min(row + verticlesCountInRow, baseHeight.Length - 2 * verticlesCountInRow) - 1;
            }
        }
    }

    public void UpdateCurve()
    {
        if (!Enabled || waveCurve is null || mesh is null || verticlesCountInRow == 0)
        {
            return;
        }

        baseHeight.CopyTo(vertices, 0);
        var uv = mesh.TextureCoordinates;
        for (int row = verticlesCountInRow; row + 2 * verticlesCountInRow <= vertices.Length; row += verticlesCountInRow)
        {
            if (IsRowInCamera(row))
            {
                for (int i = row; i < row + verticlesCountInRow; i++)
                {
                    vertices[i].Y += waveCurve.HeightAt(uv[i], Clock.Time);
                }
            }
        }

        mesh.SetPositions(vertices);
    }

    protected override void Created()
    {
        waveCurve = World.First<WaveCurve>();

        // Runners walk on the still surface, so the waves need one of their own.
        var renderer = Owner.Get<MeshRenderer>();
        mesh = renderer?.Mesh = renderer.Mesh?.Copy();
        baseHeight = mesh?.Positions.ToArray() ?? [];
        vertices = new Vector3[baseHeight.Length];
        int rows = Owner.GetInParents<TrackChunkBehavior>()?.chunk?.interpolatedWaypoints.Length ?? 0;
        verticlesCountInRow = rows > 0 ? baseHeight.Length / rows : 0;
    }

    protected override void Step()
    {
        if ((untilUpdate -= Clock.Delta) <= 0)
        {
            untilUpdate = Interval;
            UpdateCurve();
        }
    }

    protected override void BecameVisible() => Enabled = true;

    protected override void BecameHidden() => Enabled = false;

    private bool IsRowInCamera(int firstVertex) => CheckPointInCamera(Owner.PointToWorld(baseHeight[firstVertex]));
}
