namespace Yorunami.Pack;

/// <summary>
/// The numbers of the notices, by which a client tells the unread ones: the texts whose key is "notice.NUMBER".
/// </summary>
internal static class NoticeTable
{
    public static DerivedTable Derive(WorldSources world)
    {
        var table = new DerivedTable("Server/notices");
        foreach (var text in world["texts"])
            if (text["key"].Split('.') is ["notice", var number] && int.TryParse(number, out var id)) table.Add(new { id });
        return table;
    }
}
