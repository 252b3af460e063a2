/*
 * Follows what the running game can reach and reports the screens that stay outside.
 * ReachOfTheGame sets the starting points, and Findings compares the reach with the classes,
 * taking those marked with NoWayIn into account.
 */
using Mono.Cecil;

namespace Yorunami.Content.Tests;

/// <summary>The player can come to every screen, except for those that say themselves why not.</summary>
public sealed class WayInLint : ContentLint
{
    [Fact]
    public void EveryScreenIsOpenedBySomethingThatRuns()
    {
        var code = CompiledCode.Client;
        Report(Findings(code, ReachOfTheGame(), type => code.AncestorsOf(type).Any(parent => parent.Name == nameof(GameView))));
    }

    /// <summary>All that can be used once the game has started.</summary>
    internal static Reach ReachOfTheGame()
    {
        var templates = Content.Files("Templates/", "*.xml").ToDictionary(TemplateLint.PathOf, Content.ReadText);
        var reach = new Reach(CompiledCode.Client, templates);
        var inTables = Matches(Content.Files("Tables", "*.csv"), @"([\w-]+)").Select(word => word.Value).ToHashSet();
        reach.From(CompiledCode.Client.Types[typeof(ClientProgram).FullName!].Methods);
        // Scenes are starting points, and so are templates whose name stands as a word anywhere in
        // a table, since no code need name these.
        reach.From(templates.Keys.Where(path => path.StartsWith("Scenes/") || inTables.Contains(ResourcePaths.NameOf(path))));
        return reach;
    }

    /// <summary>
    /// This extends the reach that it is given, so a caller should not use the same one again to
    /// ask what the game reaches by itself.
    /// </summary>
    internal static List<string> Findings(CompiledCode code, Reach reach, Func<TypeDefinition, bool> isScreen)
    {
        var marked = code.Types.Values.Where(IsMarked).ToList();
        // The list must be complete before the next line runs: from then on the marked classes are
        // starting points themselves, and each mark could look stale.
        var stale = marked.Where(reach.Has).Select(type => $"{type.Name}: it has a way in now: take its [NoWayIn] off").ToList();
        // A mark also covers what the class leads to, so a screen that only a marked class opens
        // needs no mark of its own.
        marked.ForEach(reach.FromAllOf);
        return
        [
            .. stale,
            .. from type in code.Types.Values
               where !type.IsAbstract && isScreen(type) && !reach.Has(type)
               select $"{type.Name}: nothing that runs opens this screen: call its opener from where the player comes, "
                   + "or mark the class (or the one that opens it) [NoWayIn(\"why\")]",
        ];
    }

    // Whether a class says itself that no way leads there.
    private static bool IsMarked(TypeDefinition type) =>
        type.CustomAttributes.Any(attribute => attribute.AttributeType.Name == nameof(NoWayInAttribute));
}
