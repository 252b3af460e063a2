namespace Yorunami.Content.Tests;

/// <summary>The scenes of the story that the code names are there.</summary>
public sealed class SceneLint : ContentLint
{
    [Fact]
    public void EverySceneThatTheCodeNamesExists() => Report(
        from label in InCode(@"""(0\d{3}_(?:\d\d_(?:before|battle|after)|after_\d)|tutorial_(?:raid_\d{4}|FesStage_\w+))""")
            .Concat(InCode(@"NovraManager\.(?:Instance\.start|PlayThen)\(""([^""]+)""[,)]"))
        where Resources.BuiltIn<TextAsset>("NovraProject/Scenario/" + label.Value) == null
        select $"{label.Place}: there is no scene '{label.Value}'");
}
