namespace Yorunami.Pack;

/// <summary>
/// Makes the table of the notices' numbers, by which a client knows the unread notices. Their texts have the keys
/// "notice.NUMBER".
/// </summary>
internal static class NoticeTable
{
    public static DerivedTable Derive(WorldSources world)
    {
        var table = new DerivedTable("Server/notices");
        foreach (var text in world["texts"])
        {
            if (text["key"].Split('.') is ["notice", var number] && int.TryParse(number, out var id)) table.Add(new { id });
        }
        return table;
    }
}
