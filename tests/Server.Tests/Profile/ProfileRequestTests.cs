namespace Yorunami.Server.Tests;

public sealed class ProfileRequestTests : ServerTest
{
    private const string Thirty = "あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほ";

    [Theory]
    [InlineData(Thirty, "000")]
    [InlineData(Thirty + "ん", "905")]
    [InlineData("死 ね", "905")]
    [InlineData("a^b", "905")]
    [InlineData("a\nb", "905")]
    public void AMottoIsShortPlainAndDecent(string motto, string code)
    {
        var reply = Sora.Ask(ApiPaths.SET_PLAYER_AUTOGRAPH, new { motto });

        Assert.Equal((code, code == "000" ? motto : ""), (reply.Code, Read(player => player.Motto)));
    }

    [Theory]
    [InlineData("Icon_Npc_Role_chirin", "000", "Icon_Npc_Role_chirin")]
    [InlineData("", "000", "")]
    [InlineData("http://elsewhere.test/a_b_c_d", "901", "Icon_Npc_Role_minamo")]
    public void AHeadIsSomebodyFromTheStoryOrNobody(string snsIconUrl, string code, string stored)
    {
        Change(player => player.IconUrl = "Icon_Npc_Role_minamo");

        var reply = Sora.Ask(ApiPaths.CHANGE_PLAYER_HEAD, new { snsIconUrl });

        Assert.Equal((code, stored), (reply.Code, Read(player => player.IconUrl)));
    }
}
