using System.Xml.Linq;

namespace Yorunami.Pack;

/// <summary>
/// Divides the drawing of a room into two planes: far and near. The groups of such a drawing have a <c>data-move</c>, and the
/// near plane begins with the group where that rises the most.
/// </summary>
internal static class RoomPlanes
{
    public const string Far = "far", Near = "near";

    private const string Move = "data-move";

    /// <summary>Whether a drawing is a room of which at least two groups have a <c>data-move</c>.</summary>
    public static bool HasPlanes(string file, ContentTree content)
    {
        var isRoom = Path.GetFileName(file).StartsWith("room-", StringComparison.Ordinal);
        return isRoom && content.ReadText(file).Split(Move).Length > 2;
    }

    /// <summary>The drawing with only one of its planes.</summary>
    public static string Only(string plane, string svg)
    {
        var drawing = XElement.Parse(svg);
        var groups = drawing.Elements().Where(part => part.Attribute(Move) != null).ToList();
        var firstNear = groups.Zip(groups.Skip(1))
            .MaxBy(pair => (float)pair.Second.Attribute(Move)! - (float)pair.First.Attribute(Move)!).Second;

        var isFar = plane == Far;
        drawing.Elements().Where(part => part.Name.LocalName != "defs" && part.IsBefore(firstNear) != isFar).Remove();
        return drawing.ToString();
    }
}
