using System.Reflection;
using System.Runtime.CompilerServices;

namespace Yorunami.Engine;

/// <summary>
/// Compiles code beside the frames before it is first needed. Otherwise the frame that opens a screen or a wave for the first
/// time spends most of its length in the compiler. Nothing of the game is run, not even static constructors.
/// </summary>
public static class CodeWarmUp
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    private const string SamplePage = """
        <!DOCTYPE html><html lang="ja"><head><meta charset="utf-8"><title>a</title><style>p {}</style></head><body>
        <h1 id="a">a &amp; b</h1><p class="a">a<br><b>b</b><a href="a">c</a><img src="a" width="1"></p><hr>
        <ol><li>a</li></ol><dl><dt>a</dt><dd>b</dd></dl><table><tr><th>a</th><td>b</td></tr></table></body></html>
        """;

    /// <summary>Warms the engine and the game's own assembly.</summary>
    public static Task Start(Assembly game) => Task.Factory.StartNew(
        () =>
        {
            foreach (var type in typeof(CodeWarmUp).Assembly.GetTypes().Concat(game.GetTypes())) Compile(type);

            // The library for pages is too large to compile whole, and builds tables before it reads its first.
            PageReader.Read(SamplePage, new Uri("about:blank"));
        },
        TaskCreationOptions.LongRunning);

    private static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            if (!method.ContainsGenericParameters && method.GetMethodBody() != null)
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
