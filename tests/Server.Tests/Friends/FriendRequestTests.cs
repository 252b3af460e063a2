/*
 * Plays friend requests between Sora and a second player, Umi, and checks the reply codes, the
 * friend lists and, for the failure case, the database rows. Most steps go through Ask, as a
 * client would send them, while Befriend and direct calls to the server's services prepare a state
 * quickly. Time limits are tested by moving Server.Now. The bare names of paths and reply codes
 * come from the two static usings.
 */
using static Yorunami.Protocol.ApiInfoCode;
using static Yorunami.Protocol.ApiPaths;

namespace Yorunami.Server.Tests;

/// <summary>Applying to other players, being friends with them, and finding them.</summary>
public sealed class FriendRequestTests : FriendTest
{
    /// <summary>
    /// The other side of most tests. Joins anew for each test, since the constructor runs for each
    /// one.
    /// </summary>
    private readonly BareClient umi;

    public FriendRequestTests() : base(Townspeople.Absent) => umi = Join("ウミ");

    [Fact]
    public void AnApplicationThatIsAcceptedChangesTheListsOfBothAndARemovalEndsItForBoth()
    {
        Assert.Equal(["ウミ"], Names(Ask(Sora, FRIEND_APPLY, umi.PlayerId).Update[Sent]));
        // What Sora does reaches Umi as a push, which has to be taken in before News shows it.
        umi.TakePushes();
        Assert.Equal(["ソラ"], Names(umi.News[Received]));

        // One reply carries both changed lists: the application is gone from the received ones,
        // and the friend has appeared.
        var accepted = Ask(umi, FRIEND_AGREE_APPLY, Sora.PlayerId).Update;
        Assert.Empty(Names(accepted[Received]));
        var record = Assert.Single(Records(accepted[Friends]));
        Assert.Equal(
            (20, "ソラ", $"{Presence.Online}", "1"),
            (record.Length, record[NameField], record[StatusField], record[MutualField]));
        // The last of the 20 fields describes the friend's main unit, with parts of its own that
        // are separated by a tilde.
        Assert.Equal(Read(player => $"{player.MainUnitId}~{player.Id}~0~1~200711~0~0"), record[19]);
        Assert.Equal(["ウミ"], Names(LogInAgain().Update[Friends]));

        Assert.Empty(Names(Ask(Sora, FRIEND_DELETE_FRIEND, umi.PlayerId).Update[Friends]));
        umi.Collect();
        Assert.Empty(Names(umi.News[Friends]));
    }

    [Theory]
    [InlineData(FRIEND_AGREE_APPLY, "INSERT")]
    [InlineData(FRIEND_DELETE_FRIEND, "DELETE")]
    public void AFailureBetweenTheTwoSidesLeavesBothAsTheyWere(string path, string write)
    {
        var wereFriends = path == FRIEND_DELETE_FRIEND;
        if (wereFriends) Befriend(Sora.PlayerId, umi.PlayerId);
        else Ask(Sora, FRIEND_APPLY, umi.PlayerId);
        // A friendship is two rows, one for each side, and the trigger stops the write that finds
        // exactly one. An accepted application inserts at 0 rows and fails at 1; a removal deletes
        // at 2 and fails at 1. The trigger has to come after Befriend, whose own second insert it
        // would stop.
        Server.Do(() => Server.Get<Database>().Execute($"""
            CREATE TRIGGER fail BEFORE {write} ON friends WHEN (SELECT count(*) FROM friends) = 1
            BEGIN SELECT RAISE(ABORT, 'the second side'); END
            """));

        Assert.Equal(ServerFailure, Ask(umi, path, Sora.PlayerId).Code);
        Assert.True(Server.Log.Errors.TryDequeue(out _));
        Server.Restart();

        // The first of the two writes must have been undone: there are 2 rows after a failed
        // removal and 0 after a failed acceptance, never 1.
        Assert.Equal(wereFriends ? 2 : 0, Server.Do(() => Server.Get<Database>().First<int>("SELECT count(*) FROM friends")));
        // An application whose acceptance failed is still waiting and can be accepted later.
        Assert.Equal(wereFriends ? 0 : 1, Names(LogInAgain().Update[Sent]).Count);
    }

    [Theory]
    [InlineData("refused")]
    [InlineData("withdrawn")]
    [InlineData("lapsed")]
    public void AnApplicationThatHasEndedCanNoLongerBeAnswered(string end)
    {
        Ask(Sora, FRIEND_APPLY, umi.PlayerId);
        if (end == "refused") Ask(umi, FRIEND_DELETE_RECEIVED_APPLY, Sora.PlayerId);
        else if (end == "withdrawn") Ask(Sora, FRIEND_DELETE_MY_APPLY, umi.PlayerId);
        else Server.Now += TimeSpan.FromDays(7);

        Assert.Equal(NothingToAccept, Ask(umi, FRIEND_AGREE_APPLY, Sora.PlayerId).Code);
        Assert.Equal(NoFriendApplication, Ask(umi, FRIEND_DELETE_RECEIVED_APPLY, Sora.PlayerId).Code);
        Assert.Equal(NoFriendApplication, Ask(Sora, FRIEND_DELETE_MY_APPLY, umi.PlayerId).Code);
        Assert.Empty(ListOf(Sora, Sent).Concat(ListOf(umi, Received)).Concat(ListOf(umi, Friends)));
        // An ended application doesn't bar a new one to the same player.
        Assert.Equal(SUCCESS, Ask(Sora, FRIEND_APPLY, umi.PlayerId).Code);
    }

    [Fact]
    public void NobodyAppliesTwiceToThemselvesOrToAFriendAndTwoWhoAskEachOtherAreFriends()
    {
        Assert.Equal([CannotApply, CannotApply], new[] { Sora.PlayerId, 7 }.Select(id => Ask(Sora, FRIEND_APPLY, id).Code));
        Ask(Sora, FRIEND_APPLY, umi.PlayerId);
        Assert.Equal(AlreadyApplied, Ask(Sora, FRIEND_APPLY, umi.PlayerId).Code);
        // Only the receiver can accept; the sender finds nothing to accept.
        Assert.Equal(NothingToAccept, Ask(Sora, FRIEND_AGREE_APPLY, umi.PlayerId).Code);

        // Umi's application meets the one from Sora that is waiting, so both become friends at
        // once and the waiting one disappears.
        Assert.Equal(["ソラ"], Names(Ask(umi, FRIEND_APPLY, Sora.PlayerId).Update[Friends]));
        Assert.Empty(ListOf(Sora, Sent));
        Assert.Equal(AlreadyFriends, Ask(Sora, FRIEND_APPLY, umi.PlayerId).Code);
    }

    [Fact]
    public void FiftyFriendsAndFiftyApplicationsAreTheMost()
    {
        var crowd = Crowd(50);
        var kaze = Join("カゼ");
        // Sora has to apply before Umi's list is full, because afterwards an application is
        // refused at once, as Kaze's is below.
        Ask(Sora, FRIEND_APPLY, umi.PlayerId);
        crowd.ForEach(id => Befriend(umi.PlayerId, id));
        Assert.Equal(OwnFriendsFull, Ask(umi, FRIEND_AGREE_APPLY, Sora.PlayerId).Code);
        // The refused acceptance leaves the application in place.
        Assert.Equal(["ソラ"], ListOf(umi, Received));
        Assert.Equal(OthersFriendsFull, Ask(kaze, FRIEND_APPLY, umi.PlayerId).Code);

        crowd.ForEach(id => Assert.Equal(SUCCESS, Ask(kaze, FRIEND_APPLY, id).Code));
        Assert.Equal(TooManyApplications, Ask(kaze, FRIEND_APPLY, Sora.PlayerId).Code);
        var sought = Join("ホシ").PlayerId;
        // Fifty others apply to one player. Sora has only one application out, so the refusal
        // below comes from the receiver's limit and not from the sender's.
        crowd.ForEach(id => Server.Do(() => Server.Get<FriendApplications>().Apply(id, sought)));
        Assert.Equal(OthersApplicationsFull, Ask(Sora, FRIEND_APPLY, sought).Code);
    }

    [Fact]
    public void AFriendIsLikedOnceAGameDayAndFindsAPresent()
    {
        Assert.Equal(NoFriend, Ask(Sora, FRIEND_PRAISE, umi.PlayerId).Code);
        var kaze = Join("カゼ");
        Befriend(Sora.PlayerId, umi.PlayerId);
        Befriend(Sora.PlayerId, kaze.PlayerId);
        var afterLike = Records(Ask(Sora, FRIEND_PRAISE, umi.PlayerId).Update[Friends]);
        Assert.Equal([$"{Now}", "0"], afterLike.Select(friend => friend[LikeField]));

        // This is the last millisecond of the game day. Umi can't be liked again, so liking all
        // reaches only Kaze, and each has one present.
        Server.Now = DateTimeOffset.FromUnixTimeMilliseconds(GameCalendar.EndOf(Period.GameDay, Now) - 1);
        Assert.Equal(LikedToday, Ask(Sora, FRIEND_PRAISE, umi.PlayerId).Code);
        Ask(Sora, FRIEND_PRAISE_ALL);
        Assert.Equal((1, 1), (PresentsOf(umi), PresentsOf(kaze)));

        // One millisecond later a new game day begins and both can be liked again: 1 + 1 + 2 makes
        // 4 likes given.
        Server.Now += TimeSpan.FromMilliseconds(1);
        Ask(Sora, FRIEND_PRAISE_ALL);
        Assert.Equal((2, 2, 4), (PresentsOf(umi), PresentsOf(kaze), Read(player => Merits.Total(player, Merit.LikeGiven))));
    }

    [Fact]
    public void ASearchFindsByNameOrIdAndGoesOnAfterThoseShown()
    {
        var crowd = Crowd(12);
        // An id finds its player too, even with spaces around it.
        Assert.Equal(["ウミ"], Found($" {umi.PlayerId} "));
        Assert.Equal(["DJ1", "DJ10", "DJ11"], Found("dj1"));
        // DJ0 to DJ9 are shown already, so DJ10 and DJ11 remain; the next line turns this round
        // and gets the other ten.
        Assert.Equal(["DJ10", "DJ11"], Found("DJ", crowd[..10]));
        Assert.Equal(10, Found("DJ", crowd[10..]).Count);

        // The client searches again after an application. That brings the same players once more.
        Ask(Sora, FRIEND_APPLY, crowd[3]);
        // The first search after the application starts again at DJ0 although the client names DJ0
        // to DJ9 as shown. The same search once more goes on to DJ10, so the exception holds only
        // once.
        Assert.Equal("DJ0", Found("DJ", crowd[..10])[0]);
        Assert.Equal("DJ10", Found("DJ", crowd[..10])[0]);
        // The percent sign, the underscore and the quotation mark are taken as plain text, and the
        // searcher's own name finds nobody.
        Assert.Empty(new[] { "", "ソラ", "%", "_", "' OR 1=1 --" }.SelectMany(text => Found(text)));

        // Those whom the client shows already are passed over.
        List<string> Found(string name, IEnumerable<int>? shown = null) =>
            Names(Search(name, found: shown).Answer["searchPlayers"]);
    }

    [Fact]
    public void RecommendedAreStrangersAndFirstThoseNotShownLastUnlessOneOfTheseIsKnownByNow()
    {
        var crowd = Crowd(9);
        Befriend(Sora.PlayerId, umi.PlayerId);
        Ask(Sora, FRIEND_APPLY, crowd[0]);

        // DJ0 has an application and Umi is a friend, so neither is a stranger. Without DJ1 and
        // DJ2, who were just shown, DJ3 to DJ8 are left.
        Assert.Equal(["DJ3", "DJ4", "DJ5", "DJ6", "DJ7", "DJ8"], After(crowd[1..3]).Order());
        // DJ0 is among those shown but is known by now, so the others shown, DJ1 to DJ5, come
        // back. Take leaves open who else is recommended.
        Assert.Equal(["DJ1", "DJ2", "DJ3", "DJ4", "DJ5"], After(crowd[..6]).Order().Take(5));

        IEnumerable<string> After(IEnumerable<int> shown) => Names(Search("", recommended: shown).Answer["recommendPlayers"]);
    }

    [Fact]
    public void AFriendsUnitJoinsAQuestWithItsDiscsAndThenRestsAnHour()
    {
        // Puts Umi's first disc on the main unit, so that the borrowed unit has a disc to bring
        // along.
        Server.Change(umi.PlayerId, player =>
        {
            player.Discs[0].UnitId = player.MainUnitId;
            player.Discs[0].Slot = 1;
        });
        Assert.Equal(NoFriend, StartWithFriend(ownUnits: 3).Code);
        Befriend(Sora.PlayerId, umi.PlayerId);
        // The friend's unit takes a place of its own: three own units fit beside it, four don't.
        Assert.Equal(BadRequest, StartWithFriend(ownUnits: 4).Code);

        var start = StartWithFriend(ownUnits: 3);
        var unit = start.Answer["quest"]!["friendUnit"]!["unit"]!;
        Assert.Equal(
            (umi.PlayerId, StartingState.FirstDisc), ((int)unit["playerId"]!, (int)unit["discs"]![0]!["mDiscId"]!));
        Assert.Equal($"{Now}", Records(start.Update[Friends])[0][LoanField]);
        Assert.Equal(1, Read(player => Merits.Total(player, Merit.FriendUnitBorrowed)));
        // A quest that is called off would give the loan back, so this one is ended by a report
        // before the rest is measured.
        Sora.Demand(BATTLE_DEFEAT_NPC, new { killDetail = "" });

        // After 59 minutes the friend still rests; at exactly 60 the unit can be borrowed again.
        Server.Now += TimeSpan.FromMinutes(59);
        Assert.Equal(FriendResting, StartWithFriend(ownUnits: 3).Code);
        Server.Now += TimeSpan.FromMinutes(1);
        Assert.Equal(SUCCESS, StartWithFriend(ownUnits: 3).Code);

        Reply StartWithFriend(int ownUnits) => Sora.Ask(BATTLE_START_NPC, new
        {
            questId = 110101, difficulty = 0, friendId = $"{umi.PlayerId}",
            units = Read(player => string.Join(',', player.Units.Take(ownUnits).Select(unit => unit.Id))),
        });
    }

    [Fact]
    public void BefriendingAgainBringsNoSecondLikeAndNoSecondLoan()
    {
        Befriend(Sora.PlayerId, umi.PlayerId);
        Ask(Sora, FRIEND_PRAISE, umi.PlayerId);
        // Notes the loan directly, without a quest that would have to be fought and reported.
        Server.Do(() => Server.Get<Friendships>().NoteLoan(Sora.PlayerId, umi.PlayerId));

        Ask(Sora, FRIEND_DELETE_FRIEND, umi.PlayerId);
        Befriend(Sora.PlayerId, umi.PlayerId);

        // The like and the loan outlast the removed friendship; otherwise, removing and
        // befriending a player would bring both as often as one liked.
        Assert.Equal(LikedToday, Ask(Sora, FRIEND_PRAISE, umi.PlayerId).Code);
        Assert.False(Server.Do(() => Server.Get<Friendships>().BondOf(Sora.PlayerId, umi.PlayerId)!.MayBorrow(Now)));
    }

    // Registers so many players, called DJ0, DJ1 and so on.
    // Returns their ids.
    private List<int> Crowd(int size) => [.. Enumerable.Range(0, size).Select(number => Join($"DJ{number}").PlayerId)];

    // Searches for players by name or id; the reply also recommends some.
    // found: The ids of the players who were found last.
    // recommended: The ids of the players who were recommended last.
    private Reply Search(string name, IEnumerable<int>? found = null, IEnumerable<int>? recommended = null) =>
        Sora.Ask(FRIEND_SEARCHED_LIST, new
        {
            name, lastSearchPlayerIds = string.Join(',', found ?? []),
            lastRecommendPlayerIds = string.Join(',', recommended ?? []),
        });
}
