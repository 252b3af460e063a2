using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Yorunami.Engine;

/// <summary>
/// Compiles code beside the frames before it is first needed. Otherwise the frame that opens a screen or a wave for the first
/// time spends most of its length in the compiler. Nothing of the game is run, not even static constructors.
/// </summary>
public static class CodeWarmUp
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    private const string SampleSprite = """{"Sheet":"a","SheetWidth":1,"Place":{"X":0},"Border":{},"Light":{"Left":{"R":1}}}""";

    private const string SamplePage = """
        <!DOCTYPE html><html lang="ja">
        <head><meta charset="utf-8"><link rel="stylesheet" href="a"><title>a</title><style>p {}</style></head><body>
        <h1 id="a">a &amp; b</h1><p class="a">a<br><b>b</b><a href="a">c</a><img src="a" width="1"></p><hr>
        <ol><li>a</li></ol><dl><dt>a</dt><dd>b</dd></dl><table><tr><th>a</th><td>b</td></tr></table></body></html>
        """;

    /// <summary>
    /// Warms the game's own assembly after those of the product that it refers to, on a third of the processors.
    /// </summary>
    public static Task Start(Assembly game) => Beside(() =>
    {
        var sprites = Beside(() => JsonSerializer.Deserialize<SpriteEntry>(SampleSprite, AssetSource.JsonOptions));
        var waiting = new ConcurrentQueue<Type>(OwnAssemblies(game).SelectMany(assembly => assembly.GetTypes()));
        var generics = new CalledGenerics();
        var compilers = Enumerable.Range(0, (Environment.ProcessorCount + 2) / 3).Select(_ => Beside(() =>
        {
            while (waiting.TryDequeue(out var type)) Compile(type, generics);
        }));
        Task.WaitAll([sprites, .. compilers]);

        // The library for pages is too large to compile whole, and builds tables before it reads its first.
        PageReader.Read(SamplePage, new Uri("about:blank"));
    });

    private static IEnumerable<Assembly> OwnAssemblies(Assembly game)
    {
        var product = game.GetName().Name!.Split('.')[0] + '.';
        return [.. game.GetReferencedAssemblies().Where(other => other.FullName.StartsWith(product)).Select(Assembly.Load), game];
    }

    private static Task Beside(Action work) => Task.Factory.StartNew(work, TaskCreationOptions.LongRunning);

    private static void Compile(Type declared, CalledGenerics generics)
    {
        if (Closed(declared) is not { } type) return;
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
        {
            if (Closed(method) is not { } closed || closed.GetMethodBody() == null) continue;

            // Without an address a method isn't compiled, and one that is only called through an interface has none yet.
            closed.MethodHandle.GetFunctionPointer();
            var arguments = closed.IsGenericMethod ? type.GenericTypeArguments.Concat(closed.GetGenericArguments()) : type.GenericTypeArguments;
            RuntimeHelpers.PrepareMethod(closed.MethodHandle, [.. arguments.Select(argument => argument.TypeHandle)]);
            generics.CompileFor(closed);
        }
    }

    // All classes share the code of a generic one.
    private static Type? Closed(Type type) =>
        !type.IsGenericTypeDefinition ? type : AnyOf(type.GetGenericArguments()) is { } any ? type.MakeGenericType(any) : null;

    private static MethodBase? Closed(MethodBase method) =>
        method is not MethodInfo { IsGenericMethodDefinition: true } generic ? method
        : AnyOf(generic.GetGenericArguments()) is { } any ? generic.MakeGenericMethod(any) : null;

    private static Type[]? AnyOf(Type[] parameters)
    {
        var any = parameters.Select(AnyOf).OfType<Type>().ToArray();
        return any.Length == parameters.Length ? any : null;
    }

    private static Type? AnyOf(Type parameter) => parameter.GetGenericParameterConstraints() switch
    {
        [] => typeof(object),
        [{ IsClass: true, ContainsGenericParameters: false } only]
            when !only.IsAssignableTo(typeof(ValueType)) && (!only.IsAbstract || !IsMade(parameter)) => only,
        _ => null,
    };

    private static bool IsMade(Type parameter) =>
        parameter.GenericParameterAttributes.HasFlag(GenericParameterAttributes.DefaultConstructorConstraint);
}
