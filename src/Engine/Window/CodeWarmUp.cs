using System.Reflection;
using System.Runtime.CompilerServices;

namespace Yorunami.Engine;

/// <summary>
/// Compiles code beside the frames before it is first needed. Otherwise the frame that opens a screen or a wave for the first
/// time spends most of its length in the compiler. Nothing of the code is run, not even static constructors.
/// </summary>
public static class CodeWarmUp
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>Warms the engine and the game's own assembly.</summary>
    public static Task Start(Assembly game) => Task.Factory.StartNew(
        () =>
        {
            foreach (var type in typeof(CodeWarmUp).Assembly.GetTypes().Concat(game.GetTypes())) Compile(type);
        },
        TaskCreationOptions.LongRunning);

    private static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            if (!method.ContainsGenericParameters && method.GetMethodBody() != null)
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
