/*
 * Tests what the friend manager remembers between lists and logins, how one friend's record is
 * decoded, and how the time since a last login is worded. Assigning `friendInfoList_myFriend` is
 * what updates `newFriendCont`, so the order of assignments matters. A second `LogIn` plays the
 * part of a restart, with the same or another player id.
 */
namespace Yorunami.Client.Tests;

public sealed class FriendStoreTests : PlayerTest
{
    private static FriendManager Friends => FriendManager.Instance;

    [Fact]
    public void NewFriendsAreCountedFromTheSecondListOnAndForgottenWithAShorterOne()
    {
        // The first list, of 3, is the baseline: 5 gives 2 new friends and 6 gives 3. A list of 4
        // is shorter than the one before it, so the count returns to 0 although 4 is more than 3.
        var counts = new[] { 3, 5, 5, 6, 4 }.Select(length =>
        {
            Friends.friendInfoList_myFriend = Some(length);
            return Friends.newFriendCont;
        });

        // `ToList` runs the lambda once for each length; a second enumeration would assign the
        // lists again and change the counts.
        Assert.Equal([0, 2, 2, 3, 0], counts.ToList());
    }

    [Theory]
    [InlineData(Me, 2, 3)]
    [InlineData(Me + 1, 0, 0)]
    public void OnlyTheSameAccountFindsItsListsAfterARestart(int nextId, int kept, int fresh)
    {
        LogIn();
        Friends.friendInfoList_myFriend = Some(1);
        Friends.friendInfoList_Searched = Some(2);

        LogIn(new { playerId = nextId });
        Friends.friendInfoList_myFriend = Some(4);
        // For the same id the baseline of 1 survives, so 4 friends make 3 new ones. For another id
        // the first list is a new baseline and the search results are gone.
        Assert.Equal((kept, fresh), (Friends.friendInfoList_Searched.Count, Friends.newFriendCont));
    }

    [Fact]
    public void AFriendIsReadFromAnObjectToo()
    {
        LogIn();
        var record = Json(new
        {
            playerId = 9, name = "ミケ", fansArtist = "", type = 3, gender = 1, lastLogin = 5_000_000_000, rank = 4,
            societyIcon = "",
            lastAttentionTime = "", lastNpcHelpTime = "6000000000",
            mainUnit = new { unitId = 90, exp = 0, lv = 2, mUnitId = FireUnit, isEvolution = 1, isLocked = 0 },
        });
        var friend = new FriendInfo();
        friend.Decode(record);

        // The record has neither of these keys: a missing status means offline, while a missing
        // rank, below, makes the whole record malformed.
        Assert.Equal((PlayerStatus.OFFLINE, 1), (friend.status, friend.isEachOther));
        Assert.Equal((0, 6_000_000_000), (friend.lastAttentionTime, friend.lastNpcHelpTime));
        var unit = friend.mainUnit!;
        // The unit's own record doesn't name its owner, so id and name are passed down from the
        // friend.
        Assert.Equal((9, "ミケ", true, UnitOrigin.Friend), (unit.playerId, unit.playerName, unit.isEvolution, unit.listType));
        record.Remove("rank");
        Assert.True(ReplyReading.IsMalformed(Record.Exception(() => friend.Decode(record))!));
    }

    /// <summary>
    /// The unit is chosen before rounding: 3599 s is still counted in minutes and becomes 60m, not
    /// 1h. 150 s is 2.5 minutes and gives 3, where rounding halves to even would give 2. A time in
    /// the future counts as now.
    /// </summary>
    [Theory]
    [InlineData(-5, "now")]
    [InlineData(59.9, "now")]
    [InlineData(150, "3m ago")]
    [InlineData(3599, "60m ago")]
    [InlineData(3600, "1h ago")]
    [InlineData(9000, "3h ago")]
    [InlineData(86400, "1d ago")]
    public void TimeAgoIsToldInItsLargestUnitWithHalvesRoundedUp(double elapsed, string text)
    {
        LanguageManager.Init("key,Japanese\nganggang,now\nfen,m\nxiaoshi,h\nri,d\nqian,\" ago\"\n");
        Assert.Equal(text, FriendManager.GetTimeFromLastLoginToNow(GlobalManager.GetInstance().NowTotalSeconds - elapsed));
    }

    private static List<FriendInfo> Some(int count) =>
        [.. Enumerable.Range(1, count).Select(id => new FriendInfo { Card = new() { Id = id } })];
}
