using System.Reflection;

namespace Yorunami.Content.Tests;

/// <summary>Every class, event and template path of the client is used by the game, or says itself why not.</summary>
public sealed class UseLint : ContentLint
{
    private const string Client = "../Client/";

    [Fact]
    public void EveryTemplatePathIsUsed()
    {
        var words = WordsOutside("Resources/Loading/PrefabPaths");
        Report(
            from path in typeof(PrefabPaths).GetFields()
            where words.Contains(path.Name) == IsMarked(path)
            select Finding($"PrefabPaths.{path.Name}", IsMarked(path)));
    }

    [Fact]
    public void EveryEventIsToldToSomebody()
    {
        var words = WordsOutside("Core/Events/EngineEventType");
        var heard = TextFlow.Into(
            from call in TextFlow.Client.Calls
            where call.Method.Name == nameof(EngineEventManager.AddEventListener)
            select call.Arguments[^2]).Select(word => word.Value).ToHashSet();
        Report(
            from name in typeof(EngineEventType).GetFields()
            let isUsed = words.Contains(name.Name) && heard.Contains((string)name.GetValue(null)!)
            where isUsed == IsMarked(name)
            select Finding($"EngineEventType.{name.Name}", IsMarked(name)));
    }

    /// <summary>
    /// The code writes a template's path only in PrefabPaths. So whoever wants to know what opens a template searches for one
    /// name.
    /// </summary>
    [Fact]
    public void TemplatePathsStandInOnePlace()
    {
        var templates = Content.Files("Templates/Game", "*.xml").Select(TemplateLint.PathOf).ToHashSet();
        Report(
            from text in InCode("\"(Game/[^\"]+)\"")
            where templates.Contains(text.Value) && !text.Place.Contains("PrefabPaths") && !text.Place.Contains("DevTools")
            select $"{text.Place}: {text.Value} belongs in PrefabPaths");
    }

    [Fact]
    public void EveryClassIsKnownToTheGame()
    {
        var fileOf = Rooms.ClassesIn(Content.Files(Client, "*.cs").Select(file => (file, Content.ReadText(file))));
        var known = new Rooms(CompiledCode.Client, fileOf).Acquaintances().Select(pair => pair.Known).ToHashSet();
        known.UnionWith(Matches(Content.Files("Templates/", "*.xml"), @"\b([A-Z]\w+)").Select(word => word.Value));

        // Constants are filled in by the compiler, and attributes are no code: only the text tells who knows those.
        var named = Matches(
            [.. Content.Files(Client, "*.cs"), .. Content.Files("../Game/", "*.cs")],
            @"(?<!//.*|class |record |struct )\b([A-Z]\w+)");
        known.UnionWith(named.Where(word => !IsIn(word.Place, fileOf.GetValueOrDefault(word.Value))).Select(word => word.Value));

        Report(
            from type in typeof(ClientProgram).Assembly.GetTypes()
            let name = type.Name.Split('`')[0]
            let callName = name.EndsWith(nameof(Attribute)) ? name[..^nameof(Attribute).Length] : name
            where !type.IsNested && fileOf.ContainsKey(name) && type.GetCustomAttribute<NoWayInAttribute>() is null
            where known.Contains(callName) == IsMarked(type)
            select Finding(name, IsMarked(type)));

        static bool IsIn(string place, string? file) => file is not null && place.StartsWith(file.Replace("../", "") + "(");
    }

    // All words in the client's code, except for those in one file.
    private static HashSet<string> WordsOutside(string file) =>
        [.. InCode(@"\b([A-Za-z]\w+)").Where(word => !word.Place.Contains(file)).Select(word => word.Value)];

    /// <summary>Whether a member says itself that nothing uses it.</summary>
    internal static bool IsMarked(MemberInfo member) => member.GetCustomAttribute<UnusedAttribute>() is not null;

    private static string Finding(string name, bool isMarked) => isMarked
        ? $"{name} is used now: take its [Unused] off"
        : $"{name}: nothing uses it: remove it or, if its name is given (README, Names), say why with [Unused(\"why\")]";
}
