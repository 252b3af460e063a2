using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Yorunami.Engine;

/// <summary>
/// Compiles the game's code on other threads, before the code is first needed. Otherwise, the frame that first opens a screen
/// would spend most of its time in the compiler. The game's own code is only compiled, not run.
/// </summary>
public static class CodeWarmUp
{
    private const BindingFlags AllDeclared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    private const string SampleSprite = """{"Sheet":"a","SheetWidth":1,"Place":{"X":0},"Border":{},"Light":{"Left":{"R":1}}}""";

    private const string SamplePage = """
        <!DOCTYPE html><html lang="ja">
        <head><meta charset="utf-8"><link rel="stylesheet" href="a"><title>a</title><style>p {}</style></head><body>
        <h1 id="a">a &amp; b</h1><p class="a">a<br><b>b</b><a href="a">c</a><img src="a" width="1"></p><hr>
        <ol><li>a</li></ol><dl><dt>a</dt><dd>b</dd></dl><table><tr><th>a</th><td>b</td></tr></table></body></html>
        """;

    /// <summary>
    /// Compiles the program's own assemblies on which the game depends, and then the game's. This keeps only a third of the
    /// processors busy, since the game and its server start at the same time.
    /// </summary>
    public static Task Start(Assembly game) => OnOwnThread(() =>
    {
        // When the JSON library first reads a sprite, it needs time to prepare itself. So it reads a sample now.
        var sampleReading = OnOwnThread(() => JsonSerializer.Deserialize<SpriteEntry>(SampleSprite, AssetSource.JsonOptions));
        var waiting = new ConcurrentQueue<Type>(OwnAssemblies(game).SelectMany(assembly => assembly.GetTypes()));
        var generics = new CalledGenerics();
        var thirdOfProcessors = (Environment.ProcessorCount + 2) / 3;
        var compilers = Enumerable.Range(0, thirdOfProcessors).Select(_ => OnOwnThread(CompileWaiting));
        Task.WaitAll([sampleReading, .. compilers]);

        // The library that reads pages is too large to be compiled as a whole. To compile only the code that pages usually need,
        // the library reads a small page with all usual elements.
        PageReader.Read(SamplePage, new Uri("about:blank"));

        void CompileWaiting()
        {
            while (waiting.TryDequeue(out var type)) Compile(type, generics);
        }
    });

    private static IEnumerable<Assembly> OwnAssemblies(Assembly game)
    {
        var product = game.GetName().Name!.Split('.')[0] + '.';
        return [.. game.GetReferencedAssemblies().Where(other => other.FullName.StartsWith(product)).Select(Assembly.Load), game];
    }

    private static Task OnOwnThread(Action work) => Task.Factory.StartNew(work, TaskCreationOptions.LongRunning);

    private static void Compile(Type declared, CalledGenerics generics)
    {
        if (WithArguments(declared) is not { } type) return;
        foreach (var declaredMethod in type.GetMethods(AllDeclared).Concat<MethodBase>(type.GetConstructors(AllDeclared)))
        {
            if (WithArguments(declaredMethod) is not { } method || method.GetMethodBody() == null) continue;

            // PrepareMethod skips a method without an address, such as one that is only called through an interface. This call
            // gives the method an address.
            method.MethodHandle.GetFunctionPointer();
            Type[] methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : [];
            var arguments = type.GenericTypeArguments.Concat(methodArguments).Select(argument => argument.TypeHandle);
            RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. arguments]);
            generics.CompileFor(method);
        }
    }

    // Gives a generic type the arguments without which it can't be compiled. Its code is the same for all classes, so any class
    // that fits will do as an argument. Returns null if no such class is found.
    private static Type? WithArguments(Type type)
    {
        if (!type.IsGenericTypeDefinition) return type;

        var arguments = ClassesFor(type.GetGenericArguments());
        return arguments is null ? null : type.MakeGenericType(arguments);
    }

    private static MethodBase? WithArguments(MethodBase method)
    {
        if (method is not MethodInfo { IsGenericMethodDefinition: true } generic) return method;

        var arguments = ClassesFor(generic.GetGenericArguments());
        return arguments is null ? null : generic.MakeGenericMethod(arguments);
    }

    private static Type[]? ClassesFor(Type[] parameters)
    {
        var classes = parameters.Select(ClassFor).OfType<Type>().ToArray();
        return classes.Length == parameters.Length ? classes : null;
    }

    private static Type? ClassFor(Type parameter)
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
