using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>Reads a unit's manner from its recipe: how the unit stands, fights and cheers.</summary>
public static class MannerMaker
{
    public const string PosesFile = FigureSources.Rig + "/poses.json";

    /// <summary>
    /// The unit's own manner, or null if the recipe has none. Then the unit moves as all figures do by default.
    /// </summary>
    public static Manner? Of(HeroRecipe recipe, FigureSources sources)
    {
        if (recipe.Manner is not { } manner) return null;

        var namedPoses = sources.Json(PosesFile);
        var cheer = (string)manner["cheer"]!;

        // Clips from habits.json replace some of the usual clips. In them, the pose "own" is how this unit stands.
        var result = new Manner(
            Poses: new() { ["own"] = Pose("rest", "ease"), ["joy"] = Pose("joy", "ease"), ["guard"] = Pose("guard", "armed") },
            Clips: new() { ["Rest"] = (string)manner["habit"]!, ["Win"] = cheer, ["Win2"] = cheer });

        // Only a unit that carries a thing in its hand has a strike. When the unit runs, it holds the thing before it.
        if (manner["strike"] != null)
        {
            result.Poses["strike"] = Pose("strike", "lunge");
            result.Clips["Attack"] = "strike";
            result.Clips["Run"] = "carry";
        }
        return result;

        // A field of the manner lists layers. Each layer is the name of a pose, or an object with changes for this unit alone. A
        // later layer replaces what an earlier one says.
        JsonObject Pose(string field, string firstLayer)
        {
            var pose = new JsonObject();
            foreach (var layer in (JsonNode?[])[firstLayer, .. manner[field]!.AsArray()])
            {
                var changes = layer as JsonObject ?? NamedPose((string)layer!);
                foreach (var (name, value) in changes) pose[name] = value?.DeepClone();
            }
            return pose;
        }

        JsonObject NamedPose(string name) => namedPoses[name] as JsonObject
            ?? throw new ContentException(HeroRecipe.File, $"{recipe.Name}: there is no pose '{name}' in {PosesFile}");
    }
}
