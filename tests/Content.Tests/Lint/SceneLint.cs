using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

/// <summary>The scenes of the story that the code names are there, and none is left over.</summary>
public sealed class SceneLint : ContentLint
{
    [Fact]
    public void EverySceneIsPlayed()
    {
        // Chapters, quests and the night stall have the labels of their scenes. All others are named by the code.
        var ofTheStory = new Regex($"^(c[0-9]|11[0-9]{{4}}_|{StoryFiles.StallScenes})");
        var named = InCode("\"([^\"]+)\"").Select(text => text.Value).ToHashSet();
        Report(
            from line in new WorldSources(Content)["story/scenes"].DistinctBy(row => row["label"])
            let label = line["label"]
            where !ofTheStory.IsMatch(label) && !named.Contains(label)
            let fault = line.Fault($"nothing plays the scene '{label}'")
            select $"{fault.File}({fault.Line}): {fault.Message}");
    }

    [Fact]
    public void EverySceneThatTheCodeNamesExists() => Report(
        from label in InCode(@"""(0\d{3}_(?:\d\d_(?:before|battle|after)|after_\d)|tutorial_(?:raid_\d{4}|FesStage_\w+))""")
            .Concat(InCode(@"NovraManager\.(?:Instance\.start|PlayThen)\(""([^""]+)""[,)]"))
        where Resources.BuiltIn<TextAsset>("NovraProject/Scenario/" + label.Value) == null
        select $"{label.Place}: there is no scene '{label.Value}'");
}
