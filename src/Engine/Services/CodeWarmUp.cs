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
                    Prepare(module, handle, method.Attributes.HasFlag(MethodAttributes.Virtual));
                }
            }
        }
        foreach (var handle in GenericsIn(reader))
        {
            try
            {
                Prepare(module, handle);
            }
            catch (ArgumentException)
            {
                // An interface's operation has no code of its own.
            }
        }
    }

    /// <summary>
    /// The generic methods that the code calls for certain types, such as the sorting of hits: each kind of number or record needs its
    /// own.
    /// </summary>
    private static IEnumerable<EntityHandle> GenericsIn(MetadataReader reader)
    {
        for (var row = 1; row <= reader.GetTableRowCount(TableIndex.MemberRef); row++)
        {
            var handle = MetadataTokens.MemberReferenceHandle(row);
            var member = reader.GetMemberReference(handle);
            if (member.GetKind() == MemberReferenceKind.Method && member.Parent.Kind == HandleKind.TypeSpecification
                && IsForCertainTypes(reader, member.Parent))
            {
                yield return handle;
            }
        }
        for (var row = 1; row <= reader.GetTableRowCount(TableIndex.MethodSpec); row++)
        {
            var handle = MetadataTokens.MethodSpecificationHandle(row);
            var (method, types) = (reader.GetMethodSpecification(handle).Method, reader.GetMethodSpecification(handle).Signature);
            if (IsForCertainTypes(reader, types) && (method.Kind != HandleKind.MemberReference
                || IsForCertainTypes(reader, reader.GetMemberReference((MemberReferenceHandle)method).Parent)))
            {
                yield return handle;
            }
        }
    }

    private static bool IsForCertainTypes(MetadataReader reader, EntityHandle type) => type.Kind != HandleKind.TypeSpecification
        || IsForCertainTypes(reader, reader.GetTypeSpecification((TypeSpecificationHandle)type).Signature);

    /// <summary>Whether it names no type parameter. A number may look like one, which leaves out a few methods too many.</summary>
    private static bool IsForCertainTypes(MetadataReader reader, BlobHandle types) => !reader.GetBlobContent(types).AsSpan()
        .ContainsAny((byte)SignatureTypeCode.GenericTypeParameter, (byte)SignatureTypeCode.GenericMethodParameter);

    private static void Prepare(ModuleHandle module, EntityHandle method, bool isVirtual = false)
    {
        var handle = module.ResolveMethodHandle(MetadataTokens.GetToken(method));
        if (isVirtual)
        {
            // Unless its address is known first, its first call through an interface compiles it again.
            handle.GetFunctionPointer();
        }
        RuntimeHelpers.PrepareMethod(handle);
    }
}
