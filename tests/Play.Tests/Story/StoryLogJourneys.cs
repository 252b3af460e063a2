/*
 * Opens the story log from prepared saves and checks that its lists follow the player's progress
 * and that scenes, music and greetings play as they should. The tests tap chapters, sections or
 * faces and then read the rows of StoryLogPanel or RoleLogPanel. Tests that replay a section turn
 * ReadsScenes on before the tap that starts it, and then wait for each scene by its label.
 */
namespace Yorunami.Play.Tests;

/// <summary>The story log, where scenes can be read again and the people of the story are listed.</summary>
public sealed class StoryLogJourneys
{
    [Fact]
    public void TheShelfHoldsWhatWasReachedAndASectionPlaysItsScenesInTurn() => Journey.Play(game =>
    {
        game.StartAt("story-shelf");
        var log = game.Find<StoryLogPanel>()!;
        Assert.Equal([1, 2, 3, 4, 5], log.chapterItemsList.Select(row => row.data.id));

        game.Tap("btnChapter#5");
        // Chapter 5 has two sections so far, and the first of them carries no number.
        Assert.Equal(["", "第3話"], log.sectionItemsList.Select(row => row.textSectinNumber.Value));

        game.Tap("btnChapter#2");
        game.ReadsScenes = true;
        game.Tap("=カンカンの見送り", times: 2);
        foreach (var label in new[] { "110210_before", "110210_boss", "110210_win" })
        {
            game.WaitForScene(label);
            // A hidden picture is compared as an empty name, so the check fails both when the
            // picture is missing and when it is the wrong one.
            Assert.Equal(
                "adv_bg_slope", game.Find<StoryLogPanel>()!.imageNovraBg is { IsRunning: true } shown ? shown.m_spriteName : "");
            game.Wait(0.4);
            // All but the last scene get a double tap: the second tap must not swallow the scene
            // that follows, which the loop then waits for.
            game.Tap("skipBtn", times: label.EndsWith("win") ? 1 : 2);
        }
        Assert.Equal((false, 110210), (log.imageNovraBg.IsRunning, log.curSectionId));

        game.Tap("btnClose");
        game.WaitForHome();
        game.Wait(2);
        // No source may keep the clip of the last scene, and the game's own music has to be back.
        Assert.Equal((0, true), (StoryEars.Playing(game, "story-calm"), StoryEars.GameMusic(game).IsPlaying));
    });

    [Fact]
    public void EverySceneOfASectionHasMusicAlsoTheOneFromTheFight() => Journey.Play(game =>
    {
        game.StartAt("story-shelf");
        game.ReadsScenes = true;
        game.Tap("=あったか〜いをもう一度");
        Dictionary<string, string?> music = [];
        foreach (var scene in (string[])["110110_before", "110110_boss", "110110_win"])
        {
            game.WaitForScene(scene);
            game.Wait(1);
            music[scene] = NovraManager.Instance.Engine.sounds.Music?.Name;
            game.SkipScene(scene);
        }

        // The values come in the order in which they were added, so this reads as before, boss,
        // win. A silent scene would show up as null.
        Assert.Equal(["story-tense", "story-tense", "story-calm"], music.Values);
    });

    [Fact]
    public void EachChapterKeepsItsDifficultyAndALockedOneDoesNothing() => Journey.Play(game =>
    {
        game.StartAt("story-log-hard");
        var log = game.Find<StoryLogPanel>()!;
        Assert.True(log.sectionItemsList.Count == 0 && game.Shows(LanguageManager.Get("storyLogNoHardScenes")));

        game.Tap("btnChapter#3");
        game.Tap("menuSelectBtn");
        game.Tap("hardItemBtn");
        // The hard entry of chapter 3 is locked: the tap changes nothing, and the menu stays open
        // for another choice.
        Assert.Equal((StoryLogPanel.QuestDifficult.Normal, true), (log.currentQuestDifficult, log.menuListBgBtn.IsRunning));

        game.Tap("normalItemBtn");
        game.Tap("btnChapter#1");
        // Normal was chosen in chapter 3 only, so chapter 1 must still show its own hard icon.
        Assert.Equal("menu_icon_HARD", log.menuIcon.m_spriteName);
    });

    [Fact]
    public void PeopleAreListedOnceFromTheirMeetingOnAndSpeakWhenAsked() => Journey.Play(game =>
    {
        game.StartAt("story-shelf");
        game.Tap("btnRole");
        game.Tap("faces/btn#2");
        var people = game.Find<RoleLogPanel>()!;
        var names = people.roleItemsList.Select(row => row.data.name).ToList();

        // The player stands at 5-3: ギン was met at 3-9, ピコ just now, and シズク waits at 5-4.
        Assert.Equal(names.Distinct(), names);
        Assert.Equal([true, true, false], new[] { "ギン", "ピコ", "シズク" }.Select(names.Contains));
        Assert.Equal(["ミナモ"], people.roleItemsList.Where(row => row.IsSelected).Select(row => row.data.name));

        // The second greeting starts while the first still sounds, which gives two sources; 0.6
        // seconds later one of them is gone.
        for (var tap = 0; tap < 2; tap++) game.Tap("btnSound");
        Assert.Equal(2, StoryEars.Playing(game, "greeting"));
        game.Wait(0.6);
        Assert.Equal(1, StoryEars.Playing(game, "greeting"));
    });

    [Fact]
    public void OnANewDeviceTheOpeningsOfAllPlayedChaptersCountAsSeen() => Journey.Play(game =>
    {
        game.StartAt("story-shelf");
        // Whatever was noted on the device is wiped, so the answer for chapters 1 to 5 has to come
        // from the player's progress.
        Preferences.DeleteAll();

        var withPrologue = MasterDataManage.All<MChapter>().Where(StoryProgress.CanReplayPrologue);
        Assert.Equal([1, 2, 3, 4, 5], withPrologue.Select(each => each.id));
    });

    [Fact]
    public void APlayerWhoHasClearedTheStoryHasMetEverybody() => Journey.Play(game =>
    {
        game.StartAt("story-people", stop => stop.As(Prepared.Full));
        var people = game.Find<RoleLogPanel>()!;

        // Several roles may share a name, and the list has one row for each name.
        Assert.Equal(MasterDataManage.All<MNpcRole>().DistinctBy(role => role.name).Count(), people.roleItemsList.Count);
        foreach (var row in people.roleItemsList)
        {
            // The handler is called directly, so it doesn't matter whether the row is scrolled
            // into view.
            row.onClick();
            Assert.True(people.imageBody.Sprite != null && people.element.Sprite != null, row.data.name);
            Assert.Equal("met-" + row.data.metPlace, people.meetingPicture.Sprite?.Name);
        }
    });
}
