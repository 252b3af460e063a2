using Mono.Cecil;

namespace Yorunami.Content.Tests;

/// <summary>The templates are sound, exist wherever they are named, and are all used.</summary>
public sealed class TemplateLint : ContentLint
{
    private const string Folder = "Templates/";

    private static readonly List<string> Files = Content.Files(Folder, "*.xml");

    private static readonly HashSet<string> NamedPaths =
        [.. typeof(PrefabPaths).GetFields().Select(field => (string)field.GetValue(null)!)];

    [Fact]
    public void EveryTemplateIsSound() => Report(Files.Where(file => !IsStyleSheet(file)).SelectMany(FaultsOf));

    [Fact]
    public void WhatShipsWithTheProgramNeedsNoDownload()
    {
        var builtIn = Files.Where(file => !IsStyleSheet(file) && Resources.BuiltIn<Template>(PathOf(file)) != null).ToList();
        var known = builtIn.SelectMany(FaultsOf).ToList();

        // A new host, so that no template remembers what it has found.
        using var offline = new HeadlessHost();
        Report(builtIn.SelectMany(FaultsOf).Except(known).Select(fault => fault + " before the first download"));
    }

    [Fact]
    public void EveryTemplateThatTheCodeNamesExists() => Report(
        from path in RequiredPaths(TextFlow.Client)
        where Resources.Find<Template>(path.Value) == null
        select $"{path.Place}: there is no template {path.Value}");

    [Fact]
    public void EveryTemplateHasAWayIn()
    {
        var inCode = PathsInCode().Select(path => path.Value).Except(["Game/"]).ToList();
        var inTemplates = Matches(Files, @"[""<]([\w/.-]*\w)").Select(word => word.Value.Replace('.', '/')).ToHashSet();
        var inTables = Matches(Content.Files("Tables", "*.csv"), @"([\w-]+)").Select(word => word.Value).ToHashSet();

        var unused = typeof(PrefabPaths).GetFields().Where(UseLint.IsMarked)
            .Select(field => (string)field.GetValue(null)!).ToHashSet();

        Report(
            from file in Files
            let path = PathOf(file)
            where !IsStyleSheet(file) && !unused.Contains(path)
            where !inTemplates.Contains(path) && !inTables.Contains(ResourcePaths.NameOf(path))
            where !inCode.Exists(named => named == path || (IsPrefix(named) && path.StartsWith(named)))
            select $"{file}(1): no code, table or other template leads here");
    }

    [Fact]
    public void EveryScreenHasATemplate()
    {
        var words = Matches(Files, @"(\b[A-Z]\w+)").Concat(InCode(@"(?:Add|Open|InstantiateStackView)<(\w+)>"))
            .Select(word => word.Value);
        var screens = typeof(GameView).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(GameView)) && type.IsSealed);
        Report(screens.Select(type => type.Name).Except(words).Select(name => $"{name}: nothing ever makes this screen"));
    }

    /// <summary>The texts in the code that are loaded as templates, or look like a template's path.</summary>
    internal static IEnumerable<Literal> RequiredPaths(TextFlow flow)
    {
        var loads = flow.Calls
            .Where(call => call.Method is GenericInstanceMethod { GenericArguments: [{ Name: nameof(Template) }] });
        return TextFlow.Into(loads.SelectMany(call => call.Arguments.TakeLast(1)))
            .Union(flow.Literals.Where(text => LooksLikeOne(text.Value)));
    }

    private static bool LooksLikeOne(string text) => text.StartsWith("Game/") && !IsPrefix(text)
        && (NamedPaths.Contains(text) || text.Contains("prefab/", StringComparison.OrdinalIgnoreCase));

    /// <summary>The path by which the game names the template in a file.</summary>
    internal static string PathOf(string file) => ResourcePaths.FromDisk(file[Folder.Length..^Template.Extension.Length]);

    private static bool IsStyleSheet(string file) => PathOf(file) == "Kit/Styles";

    // Whether this is only the beginning of a path, to which the code adds a name.
    private static bool IsPrefix(string path) => path[^1] is '/' or '_';

    private static IEnumerable<string> FaultsOf(string file) =>
        new Template(PathOf(file) + Template.Extension, Content.ReadText(file)).Check().Select(fault => Folder + fault);

    // The paths that are written in the code, and the constants for paths that it uses.
    private static IEnumerable<(string Value, string Place)> PathsInCode() =>
        InCode(@"""(\w+/[\w/]*)[""{]").Where(path => !path.Place.Contains(nameof(PrefabPaths)))
            .Concat(ConstantsInUse(typeof(PrefabPaths)));
}
