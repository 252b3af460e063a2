/*
 * Turns the JSON of the effects into one packed book, and into small templates that refer to it by
 * its path. MakeBook merges the further files into the main one, fills gaps in the emitters from
 * the defaults, and only then deserializes, so the recipes get the defaults too. The sprites that
 * emitters name go into the book, while a second job packs the folder's drawings as pictures.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>
/// Makes the book of effects, which holds all of them, and a template for each effect. The sprites of which the effects consist
/// are also packed as pictures for the screens.
/// </summary>
public sealed class EffectStep : PackStep
{
    // This file also has the colours of all effects, and the default values of their fields.
    private const string MainFile = FigureSources.Fx + "/effects.json";

    public override string[] RerunsOnChangesIn => [.. FigureSources.Code, "Engine/Effects/EffectRecipe.cs", .. Atlas.Code];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var sources = new FigureSources(content);
        var sprites = content.Files(FigureSources.Fx, "*.svg");
        // The main file is left out, since the others are merged into it. Its own effects would be
        // refused as duplicates.
        var furtherFiles = content.Files(FigureSources.Fx, "*.json").Where(file => file != MainFile).ToList();

        // The sprites of effects can also be props and icons.
        yield return new PackJob(
            "effects", [FigureSources.Fx, FigureSources.Props, FigureSources.Icons], () => MakeBook(sources, furtherFiles));
        yield return new PackJob("effect sprites", sprites, () => Atlas.Pack(
            "Game/Fx", sprites.Select(file => Picture.FromSvg(Path.GetFileNameWithoutExtension(file), content.ReadText(file))),
            isShrunk: true));
    }

    private static IEnumerable<PackedAsset> MakeBook(FigureSources sources, List<string> furtherFiles)
    {
        var book = sources.Json(MainFile);
        var entries = book["effects"]!.AsObject();
        // Merging comes before the defaults are filled in, so that emitters from the further files
        // get them too.
        foreach (var file in furtherFiles) AddEffects(entries, sources, file);

        var defaults = book["defaults"]!.AsObject();
        foreach (var emitter in entries.SelectMany(effect => effect.Value!["emit"]!.AsArray()))
            AddMissingFields(emitter!.AsObject(), defaults);

        var effects = entries.Deserialize<Dictionary<string, EffectRecipe>>(ArtJson.Options)!;
        var palettes = book["colours"].Deserialize<Dictionary<string, EffectPalette>>(ArtJson.Options)!;
        // Emitters may share a sprite, and ToDictionary throws on a repeated key, hence Distinct.
        var sprites = effects.Values.SelectMany(effect => effect.Emit).Select(emitter => emitter.Sprite).Distinct();
        var pages = new EffectBook.Pages(palettes, effects, sprites.ToDictionary(name => name, sources.FxPiece));
        yield return new PackedAsset(PackedPaths.EffectBook + EffectBook.Extension, ArtJson.Write(pages));

        foreach (var name in effects.Keys)
        {
            yield return OneObjectTemplate.Of(
                $"Effects/Battle/ef_{name}", $"""<ParticleEffect Book="{PackedPaths.EffectBook}" Effect="{name}"/>""");
        }

        // Here the effect stays the same and the palette varies, so there is one template for each
        // palette.
        foreach (var element in palettes.Keys)
        {
            yield return OneObjectTemplate.Of(
                PackedPaths.Presence + element,
                $"""<ParticleEffect Book="{PackedPaths.EffectBook}" Effect="presence" Palette="{element}"/>""");
        }
    }

    /// <summary>
    /// Effect names have to be unique across the files. A repeated one ends in an error that names
    /// the file being added.
    /// </summary>
    private static void AddEffects(JsonObject effects, FigureSources sources, string file)
    {
        foreach (var (name, effect) in sources.Json(file)["effects"]!.AsObject())
        {
            if (effects.ContainsKey(name)) throw new ContentException(file, $"'{name}' exists already");
            // A JsonNode can have only one parent, and this one still belongs to its own file, so
            // a copy is added.
            effects.Add(name, effect!.DeepClone());
        }
    }

    /// <summary>
    /// Fields that the emitter has are kept, even if they are null. With the defaults a=1 and b=2,
    /// an emitter with b=5 ends up with b=5 and a=1. Nested objects aren't merged: the emitter's
    /// own one stands as it is.
    /// </summary>
    private static void AddMissingFields(JsonObject emitter, JsonObject defaults)
    {
        foreach (var (field, value) in defaults) emitter.TryAdd(field, value?.DeepClone());
    }
}
