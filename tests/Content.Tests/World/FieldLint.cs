using Yorunami.Tour;

namespace Yorunami.Content.Tests;

/// <summary>
/// Every text fits the place on the screen where players read it. The tour's stops show only one text in each of these places.
/// </summary>
public sealed class FieldLint : ContentLint
{
    [Theory]
    [InlineData("home-greeting", "words", "unit-lines", "words")]
    [InlineData("gacha-unit", "lineTxt", "units", "gacha_line")]
    [InlineData("map-quests", "titleName", "quests", "name")]
    [InlineData("map-quests", "story", "quests", "description")]
    [InlineData("quest-prepare", "title", "quests", "name")]
    [InlineData("quest-prepare", "story", "quests", "description")]
    public void ATextFitsItsField(string stop, string field, string source, string column) => Journey.Play(game =>
    {
        game.StartAt(stop);

        // A speech bubble has typed its words by then, and stays open while the time stands still.
        game.Wait(1);
        Clock.Scale = 0;
        var text = SceneConstant.UIContainer.GetAllInTree<Text>().First(each => each.Owner.Name == field);
        Report(
            from row in new WorldSources(Content)[source]
            where row[column] != ""
            from fault in Faults(row[column])
            let place = row.Fault(fault)
            select $"{place.File}({place.Line}): {place.Message}");

        List<string> Faults(string words)
        {
            text.Value = words;
            game.Host.Step();
            return Looks.LastingFaults(game).FindAll(fault => fault.Contains(field));
        }
    });
}
