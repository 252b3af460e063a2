/*
 * Lets the test's server send incomplete, refused or outdated guild data, then checks the state of
 * the guild manager, the player's societyId, and the events and boxes that follow. That state
 * lives in singletons, so several tests first plant an old value to prove that a reply or a change
 * of account replaces it.
 */
namespace Yorunami.Client.Tests;

/// <summary>Tests how the client takes replies about guilds that the local server never gives.</summary>
public sealed class GuildRequestTests : NetTest
{
    private const string Society = """{"societyId":4,"name":"夜の波","icon":"?","description":"","publicInformation":null}""";

    private static GuildManager Guilds => GuildManager.instance;

    [Fact]
    public void AGuildWhoseMasterHasNoUnitTakesThePlayerInAllTheSame()
    {
        Note(EngineEventType.GUILD_NEW_GUILD, EngineEventType.GUILD_GUILDDETAIL_APPLY_CALLBACK);
        SceneConstant.UIContainer.Ask<ApplyGuildApi>(request => request.ApplyGuild(4))
            .Then(answer => Diary.Add($"{answer.HasWholeGuild}"));

        // The icon "?" cannot be read and falls back to the first icon and style 0. The missing
        // unit only makes HasWholeGuild false; both events still come before the caller's
        // callback.
        ServerReplies($$"""{"president":{"playerId":9,"societyId":4},"mainUnit":null,"society":{{Society}}}""");

        Assert.Equal(["GUILD_NEW_GUILD", "guild_guilddetail_apply_callback", "False"], Diary);
        Assert.Equal((4, 9), (DataManage.Player.societyId, Guilds.guildMasterPlayerData!.playerId));
        Assert.Equal((GuildIconType.GuildIcon01, 0), (Guilds.currentGuildInfo!.IconType, Guilds.currentGuildInfo.StyleIndex));
    }

    [Fact]
    public void AMasterWhoseGuildIsNotNamedTakesNobodyIn()
    {
        Note(EngineEventType.GUILD_NEW_GUILD);
        DataManage.Player.societyId = 0;
        New<ApplyGuildApi>().ApplyGuild(4);

        // The president carries no societyId here. The id in the society object alone must not
        // make the player a member.
        ServerReplies($$"""{"president":{"playerId":9},"mainUnit":null,"society":{{Society}}}""");

        Assert.Equal((0, 0), (DataManage.Player.societyId, Diary.Count));
    }

    [Fact]
    public void AMemberWithoutAUnitIsNotTakenForTheOneBefore()
    {
        Guilds.getGuildMemberDetail = new PlayerData { playerId = 8 };
        Guilds.getGuildMemberMainUnit = new UserUnitData();

        New<GetGuildMemberInfoApi>().GetMemberInfo(9);
        ServerReplies("""{"player":{"playerId":9},"mainUnit":null}""");

        // The reply does name player 9, but without a unit neither half is stored, and the old
        // pair is cleared so that two members cannot be mixed.
        Assert.Equal((null, null), (Guilds.getGuildMemberDetail, Guilds.getGuildMemberMainUnit));
    }

    [Fact]
    public void ApplicantsAreKeptEvenFromARefusalAndABrokenOneIsPassedOver()
    {
        SceneConstant.UIContainer.Ask<SearchApplyingMemberApi>(request => request.SearchApply(4)).Then(() => Diary.Add("called"));

        // The code is a refusal, yet the list is read. The entry whose playerId is no number is
        // dropped without losing its neighbour.
        ServerReplies("""{"code":"410","memberList":[{"playerId":9,"name":"ウミ","rank":3},{"playerId":"x"}]}""");

        Assert.Equal("ウミ", Assert.Single(Guilds.applyingGuildMemberList).name);
        // Joining both lists checks two things at once: the box was shown, and "called" was not
        // written.
        Assert.Equal(["gonghuizhengzaijiesanzhong"], BoxTexts.Concat(Diary));
    }

    [Theory]
    [InlineData("410", "gonghuizhengzaijiesanzhong", false)]
    [InlineData("404", "404", true)]
    [InlineData("408", "408", true)]
    public void ARefusedExpulsionFailsTheScreenUnlessTheGuildIsEnding(string code, string text, bool fails)
    {
        Note(EngineEventType.GUILE_FAIL);
        New<MasterExcludeMemberApi>().ExcludeMember(4, 9);

        ServerReplies($$"""{"code":"{{code}}"}""");
        // The event is raised from the box's callback, so the box has to be confirmed before the
        // diary is read.
        Assert.Single(Boxes).enterCallBack?.Invoke();

        Assert.Equal((text, fails), (Boxes[0].msg, Diary.Count > 0));
    }

    /// <summary>
    /// Only the largest whole unit is shown: 25 hours are 1 day, and 59 minutes 59 seconds stay 59
    /// minutes. A login that seems to lie 30 seconds ahead counts as 0 minutes.
    /// </summary>
    [Theory]
    [InlineData(25 * 3600, "1日")]
    [InlineData(90 * 60, "1時間")]
    [InlineData(59 * 60 + 59, "59分")]
    [InlineData(20, "0分")]
    [InlineData(-30, "0分")]
    public void TheTimeSinceALoginIsRoundedDown(int seconds, string text) =>
        Assert.Equal(text, GuildManager.GetLastLoginTime(GlobalManager.GetInstance().NowTotaMilillisecond - seconds * 1000L));

    [Fact]
    public void TheLatestWordOnAGuildDecidesWhetherAndWhenItEnds()
    {
        new SceneObject("timers").Add<TimeDelay>();
        var now = GlobalManager.GetInstance().NowTotaMilillisecond;
        DataManage.Player.societyId = 4;

        Guilds.OnUpdateGuild(new GuildItemInfo { disbandTime = now + 2000 });
        // An update without a disbandTime calls off the end announced just before, so the player
        // is still a member after 240 frames.
        Guilds.OnUpdateGuild(new GuildItemInfo());
        Host.StepFrames(4 * 60);
        Assert.Equal(4, DataManage.Player.societyId);

        // The same moment has passed by now, so the guild ends within two frames instead of after
        // another wait.
        Guilds.OnUpdateGuild(new GuildItemInfo { disbandTime = now + 2000 });
        Host.StepFrames(2);
        Assert.Equal(0, DataManage.Player.societyId);
    }

    [Fact]
    public void UnreadNewsOfAnExpulsionDoesNotFollowThePlayerIntoTheNextGuild()
    {
        New<SearchDynamicMessageApi>().SearchMessage(showsWaitPanel: false);
        // Type 5 tells of an expulsion. It stays unread in the message list, and joining must drop
        // both it and the badge.
        ServerReplies("""{"societyDynamicMsgList":[{"id":1,"soietyId":3,"messageType":5}]}""");
        Assert.True(NewIconManager.GetInstance().GuildIsnew);

        Guilds.OnJoinGuild();

        Assert.Equal((0, false), (DataManage.GetInstance().guildMessageList.Count, NewIconManager.GetInstance().GuildIsnew));
    }

    [Fact]
    public void AnotherAccountFindsNothingOfTheGuildBefore()
    {
        Guilds.guildMasterPlayerData = new PlayerData();
        var playerId = DataManage.Player.playerId;

        DataManage.GetInstance().playerData = null;
        // The bare read touches the manager while nobody is logged in. That must not count as a
        // change of account: the data stays for the same playerId and goes only for a different
        // one.
        _ = Guilds;
        DataManage.GetInstance().playerData = new PlayerData { playerId = playerId };
        Assert.NotNull(Guilds.guildMasterPlayerData);

        DataManage.GetInstance().playerData = new PlayerData { playerId = playerId + 1 };
        Assert.Null(Guilds.guildMasterPlayerData);
    }
}
