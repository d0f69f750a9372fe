using SkiaSharp;
using Svg.Skia;

namespace Tumbleway.RoadPlans;

/// <summary>Turns the drawings of the road's surfaces into textures.</summary>
internal static class RoadTextures
{
    public static void WriteAll()
    {
        string folder = Directory.CreateDirectory(Path.Combine(Content.Folder, "Textures", "Road")).FullName;
        foreach (string file in Directory.GetFiles(Path.Combine(Kit.Folder, "textures"), "*.svg"))
        {
            using var drawing = new SKSvg();
            drawing.Load(file);
            drawing.Save(Path.Combine(folder, Path.GetFileNameWithoutExtension(file) + ".png"), SKColors.Transparent);
        }
    }
}
