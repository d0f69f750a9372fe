using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>Draws what one camera sees: shadows, solid things, the sky behind them, then what is see-through.</summary>
internal sealed class CameraPainter(GL gl, ShaderLibrary shaders, GpuTextures textures, BatchPainter painter) : IDisposable
{
    /// <summary>Limbs and scarves reach beyond the bounds of a resting mesh.</summary>
    private const float SkinMargin = 1.6f;

    /// <summary>
    /// Shadows show little more than outlines, so the plain versions of models cast them from this share of the usual distance.
    /// </summary>
    private const float ShadowDetail = 0.35f;

    /// <summary>Metres from the eye to what <see cref="Rehearse"/> draws.</summary>
    private const float SampleDistance = 8;

    /// <summary>The share of the way to the fog's end from which on it hides everything.</summary>
    private const float SeenThroughFog = 0.97f;

    /// <summary>The share of the way into the fog from which on a landmark on the horizon covers what is lost there.</summary>
    private const float LostInFog = 0.8f;

    /// <summary>Metres. No such landmark is nearer.</summary>
    private const float LandmarksFrom = 270;

    /// <summary>The share of the way into the fog from which on things emerge. See "Shaders/Parts/Dissolve.glsl".</summary>
    private const float EmergesFrom = 0.56f;

    private static readonly Vector2 NoFog = new(1e6f, 2e6f);
    private static readonly Vector3 HighSun = new(-0.45f, 0.95f, -0.42f);

    private readonly ShadowMap shadows = new(gl, shaders, painter);
    private readonly NearLamps lamps = new();
    private readonly DrawList list = new();
    private readonly HashSet<ShaderProgram> prepared = [];
    private readonly Texture smallPattern = new(2, 2) { Repeats = true };
    private readonly Mesh sample = new();
    private bool dissolvesBySamples;

    public void Draw(Camera camera, DrawingBoard board)
    {
        var shot = Frame(camera);
        if (shot.HasShadows)
        {
            shadows.Aim(
                shot.View, MathF.Min(camera.ShadowDistance, camera.Far) * Quality.Current.ShadowReach, shot.TowardsSun, shot.CanvasRight);
        }

        Collect(camera, shot);
        lamps.Choose(camera, shot.View);
        gl.Enable(EnableCap.DepthTest);
        if (shot.HasShadows)
        {
            shadows.Draw();
        }

        Clear(camera, board, shot.IsUpsideDown);
        list.Arrange(shot.View);
        painter.Load(list);
        prepared.Clear();
        gl.Disable(EnableCap.Blend);
        DrawBatches(0, list.SolidCount, shot);
        if (camera.Clear == ClearMode.Sky)
        {
            DrawSky(shot);
        }

        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        DrawBatches(list.SolidCount, list.EmergingEnd, shot with { IsEmerging = true });
        DrawBatches(list.EmergingEnd, list.Count, shot);
    }

    /// <summary>
    /// Draws a triangle on a board whose picture is done. A driver may compile its own part of a shader only when something first shows
    /// with it, and anew for each kind of texture and each way to blend.
    /// </summary>
    public void Rehearse(Material material, Camera camera, DrawingBoard board)
    {
        shadows.Fit(Quality.Current.ShadowSize);
        board.Bind();
        gl.Enable(EnableCap.DepthTest);
        gl.Switch(EnableCap.Blend, material.IsSeeThrough);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        if (material.MainTexture is { IsPacked: true })
        {
            material = material.Copy();
            material.MainTexture = smallPattern;
        }

        var shot = Frame(camera) with { HasShadows = true };
        var middle = shot.View.Eye + shot.View.Forward * SampleDistance;
        sample.SetPositions([middle, middle + shot.View.Right, middle + shot.View.Up]);
        sample.SetTriangles([0, 1, 2, 0, 2, 1]);
        prepared.Clear();
        foreach (var special in (ReadOnlySpan<bool>)[false, true])
        {
            if (shaders.Get(material.Shader, false, material.MainTexture is not null, shadowed: true, lamplit: special, covered: special) is { } program)
            {
                Use(program, material, shot);
                painter.Draw(new(material, sample, null, false, 0, 1), program, upsideDown: false);
            }
        }

        DissolveBySamples(false);
    }

    public void Dispose() => shadows.Dispose();

    private static Shot Frame(Camera camera)
    {
        var isOffScreen = camera.Target is not null;
        var isStudio = isOffScreen && camera.Sky is null;
        var sky = camera.Sky ?? (isStudio ? Material.Require(Atmosphere.StudioSky) : Atmosphere.Sky);
        var sun = Vector3.Normalize(sky.TryGet("_SunDirection", out var direction) ? direction.AsVector3() : HighSun);
        var fog = Atmosphere.HasFog && !isOffScreen && sky.TryGet("_FogRange", out var range)
            ? new Vector2(range.X, range.Y * Quality.Current.SightReach)
            : NoFog;
        var hasShadows = !isOffScreen && camera.ShadowDistance > 0 && camera.Clear is ClearMode.Sky or ClearMode.Colour;
        var canvas = camera.View;
        return new(
            camera.WholeView, canvas.Right / canvas.Lens.Spread.X, sky, isStudio ? Vector3.Transform(sun, camera.Owner.Rotation) : sun, fog,
            hasShadows, isOffScreen, camera.ReplacementShader);
    }

    private void Collect(Camera camera, in Shot shot)
    {
        var view = shot.View;
        var emergence = Quality.Current.Plain ? float.Lerp(shot.FogRange.X, shot.FogRange.Y, EmergesFrom) : float.PositiveInfinity;
        foreach (var renderer in Renderer.All)
        {
            var mesh = renderer as MeshRenderer;
            var isRight = mesh?.IsRightVersionFor(view.Eye) ?? true;
            var isRightForShadow = shot.HasShadows && renderer.CastsShadow && (mesh?.IsRightVersionFor(view.Eye, ShadowDetail) ?? true);
            if (!(isRight || isRightForShadow) || !renderer.HasAnythingToDraw || !camera.Draws(renderer.Owner))
            {
                continue;
            }

            var material = (renderer.OwnSky ?? Atmosphere.Sky).Swapped(renderer.Material);
            var bounds = renderer.Bounds;
            var radius = bounds.HalfSize.Length() * (renderer is SkinnedMeshRenderer ? SkinMargin : 1);
            var distance = Vector3.Distance(bounds.Centre, view.Eye);
            var isSeen = material.IsBackdrop
                ? view.SeesStraight(bounds.Centre, radius)
                : distance - radius < shot.FogRange.Y && view.Sees(bounds.Centre, radius)
                    && (renderer is SkinnedMeshRenderer || mesh is null || (IsClearOfFog(bounds, shot) && view.Sees(bounds)));
            if (isSeen && isRight && radius > 0)
            {
                list.Add(renderer, material, distance, isEmerging: distance + radius > emergence && material.CanEmerge);
            }
            else if (material.MainTexture is { } coming)
            {
                textures.Expect(coming);
            }

            if (isRightForShadow && !material.IsSeeThrough && !material.IsBackdrop)
            {
                shadows.Offer(renderer, bounds.Centre, radius);
            }
        }
    }

    /// <summary>What is as pale as the air all over would only cut a piece out of the clouds and hills in the sky.</summary>
    private static bool IsClearOfFog(Bounds bounds, in Shot shot)
    {
        float sight = shot.FogRange.Y * SeenThroughFog;
        return Vector3.DistanceSquared(bounds.ClosestPoint(shot.View.Eye), shot.View.Eye) < sight * sight;
    }

    private void Clear(Camera camera, DrawingBoard board, bool upsideDown)
    {
        var area = AreaOf(camera, board);
        var (x, y) = ((int)area.X, (int)(upsideDown ? board.Height - area.Y - area.W : area.Y));
        var (width, height) = ((uint)MathF.Max(area.Z, 0), (uint)MathF.Max(area.W, 0));
        (x, y) = (x + board.X, y + board.Y);
        board.Bind();
        gl.Viewport(x, y, width, height);
        gl.DepthMask(true);
        if (camera.Clear == ClearMode.Nothing)
        {
            return;
        }

        var (red, green, blue, alpha) = camera.Background;
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(x, y, width, height);
        gl.ClearColor(red * alpha, green * alpha, blue * alpha, alpha);
        gl.Clear(ClearBufferMask.DepthBufferBit | (camera.Clear == ClearMode.Colour ? ClearBufferMask.ColorBufferBit : 0));
        gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>Left, bottom, width and height in pixels of the board.</summary>
    private static Vector4 AreaOf(Camera camera, DrawingBoard board)
    {
        var whole = new Vector4(board.Width, board.Height, board.Width, board.Height);
        if (camera.Target is not null || camera.FillsWindow)
        {
            return Vector4.Round(camera.Viewport * whole);
        }

        var canvasWidth = board.Width * Device.ScreenSize.X / Device.SightWidth;
        var area = camera.Viewport * (whole with { X = canvasWidth, Z = canvasWidth });
        return Vector4.Round(area with { X = area.X + (board.Width - canvasWidth) / 2 });
    }

    private void DrawBatches(int first, int end, in Shot shot)
    {
        (Material?, ShaderProgram?) inUse = default;
        for (var i = first; i < end; i++)
        {
            var batch = list[i];
            var texture = batch.Material.MainTexture;
            var shader = shot.ReplacementShader == "" ? batch.Material.Shader : shot.ReplacementShader;
            if (shaders.Get(shader, batch.Skin is not null, texture is not null, shot.HasShadows, lamps.Shine, shot.IsCovered) is not { } program)
            {
                continue;
            }

            if (inUse != (batch.Material, program))
            {
                inUse = (batch.Material, program);
                Use(program, batch.Material, shot);
            }

            painter.Draw(batch, program, shot.IsUpsideDown);
        }

        DissolveBySamples(false);
        gl.DepthRange(0, 1);
    }

    /// <summary>
    /// The share of the depths that backdrops get. It brings them before whatever is as pale as the air, which would cut its shape out of them.
    /// </summary>
    private static float DepthOfBackdrops(in Shot shot)
    {
        var view = shot.View;
        var lost = float.Lerp(shot.FogRange.X, shot.FogRange.Y, LostInFog);
        return lost < LandmarksFrom ? DepthAt(lost) / DepthAt(LandmarksFrom) : 1;

        float DepthAt(float distance)
        {
            var place = Vector4.Transform(new Vector4(view.Forward * distance, 1), view.ViewProjection);
            return (place.Z / place.W + 1) / 2;
        }
    }

    private void Use(ShaderProgram program, Material material, in Shot shot)
    {
        program.Use();
        if (prepared.Add(program))
        {
            Prepare(program, shot);
        }

        program.SetProperties(material, shot.Sky);
        program.Set("additive", material.Blend == Blend.Add ? 1f : 0f);
        program.Set("backdrop", material.IsBackdrop ? 1f : 0f);
        program.Set("emerging", shot.IsEmerging ? 1f : 0f);
        program.Set("twoSided", material.TwoSided ? 1f : 0f);
        gl.Switch(EnableCap.CullFace, !material.TwoSided);
        gl.DepthRange(0, material.IsBackdrop ? DepthOfBackdrops(shot) : 1);
        var samples = program.Dissolves && !material.IsSeeThrough ? Quality.Current.EdgeSamples : 0;
        program.Set("edgeSamples", (float)samples);
        DissolveBySamples(samples > 0);

        // A solid thing that fades still hides its own far side.
        gl.DepthMask(material.Blend is Blend.Solid or Blend.Curtain);
        if (material.MainTexture is { } texture)
        {
            gl.BindTexture(TextureTarget.Texture2D, textures.Get(texture).Id);
        }
    }

    /// <summary>Alpha then says how many of a pixel's samples are drawn, and each of these is solid.</summary>
    private void DissolveBySamples(bool on)
    {
        if (dissolvesBySamples != on)
        {
            dissolvesBySamples = on;
            gl.Switch(EnableCap.SampleAlphaToCoverage, on);
            gl.Switch(EnableCap.SampleAlphaToOne, on);
        }
    }

    private void Prepare(ShaderProgram program, in Shot shot)
    {
        var view = shot.View;
        program.Set("viewProjection", view.ViewProjection * Matrix4x4.CreateScale(1, shot.IsUpsideDown ? -1 : 1, 1));
        program.Set("eye", view.Eye);
        program.Set("viewForward", view.Forward);
        program.Set("canvasRight", shot.CanvasRight);
        program.Set("roomBeside", Math.Clamp(view.Lens.Spread.X * shot.CanvasRight.Length() - 1, 0, 1));
        program.Set("bendAhead", view.Bend.Ahead);
        program.Set("bendPull", view.Bend.Pull);
        program.Set("bendStart", Bend.Start);
        program.Set("towardsSun", shot.TowardsSun);
        program.Set("fogRange", shot.FogRange);
        program.Set("time", Clock.Time);
        lamps.LendTo(program);
        if (shot.HasShadows)
        {
            shadows.LendTo(program);
        }
    }

    private void DrawSky(in Shot shot)
    {
        if (shaders.Get(shot.Sky.Shader) is not { } program)
        {
            return;
        }

        var view = shot.View;
        var spread = view.Lens.IsFlat ? view.Lens.Spread / view.Lens.Spread.Y / 2 : view.Lens.Spread;
        Use(program, shot.Sky, shot);
        program.Set("viewRight", view.Right * spread.X);
        program.Set("viewUp", view.Up * (shot.IsUpsideDown ? -spread.Y : spread.Y));
        program.Set("viewForward", view.Forward);
        painter.CoverViewport();
    }

    /// <param name="CanvasRight">See "Shaders/Parts/Canvas.glsl".</param>
    /// <param name="IsEmerging">Without samples to dissolve by, what comes out of the fog is blended with what lies behind it.</param>
    /// <param name="IsUpsideDown">Off-screen pictures are drawn so, to come out top row first like any other texture.</param>
    private readonly record struct Shot(
        CameraView View, Vector3 CanvasRight, Material Sky, Vector3 TowardsSun, Vector2 FogRange, bool HasShadows, bool IsUpsideDown,
        string ReplacementShader, bool IsEmerging = false)
    {
        /// <summary>Whether this sky lays snow or icing on things.</summary>
        public bool IsCovered { get; } = Sky.TryGet("_Cover", out var cover) && cover.W > 0;
    }
}
