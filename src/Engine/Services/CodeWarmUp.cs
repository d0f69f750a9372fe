using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tumbleway.Engine;

/// <summary>
/// Has the runtime compile code on other threads. Left alone it compiles each method at its first call, which makes the first
/// coin, jump or flight cost ten milliseconds.
/// </summary>
public static class CodeWarmUp
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    public static Task Start(params Assembly[] assemblies) =>
        Task.WhenAll([Task.Run(SvgReader.WarmUp), .. assemblies.Select(assembly => Task.Run(() => Compile(assembly)))]);

    private static void Compile(Assembly assembly)
    {
        var methods = assembly.GetTypes()
            .SelectMany(type => type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)));
        foreach (var method in methods.Where(IsCompilable))
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }

    private static bool IsCompilable(MethodBase method) =>
        method is { IsAbstract: false, ContainsGenericParameters: false } && method.GetMethodBody() is not null;
}
