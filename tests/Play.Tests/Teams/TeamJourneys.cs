/*
 * Plays the team screens as a player would and checks the result in up to three places: on the
 * screen, in UnitTeamManager on the client, and in the teams the server has stored. Edits gather
 * in the manager's Draft, and closing the screen sends them, so a test closes the screen before it
 * reads the server or counts the saves. Places and items count from 0. A tap on a filled place
 * takes its member out, and a tap on a free unit puts it into the first empty place. TeamSteps
 * gives the shared steps and the comma-joined form in which teams are compared.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The team screens: choosing members and union skills, and saving the changes.</summary>
public sealed class TeamJourneys
{
    private const string Harmony = "夜空ハーモニー", Fireworks = "年に一度の大花火", LocalTrain = "夏の夜の各駅停車";

    [Fact]
    public void ATeamSetByTapsFightsAfterARestartOfClientAndServer()
    {
        // Both runs use this one installation, so what the second run finds was carried over from
        // the first.
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAs(Prepared.MidGame);
            var screen = game.OpenTeams();
            game.Drag("place2", new Vector2(-300, 0));
            // The places fill in the order of the taps: item_1, item_2, item_0 and item_5 take
            // places 1 to 4. Nothing is left for item_6, which must stay unselected.
            foreach (var item in (string[])["item_1", "item_2", "item_0", "item_5", "item_6"]) game.Tap(item);
            Assert.False(screen.unitList.itemList[6].isSel);
            // Takes out the second member, item_2. The others do not move up, so the labels below
            // read 3 for item_0, 1 for item_1 and 4 for item_5, and 2 is missing.
            game.Tap("place1");
            game.Tap($"={LocalTrain}");
            game.Tap($"={Harmony}");
            game.Wait(0.5);
            Assert.Equal(4, game.All<Cable>().Count(cable => cable.Owner.IsWithin(screen.nowUnitPanel.nowUnitGroupItem.Owner)));
            Assert.Equal(["3", "1", "", "", "", "4"], screen.unitList.itemList.Take(6).Select(item => item.placeTxt!.Value));
            game.CloseTeams();
        });
        installation.Server.Restart();
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.StartQuest("5-4");
            var battle = BattleData.GetInstance();
            // The empty second place is gone in battle: three names follow each other without a
            // null. The union skills differ, as their free slot stays in the list as null.
            Assert.Equal(["ホムラ", "ミナモ", "スズナ"], battle.questData.friendList.Select(unit => unit.name));
            Assert.Equal([LocalTrain, Harmony, null], battle.unionSkillDatas.Select(skill => skill?.skillData!.unitSkill!.name));
            Assert.Equal(0, game.Saves);
        });
    }

    /// <summary>
    /// With true the team screen is already open, beneath another one, when the member evolves, and
    /// Back returns to it. With false it is opened only afterwards and builds its list from the new
    /// data.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AUnionSkillFollowsAMemberThatEvolves(bool whileTheScreenWaits) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame, draft => draft.PlugInUnionSkills());
        // Read before the evolution, because the last step waits for the stored text to differ
        // from it.
        var chosen = game.StoredUnions();
        if (whileTheScreenWaits)
        {
            game.OpenTeams();
            game.Tap("=図鑑");
            game.WaitForControl("tabs/water");
        }
        SceneConstant.UIContainer.Add<UnitEvolutionApi>().Request(DataManage.Player.mainUnitId);
        game.Wait(1);
        if (whileTheScreenWaits) game.PressBack();
        else game.OpenTeams();
        game.WaitForControl("place1");

        // Both skills must still be ticked although the unit they were chosen with has changed.
        Assert.Equal([true, true], game.Find<UnitTeamUI>()!.unitCombinedSkillList.itemList.Select(item => item.isSel));
        game.CloseTeams();
        game.WaitUntil(() => game.StoredUnions() != chosen);
    });

    [Fact]
    public void ABeginnerWithoutATeamFindsTheGuidesControlsAtTheirPaths() => Journey.Play(game =>
    {
        // Only the quest teams are removed, so the screen has to begin a quest team from nothing.
        game.StartAs(Prepared.PastTutorial, draft => draft.Player.Teams.RemoveAll(team => team.Kind == TeamKind.Quest));
        game.OpenTeams();
        const string Units = "UnitListAndHorizontal/ScrollView/Viewport/Content/item_";
        const string Unions = "UnitCombinedSkillList/Scroll View/Viewport/Content/UnitCombinedSkillItem";
        string[] paths = [Units + 0, Units + 1, Units + 2, Unions + 0, Unions + 1, "BtnCont/CloseBtn"];
        // The order counts: the members go in before the union skills, and the close button comes
        // last. A path that leads to no control fails at once, as Find then gives null.
        foreach (var path in paths)
        {
            game.TapAt(SceneConstant.UIContainer.Find("UnitTeamUI/" + path)!.Transform.ScreenRect.Centre);
            game.Wait(0.2);
        }

        game.WaitForHome();
        Assert.Equal((3, 2), (game.Stored(TeamKind.Quest).Split(',').Length, game.StoredUnions().Count('|')));
        // Single demands that just one quest team exists on the client. Its id must no longer be
        // the mark of an unsaved team, so the server's answer has reached it.
        Assert.NotEqual(TeamData.Unsaved, UnitTeamManager.GetInstance().unitPVETeamList.Single().team.teamId);
    });

    [Fact]
    public void OnlyWhatHasChangedIsSaved() => Journey.Play(game =>
    {
        // This team gets the number 2, which nowPVPTeamIndex must show further down, after an
        // arena team has been saved.
        game.StartAs(Prepared.MidGame, draft => draft.Player.Teams[1] = draft.Player.Teams[1] with { Number = 2 });
        game.OpenTeams();
        game.Tap("place3");
        Assert.False(UnitTeamManager.GetInstance().Draft.IsEmpty);
        // Puts back the member taken out two steps before. The team is again as it was stored, so
        // closing must send nothing although the draft was filled in between.
        game.Tap("item_4");
        game.CloseTeams();
        Assert.Equal(0, game.Saves);

        game.OpenTeams();
        game.Tap("ArenaTabBtn");
        game.Tap("place2");
        game.CloseTeams();
        Assert.Equal(2, UnitTeamManager.GetInstance().nowPVPTeamIndex);
        Assert.Equal(["ミナモ", "ホムラ", null, "ルリ"], UnitTeamManager.GetInstance().GetArenaUnitList().Select(unit => unit?.name));
        // Single also proves that the first closing sent nothing. The check after it searches the
        // sent text, so a team of type 1 that was not edited may not travel along.
        var save = game.Line.Requests.Single(request => request.Path == ApiPaths.UNITY_TEAM_UPDATE);
        Assert.DoesNotContain("\"type\":1", save.Sent("teams"));

        // The members and their order stay, but the last one moves up to the free place.
        game.OpenTeams();
        game.Tap("ArenaTabBtn");
        // The first tap takes ルリ out of the fourth place, and the second puts her into the first
        // free one, the third. Comparing the members without their places would miss this change.
        game.Tap("item_4");
        game.Tap("item_4");
        game.CloseTeams();
        Assert.Equal(["ミナモ", "ホムラ", "ルリ", null], UnitTeamManager.GetInstance().GetArenaUnitList().Select(unit => unit?.name));
    });

    [Fact]
    public void ARefusedSaveIsKeptThroughOtherRepliesAndSentAgain() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.OpenTeams();
        game.Tap("page3");
        game.Tap("item_2");
        // Must be set before the screen closes, since closing is what sends the team.
        game.Line.Mishaps[ApiPaths.UNITY_TEAM_UPDATE] = Mishap.Refused;
        // CloseTeams would not do here: the message about the refusal has to be answered before
        // home can appear.
        game.Tap("CloseBtn");
        game.Tap("MessageBox/enterBtn");
        game.WaitForHome();
        // Any other request will do. Its reply arrives while the refused edit is still waiting,
        // and must not wipe it out.
        SceneConstant.UIContainer.Add<UnitLockApi>().Request(DataManage.Player.mainUnitId);
        game.Wait(1);
        Assert.Equal("", game.Stored(TeamKind.Quest, 3));

        // The screen must show the edit the server does not have. The commas at the end are cut
        // off because Stored leaves out empty places there as well.
        var places = game.OpenTeams().nowUnitPanel.nowUnitGroupItem.Places().TrimEnd(',');
        game.CloseTeams();
        Assert.NotEqual("", places);
        Assert.Equal(places, game.Stored(TeamKind.Quest, 3));

        game.OpenTeams();
        game.CloseTeams();
        // The refused save and its repetition make two. The last opening and closing changed
        // nothing and must not add a third.
        Assert.Equal(2, game.Saves);
    });

    // The next fight begins from the screen beneath, so the news must come there.
    [Theory]
    [InlineData(TeamData.Quest, "team", null)]
    [InlineData(TeamData.Quest, "quest-prepare", null)]
    [InlineData(TeamData.Quest, "raid-standby", null)]
    [InlineData(TeamData.Arena, "arena-team", null)]
    [InlineData(TeamData.Pvp, "pvp-lobby", "editBtn")]
    [InlineData(TeamData.Pvp, "pvp-duel", "editBtn")]
    public void ATeamThatIsClosedAfterANewDayHasBegunIsSavedBeforeTheNews(int type, string stop, string? edit) =>
        Journey.Play(game =>
        {
            game.StartAt(stop);
            if (edit is not null) game.Tap(edit);
            var kind = (TeamKind)type;
            var members = game.Stored(kind).Split(',');
            // Takes out the last member: with three ids stored this taps place2, and the first two
            // ids are expected at the end.
            game.Tap($"place{members.Length - 1}");
            game.SkipAhead(TimeSpan.FromHours(10));
            game.Find<TeamScreen>()!.Close();
            game.Answer("jintiandedenglujianglikelingqu");
            // Read without waiting, so the save must have reached the server by the time the news
            // is answered.
            Assert.Equal(string.Join(',', members.SkipLast(1)), game.Stored(kind));
        });

    // The program ends before the edit is saved. A unit that the player no longer has leaves its place empty.
    [Fact]
    public void AnEditOutlastsTheProgram()
    {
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
            // The unit goes on the server only, after it was put into the team. The run then ends
            // without closing the screen, so the edit was never sent.
            game.Arrange(draft => draft.Get<UnitBox>().Remove(draft.Player, draft.Player.Unit(gone)));
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            // No team screen is opened in this run: the start itself must send the edit that was
            // kept.
            game.WaitUntil(() => UnitTeamManager.GetInstance().Draft.IsEmpty);
            var saved = Assert.Single(UnitTeamManager.GetInstance().unitPVETeamList, saved => saved.team.number == 3);
            // item_5 was tapped first and is gone, so the first place is null. The main unit,
            // tapped second, must not move up into it.
            Assert.Equal([null, DataManage.Player.mainUnitId], saved.details.Take(2).Select(member => member?.unitId));
            Assert.Equal(1, game.Saves);
        });
    }

    [Theory]
    [InlineData("PVPTabBtn", 1)]
    [InlineData("ArenaTabBtn", 2)]
    public void ATabShowsItsMembersFromItsFirstFrame(string tab, int panel) => Journey.Play(game =>
    {
        game.StartAt("team");
        var screen = game.Find<UnitTeamUI>()!;
        HashSet<int> membersSeen = [];
        // Set up before the tap so that the first frame of the new tab is counted too. The set
        // keeps each different number of visible members once, so a single frame with a wrong
        // number adds a second entry.
        game.EveryFrame(() =>
        {
            if (screen.PanelIndex != panel) return;
            var slots = screen.nowUnitPanel.nowUnitGroupItem.UnitSlots;
            membersSeen.Add(slots.Count(slot => slot.Get<TeamPlace>()!.filled.IsActive));
        });
        game.Tap(tab);
        game.Wait(0.5);

        Assert.Equal([screen.nowUnitPanel.GetNowPageData().Count], membersSeen);
        // Without this line an empty page would pass, as 0 would equal 0 above.
        Assert.DoesNotContain(0, membersSeen);
    });

    [Fact]
    public void AFullTeamAndFullUnionSlotsSaySo() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.OpenTeams();
        game.Tap("item_5");
        game.WaitForText(LanguageManager.Get("teamFull"));
        // Swapping the member of place2 for item_5 comes first. The next two names fill the open
        // union slots, and the third finds none and brings the message.
        foreach (var tap in (string[])["place2", "item_5", $"={Harmony}", $"={LocalTrain}", "=三色セッション"]) game.Tap(tap);
        game.WaitForText(LanguageManager.Get("teamUnionsFull"));
    });

    [Fact]
    public void ASaveThatReplacesAnotherCarriesItsTeamsAndOutlastsItsReply() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var store = UnitTeamManager.GetInstance();
        var unitId = DataManage.Player.mainUnitId;
        game.Line.Delay = 1;
        SaveNewTeam(TeamData.Quest, 1);
        game.Wait(1.5);
        SaveNewTeam(TeamData.Pvp, 3);
        game.Wait(1);
        // This is 2.5 seconds after the first save and 1 second after the second. The quest team
        // already has its id, while the PvP edit must still be in the draft: the earlier reply may
        // not clear it.
        Assert.True(store.Draft.HasEdits(TeamData.Pvp));
        Assert.True(store.unitPVETeamList[1].team.teamId > 0);

        game.Wait(2);
        Assert.Equal((true, 2, 2), (store.Draft.IsEmpty, store.unitPVETeamList.Count, store.unitPVPTeamList.Count));

        void SaveNewTeam(int type, int number)
        {
            store.Draft.Edit(type, [new() { team = { type = type, number = number }, details = [new() { unitId = unitId }] }]);
            UnitTeamApi.Save();
        }
    });

    [Fact]
    public void TheChooserFillsTheLastSlotAndAMemberTakesItsSkillsAlong() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var screen = game.OpenTeams();
        var page = screen.nowUnitPanel.nowUnitGroupItem;
        // The third slot does not open the chooser for this player, so only union0 and union1 are
        // filled below.
        game.Tap("union2");
        Assert.Null(game.Find<UnitCombinedSkillPanel>());
        foreach (var (slot, skill) in new[] { ("union0", Fireworks), ("union1", Harmony) })
        {
            game.Tap(slot);
            game.Tap($"UnitCombinedSkillPanel/={skill}");
            game.Tap($"={LanguageManager.Get("xuanzhe")}");
            game.WaitUntil(() => game.Find<UnitCombinedSkillPanel>() == null, seconds: 1);
        }

        Assert.Equal([Fireworks, Harmony, ""], page.Unions());
        Assert.All(screen.unitCombinedSkillList.itemList, item => Assert.True(item.isSel));

        game.Hold("union0", () => Assert.NotNull(game.Find<Tips>()), seconds: 0.6);
        // Letting go closes the tip, and the slot keeps its skill: a long press must not also
        // count as a tap that empties it.
        Assert.Equal((null, Fireworks), (game.Find<Tips>(), page.Unions()[0]));

        game.Tap("filterBtn");
        var list = screen.unitCombinedSkillList;
        Assert.Equal(("攻撃", 2), (list.typeTxt!.Value, list.itemList.Count(item => item.isSel)));
        // The second tap moves on to a type without skills. The message must say that this type
        // has none, not that the player has none at all.
        game.Tap("filterBtn");
        Assert.Empty(list.itemList);
        Assert.True(game.Shows(LanguageManager.Get("teamNoUnionsOfType")));
        Assert.False(game.Shows(LanguageManager.Get("teamNoUnions")));
        list.ResetList();
        Assert.Equal(("すべて", 2), (list.typeTxt.Value, list.itemList.Count));

        game.Tap("place3");
        // Fireworks needs the member just taken out and goes with her. Harmony stays in the second
        // slot and does not move up.
        Assert.Equal(["", Harmony, ""], page.Unions());
        // The id comes once as text and once as the bare value, and both must remove the member.
        // タマキ in the third place remains, and the leader's flag passes to her as the first member
        // left.
        EngineEventManager.Post(EngineEventType.UNIT_DELETE_UNITDATA, $"{page.UnitSlots[1].unitId}");
        EngineEventManager.Post(EngineEventType.UNIT_DELETE_UNITDATA, page.UnitSlots[0].unitId);
        Assert.Equal(["", "", ""], page.Unions());
        Assert.Equal("タマキ", page.GetDataList().Single().name);
        Assert.Equal([false, false, true, false], page.UnitSlots.Select(slot => slot.Get<TeamPlace>()!.leaderFlag!.ActiveSelf));
        Assert.NotEqual("", page.leaderSkillDescTxt.Value);
        game.Wait(0.5);
        Assert.Empty(game.All<Cable>());

        // Fills the first empty place, in front of タマキ, so the flag has to go back to it.
        game.Tap("item_2");
        Assert.True(page.UnitSlots[0].Get<TeamPlace>()!.leaderFlag!.ActiveSelf);
    });

    [Fact]
    public void TheScreenClosesWithoutAnyUnitAndShowsThePvpTeamsAlone() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        var screen = InstantiateController.Open<UnitTeamUI>(PrefabPaths.UNIT_UI_NEW_PATH)!;
        // Panel 1 is chosen without a tap, and the screen still takes taps after the Close that
        // follows. CloseTeams is what ends it.
        screen.ChangePanel(1);
        screen.Close();
        game.Tap("item_2");
        Assert.Equal((3, false), (screen.nowUnitPanel.GetNowPageData().Count, game.CanTap("PVETabBtn")));
        // Pages count from 0 here but from 1 in the text, so page 1 shows as 2/4.
        screen.nowUnitPanel.GotoPage(1);
        game.WaitForText("2/4");
        game.CloseTeams();

        // Empties the client's list only. The screen must open on its first panel and close again
        // with nothing to show.
        DataManage.GetInstance().unitList.Clear();
        Assert.Equal(0, game.OpenTeams().PanelIndex);
        game.CloseTeams();
    });

    [Fact]
    public void TheGroupScreenKeepsWhatItCannotShowAndSavesANewTeamAsAQuestTeam() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame, draft => draft.PlugInUnionSkills());
        var band = game.Stored(TeamKind.Quest);
        var unions = game.StoredUnions();
        var screen = UnitUI.OpenPanel()!;
        // Edits the second page and returns to the first, whose stored members and skills must
        // come through unchanged. The new team is saved under the number 1.
        game.Tap("rightBtn");
        game.Tap("item_2");
        game.Tap("leftBtn");
        Assert.Equal([Harmony, Fireworks, ""], screen.unitGroup.nowUnitGroupItem.Unions());
        game.PressBack();
        game.WaitForHome();
        Assert.Equal((band, unions), (game.Stored(TeamKind.Quest), game.StoredUnions()));
        Assert.Equal([0, 1], UnitTeamManager.GetInstance().unitPVETeamList.Select(saved => saved.team.number));

        // The fourth member takes the third one's place, whose union skill goes with her.
        screen = UnitUI.OpenPanel()!;
        game.Tap("teamUnit02");
        game.Tap("item_4");
        Assert.Equal([Harmony, "", ""], screen.unitGroup.nowUnitGroupItem.Unions());
        game.PressBack();
        game.WaitForHome();
        var members = band.Split(',');
        // A unit stands in a team only once, so moving members[3] into the third place empties the
        // fourth: "a,b,c,d" becomes "a,b,d".
        Assert.Equal($"{members[0]},{members[1]},{members[3]}", game.Stored(TeamKind.Quest));
    });
}
