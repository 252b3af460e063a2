/*
 * Checks that the game copes when its account is changed from a second window while the player is
 * in the middle of something. Most journeys start the game at a stop, open a twin on the same
 * account and let it send requests straight to the server. They wait until the change has reached
 * the game's own store, and then compare the screen with that store or with the account on the
 * server. The last journey has no twin: it changes the account between two runs of one
 * installation.
 */
using Yorunami.Server;
using static Yorunami.Tour.GrowthStops;

namespace Yorunami.Play.Tests;

/// <summary>The account is played in a second window too, of a profile that has come in by its SNS login.</summary>
public sealed class TwinJourneys
{
    private const int Food = 100211;

    private static DataManage Store => DataManage.GetInstance();

    /// <summary>
    /// The question was asked about the unit as it was, so agreeing to it must be refused once the
    /// unit has grown. Afterwards the player can go on with the unit as it is now.
    /// </summary>
    [Theory]
    [InlineData("unit-sell")]
    [InlineData("unit-train-precious")]
    [InlineData("unit-evolve-question")]
    [InlineData("unit-awaken-question")]
    public void AQuestionAboutAUnitThatHasGrownInTheOtherWindowDoesNothing(string stop) => Journey.Play(game =>
    {
        // The two added units are what the twin spends: Food for training and Daruma for
        // awakening.
        game.StartAt(stop, plan => plan.Arranged(draft => draft.AddUnit(Food)).Arranged(draft => draft.AddUnit(Daruma)));
        using var twin = game.Server.OpenTwin(game.Account);
        // The stop for selling has no growth screen, so the unit comes from the attribute screen
        // there. It must be read before the twin acts, because its exp is compared with the
        // store's later.
        var unit = (game.Find<GrowthScreen>()?.data ?? game.Find<UnitAttributeUI>()?.oldData)!;
        if (stop.Contains("awaken")) twin.Demand(ApiPaths.UNIT_AWAKE_REQUEST, new { awakeUnitId = unit.unitId, materialUnitId = Last(Daruma) });
        else twin.Demand(ApiPaths.UNIT_COMPOSE_REQUEST, new { baseUnitId = unit.unitId, materialUnits = $"{Last(Food)}" });
        // Taken after the twin's request, so that the gold and the units which that request used
        // are not blamed on the question.
        var before = State();
        // Until the growth has arrived here, the question would not be out of date and the refusal
        // would prove nothing.
        game.WaitUntil(() => Store.GetUserUnitData(unit.unitId)!.exp != unit.exp);

        game.Tap("MessageBox/enterBtn");
        game.Answer(ApiInfoCode.Changed);
        game.Wait(1);
        Assert.Equal(before, State());

        // The screen goes on with the unit as it is now.
        if (game.Find<GrowthScreen>() is { } screen)
        {
            // After an awakening the screen is expected to be empty. After training it still holds
            // the unit, with its new values.
            Assert.Equal(stop.Contains("awaken") ? null : Store.GetUserUnitData(unit.unitId)!.Seen, screen.data?.Seen);
            game.Tap("PanelCont/CloseBtn");
            game.WaitUntil(() => screen.IsClosed);
        }
        else
        {
            // Selling again asks a new question about the unit as it is now, and this time the
            // sale goes through.
            game.Tap("sellBtn");
            game.Answer("shifouchushougaimoling");
            game.WaitUntil(() => Store.GetUserUnitData(unit.unitId) is null);
        }

        int Last(int masterId) => game.Server.Read(game.Account.PlayerId, player => player.Units.FindLast(each => each.MasterId == masterId)!.Id);
        (int, int) State() => game.Server.Read(game.Account.PlayerId, player => (player.Gold, player.Units.Count));
    });

    /// <summary>A fight there is enough: all who were in it gain experience.</summary>
    [Theory]
    [InlineData("unit-train")]
    [InlineData("unit-evolve")]
    public void WhatWasChosenStaysSoWhileTheUnitGrowsInTheOtherWindow(string stop) => Journey.Play(game =>
    {
        game.StartAt(stop);
        using var twin = game.Server.OpenTwin(game.Account);
        var screen = game.Find<GrowthScreen>()!;
        var (unit, materials) = (screen.data!, Materials());
        // The food must be neither protected nor among the materials chosen here, or the twin
        // would take away the very choice that has to stay.
        var food = game.Server.Read(game.Account.PlayerId, player =>
            player.Units.FindLast(each => !player.IsProtected(each) && !materials.Contains(each.Id))!.Id);
        twin.Demand(ApiPaths.UNIT_COMPOSE_REQUEST, new { baseUnitId = unit.unitId, materialUnits = $"{food}" });
        game.WaitUntil(() => Store.GetUserUnitData(unit.unitId)!.exp != unit.exp);
        game.Wait(1);

        Assert.Equal(Store.GetUserUnitData(unit.unitId)!.Seen, screen.data?.Seen);
        Assert.Equal(materials, Materials());

        // A screen that is not a UnitComposeUI gives an empty list, so there the check of the unit
        // is what counts.
        List<int> Materials() => [.. (screen as UnitComposeUI)?.materialDataList.Select(material => material.unitId) ?? []];
    });

    /// <summary>
    /// x and y are the whole way of the finger. Rows that lie in a list moving sideways are dragged
    /// by -250, and those in an upright list by 150.
    /// </summary>
    [Theory]
    [InlineData("unit-list", "item_14", 0, 150)]
    [InlineData("unit-train-full", "item_6", -250, 0)]
    [InlineData("team", "item_8", -250, 0)]
    [InlineData("disc-shop", "DiskItem#9", 0, 150)]
    public void AListStaysUnderTheFingerWhileTheOtherWindowChangesIt(string stop, string row, float x, float y) => Journey.Play(game =>
    {
        game.StartAt(stop, plan => plan.As(Prepared.Full));
        using var twin = game.Server.OpenTwin(game.Account);
        var finger = Fingers.PointOn(row)!.Value;
        // Lists can lie over one another at this point, and the last one that contains it is
        // taken.
        var list = Fingers.Lists().Last(list => list.Transform.ScreenRect.Contains(finger));
        var place = list.Content!.AnchoredPosition;
        InputFeed.MovePointer(finger);
        InputFeed.Press();
        for (var step = 1; step <= 10; step++)
        {
            // Moves a tenth of the way at each step. With x = -250 the finger stands at -125 when
            // the twin sells at step 5, in the middle of the drag.
            InputFeed.MovePointer(finger + new Vector2(x, y) * step / 10);
            game.Host.StepFrames(2);
            if (step == 5) SellThere();
        }

        // Measured while the finger is still down, so that no swing after the release is counted.
        // The range holds both lengths of the drag, 150 and 250.
        Assert.InRange((list.Content!.AnchoredPosition - place).Length(), 100, 260);
        InputFeed.Release();

        void SellThere()
        {
            // An unprotected unit and a disc that no unit carries are chosen, so that the server
            // has no such reason to refuse the sale. Both are sold whichever list is open.
            var (unitId, discId) = game.Server.Read(game.Account.PlayerId, player =>
                (player.Units.FindLast(unit => !player.IsProtected(unit))!.Id, player.Discs.FindLast(disc => disc.UnitId is null)!.Id));
            twin.Demand(ApiPaths.UNIT_SELL_REQUEST, new { unitId });
            twin.Demand(ApiPaths.DISK_SALE, new { discId });
        }
    });

    [Fact]
    public void LeavingTheTeamScreenSavesThePagesThatWereEditedThereAndNoOthers() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        using var twin = game.Server.OpenTwin(game.Account);
        var unitId = DataManage.Player.mainUnitId;
        var panel = game.OpenTeams().nowUnitPanel;
        // This page has not been edited here, so the open screen has to take over what the twin
        // saved.
        SaveThere(page: 0);
        Assert.Equal([unitId], panel.GetNowPageData().Select(unit => unit.unitId));
        game.Tap("page3");
        game.Tap("item_2");
        SaveThere(page: 1);
        // The twin's second save arrives while page 3 has an unsaved edit, and must not turn the
        // page.
        Assert.Equal(3, panel.nowPageIndex);
        var chosen = panel.nowUnitGroupItem.Places().TrimEnd(',');
        game.CloseTeams();
        // An empty draft means that the edit has been saved, so the stored teams can be read now.
        game.WaitUntil(() => UnitTeamManager.GetInstance().Draft.IsEmpty);

        // Pages 0 and 1 keep the twin's team, page 2 was touched by nobody, and page 3 holds the
        // choice made here.
        Assert.Equal([$"{unitId}", $"{unitId}", "", chosen], Enumerable.Range(0, 4).Select(page => game.Stored(TeamKind.Quest, page)));
        var save = game.Line.Requests.Single(request => request.Path == ApiPaths.UNITY_TEAM_UPDATE).Sent("teams");
        // Splitting at a word gives one part more than the word occurs, so this counts the pages
        // that were sent: one.
        Assert.Equal(1, save!.Split("number").Length - 1);

        void SaveThere(int page)
        {
            var teams = $$"""[{"type":1,"number":{{page}},"detailUnitIds":"{{unitId}}"}]""";
            twin.Demand(ApiPaths.UNITY_TEAM_UPDATE, new { teams });
            game.Wait(0.2);
        }
    });

    [Fact]
    public void AnUnsavedTeamWithAUnitThatHasGoneMeanwhileIsSavedWithoutIt()
    {
        // Both runs use the same installation, so the team left unsaved in the first is still
        // there in the second.
        using var installation = new Installation();
        var gone = 0;
        installation.Play(game =>
        {
            game.StartAs(Prepared.MidGame);
            var list = game.OpenTeams().unitList;
            game.Tap("page3");
            game.Tap("item_5");
            game.Tap("item_0");
            gone = list.Units.ElementAt(5).unitId;
            // The unit goes from the account while the team screen is still open, so the draft
            // that names it has not been saved by leaving.
            game.Arrange(draft => UnitBox.Remove(draft.Player, draft.Player.Unit(gone)));
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.WaitUntil(() => UnitTeamManager.GetInstance().Draft.IsEmpty);
            var saved = Assert.Single(UnitTeamManager.GetInstance().unitPVETeamList, saved => saved.team.number == 3);
            // The place of the missing unit stays empty and the second member does not move up.
            // The main unit was tapped second, as item_0.
            Assert.Equal([null, DataManage.Player.mainUnitId], saved.details.Take(2).Select(member => member?.unitId));
        });
    }
}
