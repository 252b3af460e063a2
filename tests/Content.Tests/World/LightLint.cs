namespace Yorunami.Content.Tests;

/// <summary>A fight is seen in the same light as the scenes right before and after it.</summary>
public sealed class LightLint : ContentLint
{
    // The backgrounds that show a place by day.
    private static readonly string[] DrawnByDay = ["adv_bg_park", "adv_bg_09", "roof-rain"];

    [Fact]
    public void NoSceneByDayLeadsIntoAFightInAnotherLight()
    {
        var world = new WorldSources(Content);
        var lights = world["quests"].ToDictionary(
            quest => $"110{quest["chapter"]}{quest.Int("quest"):00}", quest => quest["light"]);
        List<string> findings = [];
        foreach (var scene in world["story/scenes"].Where(row => row["place"] != "").GroupBy(row => row["label"]))
        {
            var isBefore = scene.Key.EndsWith("_before");
            var isAfter = scene.Key.EndsWith("_win");
            if (!scene.Key.StartsWith("110") || !(isBefore || isAfter)) continue;

            // The place beside the fight: the last of the scene before it, and the first of the one after it.
            var row = isAfter ? scene.First() : scene.Last();
            var words = row.Words("place");
            var light = words.ElementAtOrDefault(1) ?? "";
            var lightOfFight = lights[scene.Key.Split('_')[0]];
            if (!DrawnByDay.Contains(words[0]) || light == lightOfFight) continue;

            var fault = row.Fault($"the fight is seen in '{lightOfFight}'");
            findings.Add($"{fault.File}({fault.Line}): {fault.Message}");
        }

        Report(findings);
    }
}
