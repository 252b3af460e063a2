using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>What a player may choose for their profile: a motto and a picture.</summary>
public sealed class ProfileRequestTests : ServerTest
{
    // A text of thirty characters, the most that a motto may have.
    private const string Thirty = "あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほ";

    [Theory]
    [InlineData(Thirty, SUCCESS)]
    [InlineData(Thirty + "ん", UnusableText)]
    [InlineData("死 ね", UnusableText)]
    [InlineData("a^b", UnusableText)]
    [InlineData("a\nb", UnusableText)]
    public void AMottoIsShortPlainAndDecent(string motto, string code)
    {
        var reply = Sora.Ask(ApiPaths.SET_PLAYER_AUTOGRAPH, new { motto });

        Assert.Equal((code, code == SUCCESS ? motto : ""), (reply.Code, Read(player => player.Motto)));
    }

    [Theory]
    [InlineData("Icon_Npc_Role_chirin", SUCCESS, "Icon_Npc_Role_chirin")]
    [InlineData("", SUCCESS, "")]
    [InlineData("http://elsewhere.test/a_b_c_d", BadRequest, "Icon_Npc_Role_minamo")]
    public void AHeadIsSomebodyFromTheStoryOrNobody(string snsIconUrl, string code, string stored)
    {
        Change(player => player.IconUrl = "Icon_Npc_Role_minamo");

        var reply = Sora.Ask(ApiPaths.CHANGE_PLAYER_HEAD, new { snsIconUrl });

        Assert.Equal((code, stored), (reply.Code, Read(player => player.IconUrl)));
    }
}
