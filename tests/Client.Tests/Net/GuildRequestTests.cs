namespace Yorunami.Client.Tests;

/// <summary>The replies that the local server never gives.</summary>
public sealed class GuildRequestTests : NetTest
{
    private const string Society = """{"societyId":4,"name":"夜の波","icon":"?","description":"","publicInformation":null}""";

    private static GuildManager Guilds => GuildManager.instance;

    [Fact]
    public void A_guild_whose_master_has_no_unit_takes_the_player_in_all_the_same()
    {
        Note(EngineEventType.GUILD_NEW_GUILD, EngineEventType.GUILD_GUILDDETAIL_APPLY_CALLBACK);
        var request = New<ApplyGuildApi>();
        request.callBack = closes => Diary.Add($"{closes}");
        request.ApplyGuild(4);

        ServerReplies($$"""{"president":{"playerId":9,"societyId":4},"mainUnit":null,"society":{{Society}}}""");

        Assert.Equal(["GUILD_NEW_GUILD", "guild_guilddetail_apply_callback", "False"], Diary);
        Assert.Equal((4, 9), (DataManage.Player.societyId, Guilds.guildMasterPlayerData!.playerId));
        Assert.Equal((GuildIconType.GuildIcon01, 0), (Guilds.currentGuildInfo!.IconType, Guilds.currentGuildInfo.StyleIndex));
    }

    [Fact]
    public void A_member_without_a_unit_is_not_taken_for_the_one_before()
    {
        (Guilds.getGuildMemberDetail, Guilds.getGuildMemberMainUnit) = (new PlayerData { playerId = 8 }, new UserUnitData());

        New<GetGuildMemberInfoApi>().GetMemberInfo(9);
        ServerReplies("""{"player":{"playerId":9},"mainUnit":null}""");

        Assert.Equal((null, null), (Guilds.getGuildMemberDetail, Guilds.getGuildMemberMainUnit));
    }

    [Fact]
    public void Applicants_are_kept_even_from_a_refusal_and_a_broken_one_is_passed_over()
    {
        var request = New<SearchApplyingMemberApi>();
        request.callBack = () => Diary.Add("called");
        request.SearchApply(4);

        ServerReplies("""{"code":"410","memberList":[{"playerId":9,"name":"ウミ","rank":3},{"playerId":"x"}]}""");

        Assert.Equal("ウミ", Assert.Single(Guilds.applyingGuildMemberList).name);
        Assert.Equal(["gonghuizhengzaijiesanzhong"], BoxTexts.Concat(Diary));
    }

    [Fact]
    public void Another_account_finds_nothing_of_the_guild_before()
    {
        Guilds.guildMasterPlayerData = new PlayerData();
        var playerId = DataManage.Player.playerId;

        DataManage.GetInstance().playerData = null;
        _ = Guilds;
        DataManage.GetInstance().playerData = new PlayerData { playerId = playerId };
        Assert.NotNull(Guilds.guildMasterPlayerData);

        DataManage.GetInstance().playerData = new PlayerData { playerId = playerId + 1 };
        Assert.Null(Guilds.guildMasterPlayerData);
    }
}
