/*
 * Reads each table on first use, then hands every caller the same list.
 */
namespace Yorunami.Server;

internal sealed class HomeTables(GameTables tables)
{
    public List<Banner> Banners => field ??= tables.Rows("Server/banners", Banner.Read);

    public List<int> NoticeIds => field ??= tables.Rows("Server/notices", row => row.Int("id"));
}
