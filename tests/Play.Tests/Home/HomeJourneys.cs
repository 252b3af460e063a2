/*
 * Plays sessions of the game against a test server and checks what the home screen, the title and
 * the pause menu of a battle show, and how loud the audio sources are. A test either runs one
 * session through Journey.Play or keeps an Installation and plays it twice, so that stored
 * settings and the account carry over. The sound checks go through Source, which finds an audio
 * source by the name of its clip, and through IsHeard, which asks for a volume above zero.
 */
namespace Yorunami.Play.Tests;

/// <summary>The home screen by day and night, and the volumes that are set from there.</summary>
public sealed class HomeJourneys
{
    [Fact]
    public void TheHomeScreenFollowsThePlayerAndTheClock() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Tap("stand");
        game.Wait(1.5);
        Assert.True(game.Shows("今夜の番組"));
        Assert.True(IsHeard(game, "home-night"));

        // The player is changed directly, so the event has to be posted for the screen to read the
        // new values. Stamina is one below its cap: one recovery step fills it, which is why the
        // wait is ApChangeStepTime plus a second, and after that the text for the remaining time
        // must be gone.
        var player = DataManage.Player;
        player.missionEn = player.StaminaCap - 1;
        player.gold = 1284500;
        EngineEventManager.Post(EngineEventType.MYPAGE_PLAYERMSG_UPDATE);
        game.WaitForText("1,284,500");
        game.WaitForText("残り 0");
        game.WaitForText($"{player.StaminaCap}/{player.StaminaCap}", GameTimeManager.GetInstance().ApChangeStepTime + 1);
        game.Wait(0.1);
        Assert.False(game.Shows("残り") || game.Shows("今夜の番組"));
    });

    [Fact]
    public void MorningBringsDaylightAndTheDaysMusic() => Journey.Play(game =>
    {
        // The clock stops a minute short of ten hours ahead, so night is still seen first and the
        // change to day happens while the home screen is open. A session begun after the change
        // would fail the first assertion.
        game.Server.Now = game.Server.Now.AddHours(10).AddSeconds(-60);
        game.StartAs(Prepared.PastTutorial);
        var home = game.Find<MyPage>()!;
        Assert.True(home.bgManager.isNight);
        game.WaitUntil(() => !home.bgManager.isNight, seconds: 121);
        game.Wait(3);
        Assert.True(IsHeard(game, "home-day"));
    });

    [Fact]
    public void VolumesAndTheSwitchAreHeardAndRemembered()
    {
        // Both sessions share this installation, which is what lets the second one find the volume
        // and the switch of the first.
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAs(Prepared.PastTutorial);
            OpenSoundPanel(game);
            var panel = game.WaitFor<SoundManager>();
            game.Wait(3);
            // The track is measured once and used for both taps. Two units inside the upper end of
            // Y must already give the full volume of 1, and the centre plus a quarter of the
            // height lies at three quarters of the track, hence the range from 0.7 to 0.9 further
            // down.
            var track = panel.BGMVolumeSlider.slider.Transform.ScreenRect;
            game.TapAt(track.Centre with { Y = track.Max.Y - 2 });
            Assert.Equal(1, Source(game, "home-night").Volume);

            // The slider is moved after the switch has turned the music off. That must stay silent
            // now, yet come back as the volume once the switch is turned on in the next session.
            game.Tap("openBgSlider");
            game.TapAt(track.Centre with { Y = track.Centre.Y + track.Height / 4 });
            Assert.False(IsHeard(game, "home-night"));
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.Wait(3);
            // A direct call to open the music must not get past the stored switch: the sources
            // stay at zero.
            GameInitialization.GetInstance()!.OpenBGM();
            Assert.All(game.All<AudioSource>(), source => Assert.Equal(0, source.Volume));

            OpenSoundPanel(game);
            game.Tap("openBgSlider");
            Assert.InRange(Source(game, "home-night").Volume, 0.7, 0.9);
        });
    }

    /// <summary>
    /// The switch is turned off at home, and the menu of a battle then shows its three sliders at
    /// 0.5. Raising one of them to 1 must not make any source audible while the switch is off.
    /// </summary>
    [Fact]
    public void TheBattlesMenuKeepsToTheSoundPanel() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        OpenSoundPanel(game);
        game.Tap("openBgSlider");
        game.Tap("SoundPanel/btnClose");
        game.Tap("SettingPanel/btnClose");
        game.StartQuest("1-1");
        game.PressBack();
        game.Wait(0.5);
        Assert.Equal([0.5f, 0.5f, 0.5f], game.All<VolumeSlider>().Select(volume => volume.slider.Value));

        game.Find<VolumeSlider>()!.slider.Value = 1;
        Assert.All(game.All<AudioSource>(), source => Assert.Equal(0, source.Volume));
    });

    /// <summary>
    /// The first session only makes the account. In the second, the battle button of the title
    /// answers with the rank that is needed, and after the message the settings button can be
    /// tapped, so the player still gets into the game.
    /// </summary>
    [Fact]
    public void TheTitlesBattleChoiceDoesNotPassTheLock()
    {
        using var installation = new Installation();
        installation.Play(game => game.StartAs(Prepared.PastTutorial));
        installation.Play(game =>
        {
            game.SkipLogo();
            game.WaitForTitle();
            game.Tap("btnBattle");
            game.WaitForText("ランク6で開きます");
            game.Tap("MessageBox/enterBtn");
            game.Tap("SettingBtn");
        });
    }

    private static void OpenSoundPanel(Journey game)
    {
        game.Tap("SettingBtn");
        game.Tap("btnOption");
        game.Tap("btnSound");
    }

    private static bool IsHeard(Journey game, string clip) => Source(game, clip).Volume > 0;

    /// <summary>
    /// Single throws when no source or more than one holds the clip. A false from IsHeard therefore
    /// means that the clip is there but silent, not that it is missing.
    /// </summary>
    private static AudioSource Source(Journey game, string clip) =>
        game.All<AudioSource>().Single(source => source.Clip?.Name == clip);
}
