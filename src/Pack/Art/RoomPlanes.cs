using System.Xml.Linq;

namespace Yorunami.Pack;

/// <summary>
/// Parts a room's drawing into what is far and what is near, where the <c>data-move</c> of its groups leaps the most.
/// </summary>
internal static class RoomPlanes
{
    public const string Far = "far", Near = "near";

    private const string Move = "data-move";

    public static bool HasPlanes(string file, ContentTree content) =>
        Path.GetFileName(file).StartsWith("room-", StringComparison.Ordinal) && content.ReadText(file).Split(Move).Length > 2;

    public static string Only(string plane, string svg)
    {
        var drawing = XElement.Parse(svg);
        var groups = drawing.Elements().Where(part => part.Attribute(Move) != null).ToList();
        var firstNear = groups.Zip(groups.Skip(1))
            .MaxBy(pair => (float)pair.Second.Attribute(Move)! - (float)pair.First.Attribute(Move)!).Second;
        drawing.Elements().Where(part => part.Name.LocalName != "defs" && part.IsBefore(firstNear) != (plane == Far)).Remove();
        return drawing.ToString();
    }
}
