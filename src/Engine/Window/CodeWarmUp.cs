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

    private const string SampleSprite = """{"Sheet":"a","SheetWidth":1,"Place":{"X":0},"Border":{}}""";

    private const string SamplePage = """
        <!DOCTYPE html><html lang="ja">
        <head><meta charset="utf-8"><link rel="stylesheet" href="a"><title>a</title><style>p {}</style></head><body>
        <h1 id="a">a &amp; b</h1><p class="a">a<br><b>b</b><a href="a">c</a><img src="a" width="1"></p><hr>
        <ol><li>a</li></ol><dl><dt>a</dt><dd>b</dd></dl><table><tr><th>a</th><td>b</td></tr></table></body></html>
        """;

    /// <summary>Warms the engine and then the game's own assembly, on a third of the processors.</summary>
    public static Task Start(Assembly game) => Beside(() =>
    {
        var sprites = Beside(() => JsonSerializer.Deserialize<SpriteEntry>(SampleSprite, AssetSource.JsonOptions));
        var waiting = new ConcurrentQueue<Type>(typeof(CodeWarmUp).Assembly.GetTypes().Concat(game.GetTypes()));
        var compilers = Enumerable.Range(0, (Environment.ProcessorCount + 2) / 3).Select(_ => Beside(() =>
        {
            while (waiting.TryDequeue(out var type)) Compile(type);
        }));
        Task.WaitAll([sprites, .. compilers]);

        // The library for pages is too large to compile whole, and builds tables before it reads its first.
        PageReader.Read(SamplePage, new Uri("about:blank"));
    });

    private static Task Beside(Action work) => Task.Factory.StartNew(work, TaskCreationOptions.LongRunning);

    private static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            if (!method.ContainsGenericParameters && method.GetMethodBody() != null)
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
