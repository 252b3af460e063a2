using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>Lays the poses that a recipe names, and its own changes to them, over each other.</summary>
public static class MannerMaker
{
    public const string PosesFile = FigureSources.Rig + "/poses.json";

    /// <summary>None for a recipe that says nothing: it stands and cheers as the rig does.</summary>
    public static Manner? Of(HeroRecipe recipe, FigureSources sources)
    {
        if (recipe.Manner is not { } manner) return null;
        var poses = sources.Json(PosesFile);
        var own = new Manner(
            new() { ["own"] = Joined("rest", "ease"), ["joy"] = Joined("joy", "ease"), ["guard"] = Joined("guard", "armed") },
            new() { ["Rest"] = (string)manner["habit"]!, ["Win"] = (string)manner["cheer"]!, ["Win2"] = (string)manner["cheer"]! });
        if (manner["strike"] != null)
        {
            own.Poses["strike"] = Joined("strike", "lunge");
            (own.Clips["Attack"], own.Clips["Run"]) = ("strike", "carry");
        }
        return own;

        JsonObject Joined(string field, string start)
        {
            var whole = new JsonObject();
            foreach (var layer in (JsonNode?[])[start, .. manner[field]!.AsArray()])
            {
                var fields = layer as JsonObject ?? poses[(string)layer!] as JsonObject
                    ?? throw new ContentException(HeroRecipe.File, 1, $"{recipe.Name}: there is no pose '{layer}' in {PosesFile}");
                foreach (var (name, value) in fields) whole[name] = value?.DeepClone();
            }
            return whole;
        }
    }
}
