using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>
/// A compiled shader. Its uniforms that start with an underscore are material properties, whose initial values in the
/// shader's text are their defaults; the others are the engine's.
/// </summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly GL gl;
    private readonly uint id;
    private readonly Dictionary<string, int> locations = [];
    private readonly List<Property> properties = [];

    /// <exception cref="InvalidDataException">With the compiler's complaint.</exception>
    public ShaderProgram(GL gl, string vertexText, string fragmentText)
    {
        this.gl = gl;
        id = gl.CreateProgram();
        var vertexStage = Attach(ShaderType.VertexShader, vertexText);
        var fragmentStage = Attach(ShaderType.FragmentShader, fragmentText);
        NativeHeap.LinkSparingly(() => gl.LinkProgram(id));

        // The driver keeps all that it compiled for as long as a stage is attached.
        gl.DetachShader(id, vertexStage);
        gl.DetachShader(id, fragmentStage);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0)
        {
            throw new InvalidDataException(gl.GetProgramInfoLog(id));
        }

        FindUniforms();
    }

    /// <summary>What it draws can dissolve.</summary>
    public bool Dissolves => locations.ContainsKey("edgeSamples");

    public void Use() => gl.UseProgram(id);

    public void Set(string name, int value) => gl.Uniform1(Locate(name), value);

    public void Set(string name, float value) => gl.Uniform1(Locate(name), value);

    public void Set(string name, Vector2 value) => gl.Uniform2(Locate(name), value);

    public void Set(string name, Vector3 value) => gl.Uniform3(Locate(name), value);

    public void Set(string name, Matrix4x4 value) => gl.UniformMatrix4(Locate(name), 1, false, &value.M11);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
        {
            gl.Uniform4(Locate(name), (uint)values.Length, (float*)first);
        }
    }

    public void Set(string name, ReadOnlySpan<Affine> values)
    {
        fixed (Affine* first = values)
        {
            gl.UniformMatrix3x4(Locate(name), (uint)values.Length, false, (float*)first);
        }
    }

    /// <summary>Takes each property from the material, else from the global values, else from the sky.</summary>
    public void SetProperties(Material material, Material? sky)
    {
        foreach (var (name, location, type, fallback) in properties)
        {
            var isSet = material.TryGet(name, out var value) || Material.Globals.TryGet(name, out value)
                || (sky is not null && sky.TryGet(name, out value));
            value = isSet ? value : fallback;
            if (type == UniformType.Float)
            {
                gl.Uniform1(location, value.X);
            }
            else
            {
                gl.Uniform4(location, value);
            }
        }
    }

    public void Dispose() => gl.DeleteProgram(id);

    /// <summary>OpenGL ignores values for location -1, so a shader need not use every uniform.</summary>
    private int Locate(string name) => locations.GetValueOrDefault(name, -1);

    private uint Attach(ShaderType stage, string text)
    {
        var shader = gl.CreateShader(stage);
        gl.ShaderSource(shader, text);
        gl.CompileShader(shader);
        var complaint = gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0 ? gl.GetShaderInfoLog(shader) : null;
        gl.AttachShader(id, shader);
        gl.DeleteShader(shader);
        return complaint is null ? shader : throw new InvalidDataException(complaint);
    }

    private void FindUniforms()
    {
        var count = gl.GetProgram(id, ProgramPropertyARB.ActiveUniforms);
        for (var index = 0u; index < count; index++)
        {
            var name = gl.GetActiveUniform(id, index, out _, out var type).Replace("[0]", "");
            var location = locations[name] = gl.GetUniformLocation(id, name);
            if (name.StartsWith('_') && type is UniformType.Float or UniformType.FloatVec4)
            {
                var initial = Vector4.Zero;
                gl.GetUniform(id, location, &initial.X);
                properties.Add(new(name, location, type, initial));
            }
        }
    }

    private readonly record struct Property(string Name, int Location, UniformType Type, Vector4 Fallback);
}
