using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>The book of effects with a template for each, and their sprites once more as pictures for the screens.</summary>
public sealed class EffectStep : PackStep
{
    private const string File = FigureSources.Fx + "/effects.json";

    public override string[] Code => [.. FigureSources.Code, "Engine/Effects/EffectRecipe.cs", .. Atlas.Code];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var sources = new FigureSources(content);
        var sprites = content.Files(FigureSources.Fx, "*.svg");
        var chapters = content.Files(FigureSources.Fx, "*.json").Where(file => file != File).ToList();
        yield return new PackJob(
            "effects", [FigureSources.Fx, FigureSources.Props, FigureSources.Icons], () => Book(sources, chapters));
        yield return new PackJob("effect sprites", sprites, () => Atlas.Pack(
            "Game/Fx", sprites.Select(file => Picture.FromSvg(Path.GetFileNameWithoutExtension(file), content.ReadText(file))),
            isShrunk: true));
    }

    private static IEnumerable<PackedAsset> Book(FigureSources sources, List<string> chapters)
    {
        var book = sources.Json(File);
        foreach (var chapter in chapters) AddEffects(book["effects"]!.AsObject(), sources, chapter);
        foreach (var emitter in book["effects"]!.AsObject().SelectMany(effect => effect.Value!["emit"]!.AsArray()))
            FillIn(emitter!.AsObject(), book["defaults"]!.AsObject());

        var effects = book["effects"].Deserialize<Dictionary<string, EffectRecipe>>(ArtJson.Options)!;
        var palettes = book["colours"].Deserialize<Dictionary<string, EffectPalette>>(ArtJson.Options)!;
        var sprites = effects.Values.SelectMany(effect => effect.Emit).Select(emitter => emitter.Sprite).Distinct();
        var pages = new EffectBook.Pages(palettes, effects, sprites.ToDictionary(name => name, sources.FxPiece));
        yield return new PackedAsset(PackedPaths.EffectBook + EffectBook.Extension, ArtJson.Write(pages));

        foreach (var name in effects.Keys)
        {
            yield return OneObjectTemplate.Of(
                $"Effects/Battle/ef_{name}", $"""<ParticleEffect Book="{PackedPaths.EffectBook}" Effect="{name}"/>""");
        }

        foreach (var element in palettes.Keys)
        {
            yield return OneObjectTemplate.Of(
                PackedPaths.Presence + element,
                $"""<ParticleEffect Book="{PackedPaths.EffectBook}" Effect="presence" Palette="{element}"/>""");
        }
    }

    private static void AddEffects(JsonObject effects, FigureSources sources, string file)
    {
        foreach (var (name, effect) in sources.Json(file)["effects"]!.AsObject())
            if (!effects.TryAdd(name, effect!.DeepClone())) throw new ContentException(file, 1, $"'{name}' exists already");
    }

    private static void FillIn(JsonObject emitter, JsonObject defaults)
    {
        foreach (var (field, value) in defaults) emitter.TryAdd(field, value?.DeepClone());
    }
}
