/*
 * Checks how errors from opening the store are translated into a ServerTrouble, first with SQLite
 * exceptions made by hand and then with a path at the limit of the allowed length.
 */
using Microsoft.Data.Sqlite;

namespace Yorunami.Server.Tests;

/// <summary>What the player is told when the server's store can't be opened.</summary>
public sealed class ServerTroubleTests
{
    // SQLite's error codes. For a failed access, 10, the next byte says of what kind it was.
    private const int Full = 13, ReadOnly = 8;
    /// <summary>
    /// The shift binds tighter than the or, so the first is 19 * 256 + 10 = 4874. Its lowest byte
    /// is again the plain code 10.
    /// </summary>
    private const int NoRoomForIndex = 10 | 19 << 8, NoRoomForPage = 10 | 3 << 8, Unreadable = 10 | 1 << 8;

    [Theory]
    [InlineData(Full, ServerTrouble.DiskFull)]
    [InlineData(NoRoomForIndex, ServerTrouble.DiskFull)]
    [InlineData(NoRoomForPage, ServerTrouble.DiskFull)]
    [InlineData(Unreadable, ServerTrouble.Unknown)]
    [InlineData(ReadOnly, ServerTrouble.NotWritable)]
    public void WhatTheStoreComplainsOfIsToldAsWhatThePlayerCanDo(int code, ServerTrouble trouble) =>
        Assert.Equal(trouble, ServerTroubleException.TroubleIn(new SqliteException("", code & 0xFF, code)));

    [Fact]
    public void APathThatIsTooLongForTheStoreIsNamedAsTheReasonAndAByteLessWillDo()
    {
        var root = Directory.CreateTempSubdirectory("server-");
        var folder = root.FullName;
        while (folder.Length < 380) folder = Path.Combine(folder, new string('d', 99));
        // Separator and name bring the path to 504 characters: a folder of 400 gets a name of 103.
        // Splitting the length over folders keeps the single names short enough for the file
        // system.
        var longest = Path.Combine(folder, new string('s', 503 - folder.Length));

        new Database(longest).Dispose();
        var error = Assert.Throws<ServerTroubleException>(() => new Database(longest + "s"));

        Assert.Equal(ServerTrouble.PathTooLong, ServerTroubleException.TroubleIn(error));
        root.Delete(recursive: true);
    }
}
