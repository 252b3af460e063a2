namespace Yorunami.Pack;

/// <summary>Checks that every unit, enemy and helper has a figure, and that soloists can be told apart.</summary>
internal static class FigureCheck
{
    private static readonly string[] FormEndings = ["", "-evolved", "-awakened"];

    public static void Run(WorldSources world, FigureSources sources)
    {
        var recipes = HeroRecipe.ByName(sources);
        foreach (var unit in world["units"])
        {
            foreach (var name in FormEndings.Select(ending => unit["id"] + ending))
            {
                if (!recipes.TryGetValue(name, out var recipe)) throw unit.Fault($"{HeroRecipe.File} has no '{name}'");
                if (recipe["element"] != unit["element"]) throw unit.Fault($"{HeroRecipe.File} has '{name}' for another element");
            }
        }

        var creatures = sources.Json(CreatureRecipe.File)["creatures"]!.AsArray().Select(entry => $"{entry!["id"]}").ToList();
        var wanted = world["enemies"].Select(enemy => (Row: enemy, Figure: enemy["figure"]))
            .Concat(world["helpers"].Select(helper => (Row: helper, Figure: helper["id"])));
        foreach (var (row, figure) in wanted)
        {
            if (!creatures.Contains(figure)) throw row.Fault($"there is no figure '{figure}'", creatures);
        }

        // A soloist is an enemy with a trick that it does more often than its ordinary attack. Among enemies with the same
        // figure, players know it only by the colour of its element. Bosses differ by their size.
        var twins = world["enemies"].Where(enemy => !EnemyTables.IsBoss(enemy))
            .GroupBy(enemy => (Figure: enemy["figure"], Element: enemy["element"]))
            .FirstOrDefault(alike => alike.Count() > 1 && alike.Any(EnemyTables.IsSoloist));
        if (twins is null) return;

        var (usedFigure, usedElement) = twins.Key;
        throw twins.Last().Fault($"there is a {usedFigure} of {usedElement} already, and a soloist needs a colour of its own");
    }
}
