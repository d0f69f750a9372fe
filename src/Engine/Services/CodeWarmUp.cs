using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;

namespace Tumbleway.Engine;

/// <summary>
/// Has the runtime compile code on other threads. Left alone it compiles each method at its first call, which makes the first
/// coin, jump or flight cost ten milliseconds.
/// </summary>
public static class CodeWarmUp
{
    public static Task Start(params Assembly[] assemblies) =>
        Task.WhenAll([Task.Run(SvgReader.WarmUp), .. assemblies.Select(assembly => Task.Run(() => Compile(assembly)))]);

    /// <summary>Names the methods by their tokens: reflection would keep a description of each for good.</summary>
    private static unsafe void Compile(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out var tables, out var length))
        {
            return;
        }

        var reader = new MetadataReader(tables, length);
        var module = assembly.ManifestModule.ModuleHandle;
        foreach (var type in reader.TypeDefinitions.Select(reader.GetTypeDefinition).Where(type => type.GetGenericParameters().Count == 0))
        {
            foreach (var handle in type.GetMethods())
            {
                var method = reader.GetMethodDefinition(handle);
                if (method.RelativeVirtualAddress != 0 && method.GetGenericParameters().Count == 0)
                {
                    RuntimeHelpers.PrepareMethod(module.ResolveMethodHandle(MetadataTokens.GetToken(handle)));
                }
            }
        }
    }
}
