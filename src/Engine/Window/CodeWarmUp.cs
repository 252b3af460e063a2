using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Yorunami.Engine;

/// <summary>
/// Compiles the game's code before it is first needed, beside the frames. Otherwise, the frame that first opens a screen spends
/// most of its time in the compiler. None of the code is run, not even static constructors.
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
    /// Compiles the game's assembly, after those of this program that it refers to. It uses a third of the processors.
    /// </summary>
    public static Task Start(Assembly game) => Beside(() =>
    {
        // The JSON library prepares itself for a class when it first reads one.
        var sprites = Beside(() => JsonSerializer.Deserialize<SpriteEntry>(SampleSprite, AssetSource.JsonOptions));
        var waiting = new ConcurrentQueue<Type>(OwnAssemblies(game).SelectMany(assembly => assembly.GetTypes()));
        var generics = new CalledGenerics();
        var compilers = Enumerable.Range(0, (Environment.ProcessorCount + 2) / 3).Select(_ => Beside(() =>
        {
            while (waiting.TryDequeue(out var type)) Compile(type, generics);
        }));
        Task.WaitAll([sprites, .. compilers]);

        // The library that reads pages is too large to be compiled as a whole. So it reads a small page with all usual elements.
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

            // PrepareMethod skips a method without an address, such as one that is only called through an interface. This call
            // gives it one.
            closed.MethodHandle.GetFunctionPointer();
            Type[] own = closed.IsGenericMethod ? closed.GetGenericArguments() : [];
            var arguments = type.GenericTypeArguments.Concat(own).Select(argument => argument.TypeHandle);
            RuntimeHelpers.PrepareMethod(closed.MethodHandle, [.. arguments]);
            generics.CompileFor(closed);
        }
    }

    // Generic code is compiled only once for all classes. So any class that fits stands for them all; null if none is found.
    private static Type? Closed(Type type)
    {
        if (!type.IsGenericTypeDefinition) return type;

        var arguments = AnyOf(type.GetGenericArguments());
        return arguments is null ? null : type.MakeGenericType(arguments);
    }

    private static MethodBase? Closed(MethodBase method)
    {
        if (method is not MethodInfo { IsGenericMethodDefinition: true } generic) return method;

        var arguments = AnyOf(generic.GetGenericArguments());
        return arguments is null ? null : generic.MakeGenericMethod(arguments);
    }

    private static Type[]? AnyOf(Type[] parameters)
    {
        var any = parameters.Select(AnyOf).OfType<Type>().ToArray();
        return any.Length == parameters.Length ? any : null;
    }

    // A class that fits a parameter, or null if none is found.
    private static Type? AnyOf(Type parameter)
    {
        var constraints = parameter.GetGenericParameterConstraints();
        if (constraints is []) return typeof(object);
        if (constraints is not [{ IsClass: true, ContainsGenericParameters: false } baseClass]) return null;

        // "where T : struct" is listed as the class ValueType. Code for structs can't be compiled for all of them at once.
        if (baseClass.IsAssignableTo(typeof(ValueType))) return null;

        // With "where T : new()" the code creates objects, which an abstract class doesn't allow.
        var createsObjects = parameter.GenericParameterAttributes.HasFlag(
            GenericParameterAttributes.DefaultConstructorConstraint);
        return createsObjects && baseClass.IsAbstract ? null : baseClass;
    }
}
