namespace Yorunami.Content.Tests;

/// <summary>
/// No row stands twice in a list. When two changes are merged, these lists keep the rows of both sides, so an old row can come
/// back beside its changed form.
/// </summary>
public sealed class DoublesLint : ContentLint
{
    private const string Pictures = "Art/pictures.txt";

    [Theory]
    [InlineData("World/texts.csv", @"^([\w.-]+),")]
    [InlineData("Tables/InitLoad/sound.csv", @"^(\d+),")]
    [InlineData("Tables/InitLoad/sound.csv", @"^\d+,([^,]+),")]
    [InlineData(Pictures, @"^([^#\s]\S*)")]
    [InlineData("delivery.txt", @"^(\w+ +\S+)")]
    [InlineData("Tables/references.txt", @"^([^#\s].*\S)")]
    [InlineData("../Client/acquaintances.txt", @"^([^#\s][^:]*):")]
    public void NoRowIsThereTwice(string list, string key) => Report(
        from row in Matches([list], key)
        group row.Place by string.Join(' ', row.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)) into same
        where same.Count() > 1
        select $"{string.Join(", ", same)}: '{same.Key}' is there {same.Count()} times: keep one row");

    [Fact]
    public void NoDrawingIsHiddenByOneThatIsLentToItsName() => Report(
        from row in Content.Rows(Pictures)
        where row.Cells is [var name, var lent, ..] && !lent.Contains('=') && lent != name && Content.Exists($"Art/{name}.svg")
        select $"{Pictures}({row.Line}): {row.Cells[0]} has a drawing of its own, which this row hides");
}
