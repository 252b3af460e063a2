/*
 * Plays story scenes in a running game by taps, keys and waiting, then compares what the reader,
 * the stage, the sounds and the screens beneath hold. Each test hands its body to Read, which
 * starts the game at MidGame and turns ReadsScenes on before the body runs. The bodies begin a
 * scene with Story.start or through one of the game's own views, and ReadScene carries it on, up
 * to a given text or to its end. Listen must be called before the step under test, because it
 * collects only what is posted from then on.
 */
namespace Yorunami.Play.Tests;

/// <summary>How a scene is played: its pages, choices, voices and figures, and its end.</summary>
public sealed class SceneJourneys
{
    private static NovraManager Story => NovraManager.Instance;

    private static NovelReader Reader => Story.Engine.reader;

    [Fact]
    public void AnEndIsToldInOrderAndItsCallbackMayBeginTheNextScene() => Read(game =>
    {
        var told = Listen();
        // The scene Start takes over while c1 still plays. The callback given here is dropped:
        // neither "replaced" nor an "on False" stands between the first two "on True" in the
        // expected list.
        Story.start("c1", () => told.Add("replaced"));
        game.Wait(0.5);
        Story.start("Start", () =>
        {
            told.Add($"callback, touches {SceneConstant.canvas.TakesTouches}");
            Story.start("c2");
        });
        game.ReadScene("Start");
        game.Wait(2);

        // The touches are given back before the callback runs, and c2, begun inside that callback,
        // posts its "on True" before the "end" of the scene that called it.
        Assert.Equal(["on True", "on True", "on False", "callback, touches True", "on True", "end"], told);
        // That late "end" must not close the view or stop the music, since both belong to c2 by
        // now.
        Assert.True(Story is { IsPlaying: true, Owner.IsActive: true } && Story.Engine.sounds.Music != null);
        game.Tap("skipBtn");
        game.Wait(1.1);
        Assert.False(Story.Owner.IsActive);
        Assert.Null(AssetPool.GetDictionary(ResourceType.NovraVoice));
    });

    [Fact]
    public void EscAsksFirstAndASecondPressSkipsTheSceneButLeavesTheScreenBehindIt() => Read(game =>
    {
        game.Tap("TaskBtn");
        game.WaitFor<MissionControl>();
        Story.start("c1");
        game.Wait(1);
        game.PressBack();
        // Four seconds let the first press lapse, so the next one only asks again and the scene
        // goes on. The third press comes one second after the second and therefore skips.
        game.Wait(4);
        game.PressBack();
        game.Wait(1);
        Assert.True(Story.IsPlaying);

        game.PressBack();
        game.Wait(1);
        Assert.False(Story.IsPlaying);
        // The mission screen was opened before the scene, so a press that reached it would have
        // closed it.
        Assert.NotNull(game.Find<MissionControl>());
    });

    [Fact]
    public void WhatAGuideSaysWaitsForItsReader() => Read(game =>
    {
        var guide = new ClickBtnMachine();
        guide.Add(new ClickBtnMachine.MItem("0000_02_after", stage: true));
        guide.Update();
        game.Wait(60);
        // After a minute without a tap the backlog still has its first page only, so nothing has
        // turned the page by itself.
        Assert.Equal((true, 1), (Story.IsPlaying, Reader.backlog.Pages.Count));
    });

    [Fact]
    public void AnUnknownLabelEndsInTheNextFrameAndGivesTheTouchesBack() => Read(game =>
    {
        var told = Listen();
        Story.start("no such scene", () => told.Add("callback"));
        // The start is posted at once even though the label can't be loaded; the end follows only
        // with the next frame, so a caller never gets its callback from inside start.
        Assert.Equal(["on True"], told);
        game.Host.StepFrames(1);

        Assert.Equal(["on True", "on False", "callback", "end"], told);
        Assert.True(game.CanTap("MenuBtn"));
        game.ExpectErrors("加载错误:LoadResource Error : load from NovraProject/Scenario/no such scene.tsv");
    });

    [Fact]
    public void NeitherAForcedEndNorARestartCallsBack() => Read(game =>
    {
        var told = Listen();
        // No scene has been started here, yet a forced end posts both of its messages.
        Story.ForceQuit();
        Assert.Equal(["on False", "end"], told);

        Story.start("c1", () => told.Add("callback"));
        game.Wait(1);
        GameInitialization.Restart();

        Assert.True(Story is { IsPlaying: false, Owner.IsActive: false } && Story.Engine.Get<AudioSource>() == null);
        // Starting the game again gives a leftover callback the chance to run before the list is
        // checked.
        game.StartAsReturningPlayer();
        Assert.DoesNotContain("callback", told);
    });

    [Fact]
    public void BehindTheLoadingScreenTheGamesMusicStaysOff() => Read(game =>
    {
        var music = StoryEars.GameMusic(game);
        // The callback raises the loading screen just as the scene ends. Without one, the music
        // plays again after the same 1.1 seconds, as EverySceneIsReadToItsEnd expects.
        Story.start("c1", () => SceneConstant.routineHost.StartRoutine(
            SceneConstant.changeSceneLoading.StartLoading(EMTipsType.GAME_STORY, isSceneChange: false)));
        game.SkipScene("c1");
        game.Wait(1.1);

        Assert.False(music.IsPlaying);
    });

    [Fact]
    public void TheMusicStepsBackWhileSomebodySpeaks() => Read(game =>
    {
        const int Second = SoundRecording.SampleRate * 2;
        var recording = SoundRecording.Start();
        Story.start("110110_win");
        game.ReadScene("110110_win", until: "腹が減った");
        game.WaitUntil(() => !Story.Engine.sounds.IsSpeaking);
        game.Wait(3);
        var alone = Music();

        game.TapAt(Screen.Size / 2);
        game.WaitUntil(() => Story.Engine.sounds.IsSpeaking);
        // The wait is longer than the stretch that Music measures, so no sound from before the
        // voice falls into it.
        game.Wait(1.1);

        // If the music alone measures -20, it must lie between -40 and -28 under the voice:
        // clearly lower, but not gone.
        Assert.InRange(Music() - alone, -20, -8);

        // The speech is taken out of the recording first, so a loud voice can't hide that the
        // music got quieter. Only the last Second values are measured.
        double Music() => Loudness.Of(Loudness.Without(recording.Speech, recording.Samples).AsSpan()[^Second..]);
    });

    [Fact]
    public void TheSpeakerIsLitAndAnObjectStandsInFrontOfTheDarkSheet() => Read(game =>
    {
        var stage = Story.Engine.stage;
        var sheet = AdvExtraUIBlackIns.Instance;
        Story.start("110110_win");
        game.ReadScene("110110_win", until: "腹が減った");
        // Two layers show hokuto at full brightness, which is why the name is expected twice.
        Assert.Equal(["hokuto", "hokuto"], Lit());
        Assert.Equal("Character/chirin/troubled", stage.characters.FindOrDefault("表情左").Graphic!.File);

        game.ReadScene("110110_win", until: "ガコン。");
        var can = stage.sprites.Layers[0].Graphic!;
        Assert.Empty(Lit());
        // The can stands exactly one step in front of the sheet, 2010 against 2009, and so stays
        // bright while the rest is covered.
        Assert.Equal((2010, 2009, true), (can.SortingOrder, sheet.SortingOrder, sheet.bgSPRenderer.IsRunning));
        Assert.Equal([sheet.Owner, can.Owner.Parent!], stage.sprites.Owner.Children.ToList());

        // Hiding twice must do no harm: the can falls back to order 10 once, and the sheet stays
        // off.
        sheet.HideBGSprite();
        sheet.HideBGSprite();
        Assert.Equal((10, false), (can.SortingOrder, sheet.bgSPRenderer.Enabled));

        game.ReadScene("110110_win", until: "こちら局長");
        Assert.Empty(Lit());
        game.ReadScene("110110_win", until: "はい、ごくろう");
        Assert.True(sheet.bgSPRenderer.Enabled);
        game.Tap("skipBtn");
        Assert.False(sheet.bgSPRenderer.Enabled);

        // A layer without a graphic drops out by itself, because null is not equal to 1.
        IEnumerable<string> Lit() =>
            from layer in stage.characters.Layers
            where layer.Graphic?.Brightness == 1
            select layer.Graphic!.Name;
    });

    [Fact]
    public void AutoTurnsThePagesOfAPausedGameButLeavesTheChoiceToTheReader() => Read(game =>
    {
        // With the game's clock at zero, the pages turn only if auto mode doesn't count in game
        // time.
        Clock.Scale = 0;
        Story.start("110104_before");
        game.Tap("autoBtn");
        game.WaitUntil(() => Reader.choices.IsOpen);
        game.Wait(10);
        Assert.True(Reader.choices.IsOpen);

        InputFeed.Type("2");
        game.WaitUntil(() => Reader.backlog.Pages.Count >= 4);
        // Pages are counted from zero, so index 3 is the fourth page, and the wait above makes
        // sure that it exists.
        Assert.Equal(("ハルト", "……はい\n"), (Reader.backlog.Pages[3].MainCharacterNameText, Reader.backlog.Pages[3].MakeLogText()));
        game.WaitUntil(() => !Story.IsPlaying, seconds: 60);
    });

    [Fact]
    public void TheBacklogReplaysAVoiceAndNoKeyReachesTheGameBeneath() => Read(game =>
    {
        game.Tap("MenuBtn");
        game.Tap("storyBtn");
        var log = game.WaitFor<StoryLogControl>();
        game.Tap("=プロローグ");
        game.ReadScene("c1", until: "右うるさい");
        game.Wait(0.5);
        game.Press(Key.Enter);
        Assert.True(Reader.window.words.IsWhole);

        game.Tap("logBtn");
        // The page's own voice has to be over first, or the check after the tap would pass without
        // any replay.
        game.WaitUntil(() => !Story.Engine.sounds.IsSpeaking);
        game.Tap("voiceBtn#1");
        Assert.True(Story.Engine.sounds.IsSpeaking);
        Assert.Equal([false, true, true], game.All<BacklogRow>().Select(row => row.voiceBtn.IsRunning));

        game.Tap("closeLogBtn", times: 2);
        game.Tap("logBtn");
        game.PressBack();
        game.PressBack();
        // The first press closes the backlog and the second only asks about skipping, so the scene
        // still plays and the story log beneath stays open.
        Assert.Equal((false, true, false), (Reader.backlog.IsOpen, Story.IsPlaying, log.IsClosed));
    });

    [Fact]
    public void ALineWithInnerPagesIsShownPartByPartAndAnEventPictureEndsWithTheScene() => Read(game =>
    {
        var player = Story.Engine;
        // The first row names only a picture and the second has only a text. Its "<p>" parts
        // "username" from "usernameとusername", and the player's name ハルト takes the place of each
        // "username".
        var rows = new StringGrid("test", "Name,Text\nadv_bg_park,\n,username<p>usernameとusername", isTabSeparated: false).Rows;
        Story.start("Start");
        game.ReadScene("Start", until: "DJ、");
        // The scene's own routine is stopped so that it can't turn the page or change the stage
        // while the two commands below run.
        player.StopRoutines();

        new PlaceCommand(rows[0], isEventPicture: true).Execute(player);
        player.StartRoutine(new TextCommand(rows[1]).ExecuteOverTime(player));
        // Only the part before "<p>" is shown, and the event picture leaves no figure on the
        // stage.
        Assert.Equal(("ハルト", null), (Reader.window.words.Value, game.Find<NovelGraphic>()));
        game.Tap("reader/page", times: 2);
        Assert.Equal("ハルトとハルト", Reader.window.words.Value);
        game.Wait(1);

        game.Tap("skipBtn");
        Assert.False(player.stage.IsEventMode);
    });

    [Fact]
    public void TheLightOfAPlaceChangesAroundThoseWhoStandThere() => Read(game =>
    {
        Story.start("110510_before");
        game.ReadScene("110510_before", until: "引き受けた");
        var before = Seen();
        game.ReadScene("110510_before", until: "む、雲が");

        var (light, people) = Seen();
        // Red falls, and blue ends above red: the place turns darker and colder, while the number
        // of figures stays the same.
        Assert.True(light.R < before.Light.R && light.B > light.R);
        Assert.Equal(before.People, people);

        (Color Light, int People) Seen() =>
            (Story.Engine.stage.Place!.Owner.Get<AlphaGroup>()!.Tint, game.All<NovelGraphic>().Count());
    });

    [Fact]
    public void TheStorysOwnViewPlaysTheDefaultScene() => Read(game =>
    {
        NovraUIControl.OpenNew();
        game.WaitForScene(NovraNames.Start);
        Assert.False(game.CanTap("MenuBtn"));

        // Without a place behind the figures, home's buttons would look as if they could be pressed.
        Assert.NotNull(Story.Engine.stage.Place);
        game.ReadScene(NovraNames.Start);
        Assert.True(game.CanTap("MenuBtn"));
    });

    private static void Read(Action<Journey> story) => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.ReadsScenes = true;
        story(game);
    });

    // From now on collects what is posted when a scene begins and ends.
    private static List<string> Listen()
    {
        // The list is handed out at once and keeps filling, so a test can compare it at several
        // moments.
        var told = new List<string>();
        var listeners = new EventListeners();
        listeners.Add(EngineEventType.YAN_ON, e => told.Add($"on {e.eventParams}"));
        listeners.Add(GlobalEventType.OnNovraEnd, _ => told.Add("end"));
        return told;
    }
}
