using Microsoft.Data.Sqlite;

namespace Yorunami.Server.Tests;

public sealed class ServerTroubleTests
{
    private const int Full = 13, NoRoomForIndex = 10 | 19 << 8, NoRoomForPage = 10 | 3 << 8, Unreadable = 10 | 1 << 8, ReadOnly = 8;

    [Theory]
    [InlineData(Full, ServerTrouble.DiskFull)]
    [InlineData(NoRoomForIndex, ServerTrouble.DiskFull)]
    [InlineData(NoRoomForPage, ServerTrouble.DiskFull)]
    [InlineData(Unreadable, ServerTrouble.Unknown)]
    [InlineData(ReadOnly, ServerTrouble.NotWritable)]
    public void What_the_store_complains_of_is_told_as_what_the_player_can_do(int code, ServerTrouble trouble) =>
        Assert.Equal(trouble, ServerTroubleException.In(new SqliteException("", code & 0xFF, code)));
}
