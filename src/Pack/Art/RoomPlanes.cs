using System.Xml.Linq;

namespace Yorunami.Pack;

/// <summary>
/// Divides the drawing of a room into a far and a near plane, which the game moves differently as the player comes in. The
/// drawing's groups say with <c>data-move</c> how near they are: 0 for the wall, and more for what stands before it. The near
/// plane begins where this number rises the most from one group to the next.
/// </summary>
internal static class RoomPlanes
{
    public const string Far = "far", Near = "near";

    private const string Nearness = "data-move";

    public static bool HasPlanes(string file, ContentTree content)
    {
        var isRoom = Path.GetFileName(file).StartsWith("room-", StringComparison.Ordinal);
        if (!isRoom) return false;

        var groupsWithNearness = content.ReadText(file).Split(Nearness).Length - 1;
        return groupsWithNearness >= 2;
    }

    public static string Only(string plane, string svg)
    {
        var drawing = XElement.Parse(svg);
        var groups = drawing.Elements().Where(part => part.Attribute(Nearness) != null).ToList();
        var firstNear = groups.Zip(groups.Skip(1)).MaxBy(pair => NearnessOf(pair.Second) - NearnessOf(pair.First)).Second;

        // The definitions stay, since both planes refer to them.
        var parts = drawing.Elements().Where(part => part.Name.LocalName != "defs");
        parts.Where(part => PlaneOf(part) != plane).Remove();
        return drawing.ToString();

        string PlaneOf(XElement part) => part.IsBefore(firstNear) ? Far : Near;
    }

    private static float NearnessOf(XElement group) => (float)group.Attribute(Nearness)!;
}
