using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>
/// Compiles the shaders of "content/Shaders" when they are first needed. A shader is NAME.frag with NAME.vert or, if there is
/// none, with "Surface.vert". One that is missing or damaged is reported once, and nothing is drawn with it.
/// </summary>
internal sealed class ShaderLibrary(GL gl) : IDisposable
{
    /// <summary>The driver's compiler holds megabytes, but is slow to start again, so it is let go only after a lull.</summary>
    private const int FramesCompilerIsKept = 60;

    private static readonly Regex Include = new("^#include \"(.+)\"", RegexOptions.Multiline);

    private readonly Dictionary<Variant, ShaderProgram?> programs = [];
    private readonly bool canReleaseCompiler = gl.IsExtensionPresent("GL_ARB_ES2_compatibility");
    private long framesSinceCompiling;

    /// <param name="lamplit">Without lamps a shader takes a quarter less work, even if it would find none to count.</param>
    /// <param name="covered">Snow or icing lies on what looks up; only plain light does it in another way then.</param>
    public ShaderProgram? Get(
        string name, bool skinned = false, bool textured = false, bool shadowed = false, bool lamplit = false, bool covered = false)
    {
        var plain = Quality.Current.Plain;
        var taps = shadowed ? Quality.Current.ShadowTaps : 0;
        return Get(new Variant(name, skinned, textured, taps, lamplit && !plain, covered && plain && !skinned && !textured, plain));
    }

    public void EndFrame()
    {
        if (++framesSinceCompiling == FramesCompilerIsKept && canReleaseCompiler)
        {
            gl.ReleaseShaderCompiler();
        }
    }

    public void Dispose()
    {
        foreach (var program in programs.Values.Distinct())
        {
            program?.Dispose();
        }
    }

    private static string Read(string file) => Include.Replace(
        Content.ReadText($"Shaders/{file}") ?? throw new FileNotFoundException($"there is no file {file}"),
        line => Read(line.Groups[1].Value));

    private ShaderProgram? Get(in Variant variant)
    {
        if (!programs.TryGetValue(variant, out var program))
        {
            programs[variant] = program = Compile(variant);
            framesSinceCompiling = 0;
        }

        return program;
    }

    /// <summary>What no shadow falls on is the same program with shadows and without.</summary>
    private ShaderProgram? Compile(Variant variant)
    {
        try
        {
            var vertexFile = Content.FindFile($"Shaders/{variant.Name}.vert") is null ? "Surface.vert" : $"{variant.Name}.vert";
            var fragmentText = Read($"{variant.Name}.frag");
            return variant is { ShadowTaps: > 0 } or { Lamplit: true } or { Covered: true } && !fragmentText.Contains("SHADOW_TAPS")
                ? Get(variant with { ShadowTaps = 0, Lamplit = false, Covered = false })
                : new(gl, variant.Heading + Read(vertexFile), variant.Heading + fragmentText);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException)
        {
            Log.Error($"Shaders/{variant.Name}: {fault.Message}");
            return null;
        }
    }

    private readonly record struct Variant(string Name, bool Skinned, bool Textured, int ShadowTaps, bool Lamplit, bool Covered, bool Plain)
    {
        public string Heading =>
            $"#version 330\n#define MAX_BONES {SkinnedMeshRenderer.MaxBones}\n#define SHADOW_TAPS {ShadowTaps}\n"
            + Flag("SKINNED", Skinned) + Flag("TEXTURED", Textured) + Flag("PLAIN", Plain) + Flag("LAMPLIT", Lamplit) + Flag("COVERED", Covered);

        private static string Flag(string name, bool isSet) => isSet ? $"#define {name}\n" : "";
    }
}
