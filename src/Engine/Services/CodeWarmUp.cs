using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;
using System.Security;

namespace Tumbleway.Engine;

/// <summary>
/// Has the runtime compile code on other threads. Left alone it compiles each method at its first call, which makes the first
/// coin, jump or flight cost ten milliseconds.
/// </summary>
public static class CodeWarmUp
{
    private static readonly RuntimeTypeHandle[] Objects = [.. Enumerable.Repeat(typeof(object).TypeHandle, 8)];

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
                    Prepare(module, handle, method.Attributes.HasFlag(MethodAttributes.Virtual));
                }
            }
        }
        CompileGenerics(reader, module);
    }

    /// <summary>
    /// The generic methods that the code calls, such as the sorting of hits: each kind of number or record needs its own. Where the types
    /// depend on the caller, it is compiled for objects.
    /// </summary>
    private static void CompileGenerics(MetadataReader reader, ModuleHandle module)
    {
        var ofTypes = Enumerable.Range(1, reader.GetTableRowCount(TableIndex.MemberRef)).Select(MetadataTokens.MemberReferenceHandle)
            .Where(handle => reader.GetMemberReference(handle) is var member && member.GetKind() == MemberReferenceKind.Method
                && MetadataTokens.TryGetTableIndex(member.Parent.Kind, out var table) && table == TableIndex.TypeSpec)
            .Select(handle => (EntityHandle)handle);
        var ofMethods = Enumerable.Range(1, reader.GetTableRowCount(TableIndex.MethodSpec))
            .Select(row => MetadataTokens.EntityHandle(TableIndex.MethodSpec, row));
        foreach (var handle in ofTypes.Concat(ofMethods))
        {
            try
            {
                Prepare(module, handle);
            }
            catch (Exception failure) when (failure is ArgumentException or TypeLoadException or VerificationException)
            {
                // An interface's operation has no code of its own, and some methods take no objects.
            }
        }
    }

    private static void Prepare(ModuleHandle module, EntityHandle method, bool isVirtual = false)
    {
        var handle = module.ResolveMethodHandle(MetadataTokens.GetToken(method), Objects, Objects);
        if (isVirtual)
        {
            // Unless its address is known first, its first call through an interface compiles it again.
            handle.GetFunctionPointer();
        }
        RuntimeHelpers.PrepareMethod(handle);
    }
}
