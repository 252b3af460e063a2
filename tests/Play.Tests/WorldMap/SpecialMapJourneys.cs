/*
 * Plays the special stages, which are reached from the city map: stages that change with the day,
 * festival stages with limited tries, and the closed challenge entrance. Enter brings a prepared
 * player to one of the entrances, and Tickets reads the open list as short texts. What is on offer
 * depends on the server's clock, so some tests set it or move it in the middle of play. The last
 * test feeds challenge progress in directly, because that entrance cannot be used.
 */
using System.Text.Json.Nodes;
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// The map of the special stages. The tests begin on a Wednesday, in the week of the goldfish festival.
/// </summary>
public sealed class SpecialMapJourneys
{
    /// <summary>
    /// Paths of the entrance buttons within the map, spelled just as the objects are named there.
    /// </summary>
    private const string Weekday = "MOUTAIN STAGE/Minddle", Event = "WATERFALL/Minddle";
    private const int FirstFestivalGrade = 132101;

    [Theory]
    [InlineData("水曜の水族館")]
    [InlineData("さいせん箱のうら")]
    public void AWonStageOffersItsNextGradeWhereThePlayerLeft(string dungeon) => Journey.Play(game =>
    {
        Enter(game, Weekday);
        game.ScrollTo($"titleScrollRect/={dungeon}");
        game.Tap($"titleScrollRect/={dungeon}");
        Assert.Equal([$"{dungeon} 初級 new"], Tickets(game));
        // The grade after the newest one is not a ticket yet; a line tells which win will open it.
        Assert.True(game.Shows($"「{dungeon} 初級」をクリアすると開きます"));

        game.Tap($"={dungeon} 初級");
        game.WinAndReturnToTheMap();
        game.WaitFor<SpecialMapQuestListItem>();
        Assert.Equal([$"{dungeon} 中級 new", $"{dungeon} 初級"], Tickets(game));
        Assert.True(game.CanTap($"titleScrollRect/={dungeon}"));

        game.PressBack();
        game.Tap("storyBackBtn");
        game.WaitForControl("FesStageBtn");
    });

    [Fact]
    public void AFestivalGradePaysCoinsUntilItsTriesAreSpent() => Journey.Play(game =>
    {
        // All tries but one are spent beforehand, so the first grade shows 1 and is no longer new,
        // while the untouched grades show 5. A single win then brings it to 0.
        Enter(game, Event, draft => draft.Player.State<FestivalClears>().ByQuest[FirstFestivalGrade] = Festival.ClearsAWeek - 1);
        Assert.Equal(["金魚すくいの夜 上級 new 5", "金魚すくいの夜 中級 new 5", "金魚すくいの夜 初級 1"], Tickets(game));
        var coins = game.Server.Read(game.Account.PlayerId, player => player.FestivalCoins);

        game.Tap("=金魚すくいの夜 初級");
        var sure = game.WaitFor<QuestPreview>().clearRewards.Where(cell => cell.Owner.IsActive);
        Assert.Equal("×10", Assert.Single(sure).itemLabel!.Value);
        Assert.True(game.Shows("縁日ステージ"));
        game.WinAndReturnToTheMap();
        game.WaitFor<SpecialMapQuestListItem>();
        Assert.Equal("金魚すくいの夜 初級 0", Tickets(game)[^1]);
        // Ten coins are promised, so the gain is at least 10. Up to 30 is accepted because a win
        // may pay more than the promise.
        Assert.InRange(game.Server.Read(game.Account.PlayerId, player => player.FestivalCoins) - coins, 10, 30);
        game.Tap("=金魚すくいの夜 初級");
        game.Wait(3);
        // The spent ticket stays in the list, but tapping it must not lead to the standby screen.
        Assert.Null(game.Find<StandbyUI>());
    });

    [Fact]
    public void AnOpenListBringsTheNewDaysStages()
    {
        using var installation = new Installation();
        var midnight = new DateTimeOffset(2026, 4, 5, 0, 0, 0, TimeSpan.FromHours(9));
        // The clock is set before the game starts, so that the list is first filled on the
        // Saturday.
        installation.Server.Now = midnight.AddMinutes(-15);
        installation.Play(game =>
        {
            Enter(game, Weekday);
            game.WaitForControl("titleScrollRect/=土曜の楽譜市");
            // Sleeps until two seconds before midnight, counted from the server's present time
            // because entering the map has used some of the quarter of an hour. The list stays
            // open across the change of day.
            game.Host.Sleep((midnight.AddSeconds(-2) - game.Server.Now).TotalSeconds);
            game.WaitForControl("titleScrollRect/=火曜の炉ばた");
            // Despite the Tuesday in its name, this stage is also offered on Sunday.
            var sunday = game.All<SpecialMapListTitleItem>().Single(tab => tab.data.name == "火曜の炉ばた");
            Assert.Equal("今日の番組", sunday.timerTxt.Value);
        });
    }

    [Fact]
    public void AStageThatIsRefusedAsClosedIsNoLongerListed() => Journey.Play(game =>
    {
        Enter(game, Weekday);
        game.Tap("titleScrollRect/=水曜の水族館");
        game.Tap("=水曜の水族館 初級");
        game.WaitForControl("StartBattleBtn");
        // Takes the server past midnight into Thursday while the standby screen of a Wednesday
        // stage is open, so the start is refused.
        game.Server.Now += TimeSpan.FromHours(5);
        game.Tap("StartBattleBtn");
        game.Answer(ApiInfoCode.QuestClosed);
        game.PressBack();
        game.WaitForControl("titleScrollRect/=木曜の風見台");
        Assert.False(game.CanTap("titleScrollRect/=水曜の水族館"));
    });

    [Fact]
    public void TheChallengeEntranceStaysClosedAndTheBackButtonLeavesBothMaps() => Journey.Play(game =>
    {
        Enter(game, "TOMORROW FIELD/Minddle");
        game.Answer("xianzaihuodongshangweikaifang");
        Assert.NotNull(SceneConstant.UIContainer.Find("MapSpecialQuest/ScrollView/ItemContainer/" + Weekday)?.Get<Button>());
        game.Tap(Weekday);
        game.Tap("helpBtn");
        Assert.EndsWith("help-dungeons.html", game.WaitFor<CommonWebView>().mainUrl);
        game.Wait(1);
        game.PressBack();
        game.Tap("btnClose");
        // One tap leaves both maps. The further taps must do no harm on the way to the home page.
        game.Tap("MapSpecialQuest/closeBtn", times: 3);
        game.WaitForControl("StoryBtn");
    });

    [Fact]
    public void TheCityHasItsMusicAgainAfterBothMapsWereLeft() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.OpenMap();
        var music = SoundControll.GetInstance().Music!.Clip!.Name;
        game.Tap("FesStageBtn");
        game.Tap("MapSpecialQuest/closeBtn");
        game.OpenMap();
        // With no music playing this side is null, and the comparison fails instead of throwing.
        Assert.Equal(music, SoundControll.GetInstance().Music?.Clip?.Name);
    });

    [Fact]
    public void OnlyAStageThatWasNeverWonIsNewAndPromisesItsFirstReward() => Journey.Play(game =>
    {
        Enter(game, Weekday);
        game.Tap("titleScrollRect/=水曜の水族館");
        Assert.Equal((true, true), Choose());

        game.WinAndReturnToTheMap();
        Assert.Equal((false, false), Choose());

        (bool, bool) Choose()
        {
            game.Tap("=水曜の水族館 初級");
            // Read after the ticket was tapped, since the choice is what sets both values. They
            // must agree: the first reward is shown just when the quest counts as new.
            return (game.WaitFor<QuestPreview>().firstClear.ActiveSelf, MyPageManager.GetInstance().nowQuestIsNew);
        }
    });

    [Fact]
    public void TheTelevisionOnTheRoofLeadsThereAndBackWhileAllIsOffTheAir() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.OpenMap();
        game.Tap("MapWorldItemStage");
        game.WaitForText("こもれび公園 1-10で開きます");
        game.Tap(Weekday);
        // The player has not won 1-10 yet, so the entrance names that quest and then says that
        // nothing is on.
        game.WaitForText("こもれび公園 1-10「あったか〜いをもう一度」をクリアすると");
        game.Answer("xianzaihuodongshangweikaifang");
        game.Tap("storyBackBtn");
        game.WaitForControl("FesStageBtn");
        game.PressBack();
        game.WaitForControl("StoryBtn");
    });

    [Fact]
    public void AChallengeChainIsListedByItsOwnProgressAndAStoryTicketCanCarryOneOfItsQuests() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var chain = new DungeonItemData
        {
            id = 50, m_dungeon_entrance_id = 2, event_end_time = 1,
            dungeonQuest = [.. Enumerable.Range(1, 4).Select(id => new DungeonQuest { id = id })],
        };
        // With quest 4 cleared the whole chain is listed and nothing is new. With quest 2 cleared,
        // quest 3 is offered as new and quest 4 is held back.
        Assert.Equal([(4, false), (3, false), (2, false), (1, false)], OffersAfter(4));
        Assert.Equal([(3, true), (2, false), (1, false)], OffersAfter(2));
        Assert.True(MapSpecialQuest.CheckTimeOver(chain));

        game.OpenMap();
        game.OpenDistrict(5);
        var ticket = game.WaitFor<QuestSelectItemScript>();
        // Index 2 is the quest with id 3. The limit of 2 must appear as "2回", and a tap must
        // select a special quest although the row belongs to a story list.
        ticket.SetSpecialQuestData(chain.dungeonQuest[2], limitClear: 2, chain);
        Assert.True(game.Shows("2回"));
        ticket.ClickThis();
        Assert.True(MyPageManager.GetInstance() is { questType: QuestType.Special, specialQuest.id: 3 });

        IEnumerable<(int, bool)> OffersAfter(int cleared)
        {
            // The manager is not handed to ListOf, so the offers rely on Decode leaving the
            // progress where they can find it. Decoding 2 after 4 must replace the old value, not
            // keep the higher one.
            new DungeonChallengerManager().Decode([new JsonObject { ["mDungeonId"] = 50, ["mDungeonQuestId"] = cleared }]);
            return DungeonOffer.ListOf(chain).Select(each => (each.Quest.id, each.IsNew));
        }
    });

    private static void Enter(Journey game, string entrance, Action<Draft>? arrange = null)
    {
        // The optional arrangement changes the player's draft before the game starts. The method
        // ends with the tap on the entrance and does not wait for a list.
        game.StartAs(Prepared.MidGame, arrange);
        game.OpenMap();
        game.Tap("FesStageBtn");
        game.Tap(entrance);
    }

    // The stages in the list from the top, such as "水曜の水族館 初級 new". A festival's stage also tells how many tries are left.
    private static List<string> Tickets(Journey game)
    {
        game.Wait(1.5);
        return
        [
            .. game.All<SpecialMapQuestListItem>().Select(row => row.Offer)
                .Select(offer => $"{offer.Quest.name}{(offer.IsNew ? " new" : "")} {offer.ClearsLeft}".Trim()),
        ];
    }
}
