using SkiaSharp;
using Svg.Skia;

namespace Tumbleway.Engine;

/// <summary>Turns SVG text into drawing commands. Its first use takes half a second, which another thread can take over.</summary>
internal static class SvgReader
{
    private const string Sample = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8" width="8" height="8">
          <defs>
            <linearGradient id="a" x2="0" y2="1"><stop offset="0" stop-color="#123456"/></linearGradient>
            <radialGradient id="b"><stop offset="1" stop-color="#fff" stop-opacity="0.5"/></radialGradient>
            <clipPath id="c"><rect width="4" height="4" rx="1"/></clipPath>
            <filter id="d"><feGaussianBlur stdDeviation="1"/></filter>
          </defs>
          <g clip-path="url(#c)" transform="translate(1 1) rotate(5)" opacity="0.5">
            <path id="e" d="M0 0L1 1C1 2 2 2 3 3Q4 4 5 3A1 1 0 0 1 6 6Z" fill="url(#a)" stroke="#000" stroke-linejoin="round"/>
            <circle r="2" fill="url(#b)" filter="url(#d)"/><ellipse rx="1" ry="2"/><use href="#e"/>
          </g>
        </svg>
        """;

    private static readonly Lock Turn = new();

    public static SKPicture? Read(string drawing)
    {
        lock (Turn)
        {
            return new SKSvg().FromSvg(drawing);
        }
    }

    public static void WarmUp() => Read(Sample)?.Dispose();
}
