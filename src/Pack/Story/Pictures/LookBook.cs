using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>Finds out how the people of the story look: like a unit, like a creature, or like a radio.</summary>
internal sealed class LookBook(ContentTree content, WorldSources world)
{
    private readonly FigureSources sources = new(content);
    private readonly List<string> heroFiles =
        [.. content.Files(FigureSources.Units, "*.svg"), .. content.Files(FigureSources.Rig, "*.svg")];

    private List<HeroRecipe> Heroes => field ??= [.. HeroRecipe.All(sources)];

    private JsonNode Creatures => field ??= sources.Json(CreatureRecipe.File);

    public Look Of(Person person) => person switch
    {
        { HasFigure: false } => new VoiceLook(sources),
        { IsUnit: true } => new HeroLook(sources, Heroes.First(recipe => recipe.Name == person.Figure), heroFiles),
        _ => new CreatureLook(sources, Creatures, person, person.Row.FindIn(world["story/eyes"], "creature", person.Figure)),
    };
}
