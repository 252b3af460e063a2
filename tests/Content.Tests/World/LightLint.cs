namespace Yorunami.Content.Tests;

/// <summary>A fight and the scenes right before and after it play in one light.</summary>
public sealed class LightLint : ContentLint
{
    private static readonly string[] DrawnByDay = ["adv_bg_park", "adv_bg_09", "roof-rain"];

    [Fact]
    public void NoSceneByDayLeadsIntoAFightInAnotherLight()
    {
        var world = new WorldSources(Content);
        var lights = world["quests"].ToDictionary(
            quest => $"110{quest["chapter"]}{quest.Int("quest"):00}", quest => quest["light"]);
        Report(
            from scene in world["story/scenes"].Where(row => row["place"] != "").GroupBy(row => row["label"])
            where scene.Key.StartsWith("110") && (scene.Key.EndsWith("_before") || scene.Key.EndsWith("_win"))
            let row = scene.Key.EndsWith("_win") ? scene.First() : scene.Last()
            let words = row.Words("place")
            let light = lights[scene.Key.Split('_')[0]]
            where DrawnByDay.Contains(words[0]) && (words.ElementAtOrDefault(1) ?? "") != light
            let fault = row.Fault($"the fight is seen in '{light}'")
            select $"{fault.File}({fault.Line}): {fault.Message}");
    }
}
