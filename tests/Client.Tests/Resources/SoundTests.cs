/*
 * Plays cues from a small table through SoundControll and checks which sounds run, how loud they
 * are and when they end. The constructor installs the clip and loads the table, since a cue needs
 * both. A playing cue shows in two places, as an entry in playingList and as an AudioSource on a
 * root object of the scene, and many tests check that the two agree. Host supplies the time in
 * which sounds fade and finish.
 */
namespace Yorunami.Client.Tests;

public sealed class SoundTests : ResourcesTest
{
    /// <summary>
    /// A row without a name continues the cue above it and adds another clip. Single governs what
    /// happens when a cue is asked for again, Multi what it does to other cues, and Layer groups
    /// the cues.
    /// </summary>
    private const string Header = "ID,Name,SoundName,Single,Multi,Volume,Layer,Target,Rate,Loop\n";

    // The clip "60_title" lasts a few seconds.
    private const string Cues = Header + """
        1,music,login,3,1,0.5,30,0,0.8,True
        2,other music,login,1,1,0.5,30,0,1.0,true
        3,one,60_title,1,1,0.5,50,0,1.0,False
        4,many,60_title,2,1,0.5,50,0,1.0,False
        5,anew,60_title,3,1,0.5,50,0,1.0,False
        6,alone,60_title,4,1,0.5,50,0,1.0,False
        7,voice,60_title,2,1,0.5,10,0,1.0,False
        8,hush all,60_title,2,2,0.5,50,0,1.0,False
        9,hush voices,60_title,2,3,0.5,50,10,1.0,False
        ,,60_title,,,,,30,,
        10,nowhere,60_title,2,1,0.5,7,0,1.0,False
        11,lost,no-such-clip,2,1,0.5,50,0,1.0,False
        12,hum,60_title,1,1,0.5,50,0,1.0,True
        """;

    private readonly SoundControll player;

    public SoundTests()
    {
        player = SoundControll.GetInstance();
        InstallPacked("Sound/60_title");
        SoundDto.GetInstance().Init(Cues);
    }

    private static float ClipLength => ResoucesManage.Load<AudioClip>("Sound/60_title")!.Length;
    /// <summary>
    /// Looks at root objects, each sound having one of its own. Tests that read the last element
    /// rely on the newest sound coming last.
    /// </summary>
    private static List<AudioSource> Sources => [.. Scenes.Roots.Select(root => root.Get<AudioSource>()).OfType<AudioSource>()];

    /// <summary>
    /// The rows fail by a Loop that is not a boolean, a name used twice, a continuation without a
    /// Target, and missing columns.
    /// </summary>
    [Theory]
    [InlineData("2,b,x,1,1,1,50,0,1,1")]
    [InlineData("2,a,x,1,1,1,50,0,1,True")]
    [InlineData(",,x,,,,,,,")]
    [InlineData("2,b,x")]
    public void ABadRowLeavesTheEarlierTableInUseAndEndsAFirstOne(string row)
    {
        var text = $"{Header},,lost,,,,,0,,\n1,a,x,1,1,1,50,0,1,False\n,,y,,,,,9,,\n{row}\n3,c,x,1,1,1,50,0,1,False";
        var loaded = SoundDto.GetInstance();
        var fresh = new SoundDto();

        Assert.Equal(5, Assert.Throws<TableException>(() => loaded.Init(text)).Line);
        Assert.Contains("music", loaded.SoundList!);

        // A first table keeps the rows read before the bad one, here cue a, and nothing after it.
        Assert.Throws<TableException>(() => fresh.Init(text));
        Assert.Equal(["x", "y"], Assert.Single(fresh.SoundList!).Value.SoundName.Take(2));
    }

    /// <summary>
    /// Repeats of many run side by side under the keys many1 and many12, while one and anew keep a
    /// single entry. The cue alone ends the others on its layer 50 and leaves music on 30. The cue
    /// hush all ends music and voice but spares one, which shares its layer. An unknown cue, a clip
    /// that does not load and an empty name are passed over.
    /// </summary>
    [Theory]
    [InlineData("one,one", "one")]
    [InlineData("many,many,many", "many,many1,many12")]
    [InlineData("anew,anew", "anew")]
    [InlineData("music,many,many,alone", "alone,music")]
    [InlineData("music,other music", "other music")]
    [InlineData("music,voice,one,hush all", "hush all,one")]
    [InlineData("music,voice,hush voices", "hush voices,music")]
    [InlineData("unknown,lost,,one", "one")]
    public void CuesStartAndEndEachOtherByTheirRules(string asked, string playing)
    {
        foreach (var cue in asked.Split(',')) player.CreateSound(cue);
        // Gives ended music time to fade out, as its source would still be counted before that.
        Host.Run(0.6);

        Assert.Equal(playing.Split(','), player.playingList.Keys.Order());
        Assert.Equal(player.playingList.Count, Sources.Count);
    }

    [Theory]
    [InlineData("many")]
    [InlineData("anew")]
    public void TheEndOfAnInstanceRemovesItselfAndNoOther(string cue)
    {
        player.CreateSound(cue);
        Host.Run(ClipLength - 0.2);
        // The second instance starts 0.2 seconds before the first would finish. One second later
        // the first's end has passed, and must have taken neither the second's entry nor its
        // volume.
        player.CreateSound(cue);
        var second = Sources[^1];

        Host.Run(1);
        Assert.Equal((true, 0.5f, 1), (second.IsPlaying, second.Volume, player.playingList.Count));
        Host.Run(ClipLength);
        Assert.Empty(player.playingList);
        Assert.Empty(Sources);
    }

    [Fact]
    public void ASoundThatWasHeardOutWhileTheGamesTimeIsHeldLeavesNothingBehind()
    {
        player.CreateSound("one");
        // The game's time stands still from here, so the removal has to follow the sound itself.
        // The runs add up to 0.2 seconds more than the clip.
        Host.HoldsTime = () => true;
        Host.Run(ClipLength - 0.2);
        Assert.Single(player.playingList);

        Host.Run(0.4);
        Assert.Empty(player.playingList);
        Assert.Empty(Sources);
    }

    [Theory]
    [InlineData("music")]
    [InlineData("one")]
    public void ACueGoesOnWhenAskedAgainButStartsAnewOnceItsSceneIsGone(string cue)
    {
        player.CreateSound(cue);
        var first = Sources.Single();
        player.CreateSound(cue);
        Assert.Same(first, Sources.Single());

        // The source goes without the player being told, so the next request must notice that the
        // cue has lost its source and not take it for playing.
        first.Owner.Destroy();
        player.CreateSound(cue);

        Assert.True(Sources.Single().IsPlaying);
    }

    [Theory]
    [InlineData("its scene goes", true)]
    [InlineData("a story begins", true)]
    [InlineData("it is ended at once", false)]
    public void MusicFadesUnlessItIsToEndAtOnce(string when, bool fades)
    {
        var recording = SoundRecording.Start();
        player.CreateSound("music");
        Host.Run(5);

        if (when == "its scene goes") Sources.Single().Owner.Destroy();
        else if (when == "a story begins") player.DisabledBgm(false);
        else player.DeleteFromPlayinglist("music", 0);
        Host.Run(1);

        // The music is ended at second 5. A fade is still audible at 5.1 and gone by 5.6; an end
        // at once is silent at both.
        Assert.Equal((fades, false), (IsHeard(5.1), IsHeard(5.6)));

        // Multiplies by two after the cast, so that the window starts on a whole frame. One sample
        // other than zero counts as heard.
        bool IsHeard(double second) =>
            recording.Samples.AsSpan((int)(second * SoundRecording.SampleRate) * 2, 5000).ContainsAnyExcept(0);
    }

    [Theory]
    [InlineData("music", false)]
    [InlineData("music", true)]
    [InlineData("other music", true)]
    public void APieceThatTheNextScreenHasTooPlaysOn(string cue, bool isLetGoFirst)
    {
        player.CreateSound(cue);
        var piece = Sources.Single();
        player.CreateSound("hum");
        Host.Run(1);

        if (isLetGoFirst) player.DeleteFromPlayinglist(cue);
        player.DeleteFromPlayinglist("hum");
        // Both music cues use the clip login, so the running source is handed over, even when it
        // has just been let go.
        player.CreateSound("other music");
        if (!isLetGoFirst) player.DeleteFromPlayinglist(cue);
        Host.Run(1);

        // Time 2 is the second before the change plus the second after it, so the piece was not
        // restarted; its volume shows that no fade was left running.
        Assert.Equal((piece, 2, 0.5f), (Sources.Single(), piece.Time, piece.Volume));
    }

    /// <summary>
    /// The cue many may overlap itself, so the single source is the work of UiSound, which drops a
    /// repeat in the next frame and accepts one a little later.
    /// </summary>
    [Fact]
    public void WhatTwoPartsOfAScreenAskForAtOnceIsHeardOnce()
    {
        for (var frame = 0; frame < 2; frame++)
        {
            UiSound.Play("many");
            Host.Step();
        }

        Assert.Single(Sources);

        Host.Run(0.05);
        UiSound.Play("many");
        Assert.Equal(2, Sources.Count);
    }

    /// <summary>
    /// The six blows span 250, 165 and 85 milliseconds. The cue itself would allow overlapping, so
    /// it is EffectSounds that thins them out, and more strongly the closer they come.
    /// </summary>
    [Theory]
    [InlineData(50, 4)]
    [InlineData(33, 3)]
    [InlineData(17, 2)]
    public void OneBlowOnSixIsNeverHeardTwiceInOneMoment(int millisecondsApart, int heard)
    {
        for (var blow = 0; blow < 6; blow++)
        {
            EffectSounds.GetInstance().Play("many");
            Host.Step(millisecondsApart / 1000.0);
        }

        Assert.Equal(heard, Sources.Count);
    }

    [Fact]
    public void OfThreeTakesNoneIsHeardTwiceRunning()
    {
        InstallPacked("Sound/effects");
        // Replaces the constructor's table. The two rows without a name give blow its second and
        // third take.
        SoundDto.GetInstance().Init(Header + """
            1,blow,effects/slash,2,1,0.5,50,0,1.0,False
            ,,effects/slash-2,,,,,0,,
            ,,effects/slash-3,,,,,0,,
            """);

        var heard = Enumerable.Range(0, 30).Select(_ => Blow()).ToList();

        Assert.Equal(3, heard.Distinct().Count());
        Assert.DoesNotContain(heard.Zip(heard.Skip(1)), blows => blows.First == blows.Second);

        string Blow()
        {
            player.CreateSound("blow");
            return Sources[^1].Clip!.Name;
        }
    }

    [Fact]
    public void TurningToTheGamesMusicPausesTheCollectionAndIsRemembered()
    {
        // The collection has to be playing first, or the pause below would prove nothing.
        MusicManager.GetInstance().playerStatus = MusicPlayerStatus.Play;

        player.AutoPlay(MusicManager.MusicStyle.gameBgm, autoSaveStyle: true, "music", country: null, genreIndex: -1);

        Assert.Equal(MusicPlayerStatus.Pause, MusicManager.GetInstance().playerStatus);
        Assert.Equal(MusicManager.MusicStyle.gameBgm, MusicManager.GetInstance().curMusicStyle);
    }

    [Fact]
    public void VolumesComeFromThePreferencesAndMutingIsUndone()
    {
        player.SaveSoundVolume(SoundType.BGM, 0.25f);
        foreach (var cue in new[] { "music", "one", "nowhere" }) player.CreateSound(cue);
        // Music is 0.25 times its Rate of 0.8, which makes 0.2. The cue nowhere has a layer that
        // belongs to no volume setting, and stays at 0.
        Assert.Equal([0.2f, 0.5f, 0], Volumes());

        // Changes the sounding level without storing it: after the restore below, the effect is
        // back at the stored 0.5.
        player.SetVolume(SoundType.SE, 1);
        Assert.Equal([0.2f, 1, 0], Volumes());

        player.SaveSoundVolume(SoundVolumeType.SOUND_ON, 0);
        player.MuteAllSounds();
        // A cue that starts while muted begins at 0 and has to be raised by the restore like the
        // others.
        player.CreateSound("voice");
        Assert.Equal([0, 0, 0, 0], Volumes());

        player.SaveSoundVolume(SoundVolumeType.SOUND_ON, 1);
        player.RestoreAllSounds();
        Assert.Equal([0.2f, 0.5f, 0, 0.5f], Volumes());
    }

    [Fact]
    public void MusicFadesInGraduallyAndGivesWayToStreamedMusicAndToStories()
    {
        player.CreateSound("other music", isInGraualy: true);
        Host.StepFrames(50);
        // After 50 frames the fade is half way to 0.5.
        Assert.Equal(0.25, Volumes().Single(), tolerance: 0.01);

        MusicManager.GetInstance().playerStatus = MusicPlayerStatus.Play;
        // While the streamed collection plays, a request for music is dropped and the piece
        // already there stays in the list.
        player.CreateSound("music");
        Assert.Equal(["other music"], player.playingList.Keys);

        // The source is stopped but kept, so that the same piece can go on when the music is
        // enabled again.
        player.DisabledBgm(false);
        Assert.False(Sources.Single().IsPlaying);
        player.DisabledBgm(true);
        Assert.True(Sources.Single().IsPlaying);
    }

    [Fact]
    public void TheMusicsFadeStartsFromTheLastLevelSetAndOnlyTheLatestCallsBack()
    {
        List<string> calls = [];
        player.CreateSound("other music");
        player.SetVolume(SoundType.SE, 0.25f);

        player.FadeBGM(0, () => calls.Add("down"));
        // Takes over from the fade to 0 before that has run. The first callback must then not be
        // called, or a caller would act on a fade that did not finish.
        player.FadeBGM(1, () => calls.Add("up"));
        Host.Run(1);
        Assert.Equal(0.75, Volumes().Single(), tolerance: 0.02);
        Host.Run(1);

        Assert.Equal((1, "up"), (Volumes().Single(), calls.Single()));
    }

    [Fact]
    public void AUnitsVoicePlaysOnceAtATimeWithoutARow()
    {
        InstallPacked("Sound/minamo");

        // The repeated shout adds no second source, and "0", an empty name and a missing clip are
        // skipped without an error being thrown.
        foreach (var name in new[] { "minamo/shout", "minamo/shout", "0", "", "minamo/lost" }) player.PlayerUnitSound(name);

        Assert.Equal("shout_sound", Sources.Single().Owner.Name);
        Host.Run(5);
        Assert.Empty(player.playingList);
    }

    /// <summary>
    /// What is heard is the smaller of the two settings: with effects at 0.5, a voice at 0.25 stays
    /// 0.25 and a voice at 1 is held to 0.5.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.25f, 0.25f)]
    [InlineData(1, 0.5f)]
    public void AUnitsVoiceFollowsTheVoicesSliderUpToTheEffects(float chosen, float heard)
    {
        InstallPacked("Sound/minamo");
        player.SaveSoundVolume(SoundType.SE, 0.5f);
        player.SaveSoundVolume(SoundType.VOICE, chosen);

        player.PlayerUnitSound("minamo/shout");

        // The loudness is the product of Volume and Gain, so checking Volume alone could miss a
        // level set through the other.
        Assert.Equal(heard, Sources.Single().Volume * Sources.Single().Gain);
    }

    /// <summary>
    /// Keeps the order of Sources, so the expected lists are in the order in which the cues were
    /// started.
    /// </summary>
    private static List<float> Volumes() => Sources.ConvertAll(source => source.Volume);
}
