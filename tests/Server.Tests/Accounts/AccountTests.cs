using System.Text;

namespace Yorunami.Server.Tests;

public sealed class AccountTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly BareClient sora;

    public AccountTests()
    {
        sora = new BareClient(server);
        sora.Join("ソラ");
    }

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Log.Errors);
    }

    [Theory]
    [InlineData("カイ", "000")]
    [InlineData("じゅうもじのなまえだ", "000")]
    [InlineData("'); --", "000")]
    [InlineData("ソラ", "004")]
    [InlineData(" ソラ ", "004")]
    [InlineData("", "905")]
    [InlineData("\u200B\u200B", "905")]
    [InlineData("\u3164", "905")]
    [InlineData("じゅういちもじのなまえ", "905")]
    [InlineData("a^b", "905")]
    [InlineData("a|b", "905")]
    [InlineData("a\nb", "905")]
    public void CheckAndRegistrationJudgeANameAlike(string name, string code)
    {
        var client = new BareClient(server);
        Assert.Equal(code, client.Ask(ApiPaths.PLAYER_CHECK_USER_NAME, new { name }).Code);
        Assert.Equal(code, client.Ask(ApiPaths.PLAYER_REGISTER, new { name, platform = 2, deviceToken = "d", gender = 2 }).Code);
    }

    [Fact]
    public void ALoginTellsThePreviousOneAndCountsDaysFromFourInTheMorning()
    {
        var joined = server.Now.ToUnixTimeMilliseconds();
        server.Now = DateTimeOffset.Parse("2026-04-02T03:59:59+09:00");
        var night = sora.LogIn(sora.PlayerId, sora.AccountCode);
        server.Now = server.Now.AddSeconds(1);
        var morning = sora.LogIn(sora.PlayerId, sora.AccountCode);

        Assert.Equal(joined, (long)night.Answer["historyLoginTime"]!);
        Assert.Equal((1, 2), ((int)night.Player["dailyLoginCount"]!, (int)morning.Player["dailyLoginCount"]!));
        Assert.Equal(server.Now.ToUnixTimeMilliseconds(), (long)morning.Player["lastLogin"]!);
        Assert.Equal((999, joined), ((int)morning.Player["tutorialStep"]!, (long)morning.Player["tutorialEndTime"]!));
    }

    [Fact]
    public void ARegistrationThatNeverReachedItsLoginGivesItsNameBackWithItsConnection()
    {
        new BareClient(server).Ask(ApiPaths.PLAYER_REGISTER, new { name = "カイ", platform = 2, deviceToken = "d", gender = 2 });
        Assert.Equal("004", sora.Ask(ApiPaths.PLAYER_CHECK_USER_NAME, new { name = "カイ" }).Code);
        server.Restart();

        var client = new BareClient(server);
        Assert.Equal("004", client.Ask(ApiPaths.PLAYER_CHECK_USER_NAME, new { name = "ソラ" }).Code);
        Assert.Equal("000", client.Join("カイ").Code);
    }

    [Fact]
    public void ARegistrationThatFoundTheDiskFullSucceedsOnceThereIsRoom()
    {
        server.LeaveRoom(1);
        var client = new BareClient(server);
        string Register(string name) =>
            client.Ask(ApiPaths.PLAYER_REGISTER, new { name, platform = 2, deviceToken = "d", gender = 2 }).Code;
        var refused = Enumerable.Range(0, 100).Select(number => $"カイ{number}").First(name => Register(name) == "904");

        server.LeaveRoom();
        Assert.Equal("000", Register(refused));
        server.Log.Errors.Clear();
    }

    [Fact]
    public void BeforeALoginOnlyTheAccountCodeGetsAHandoverCode()
    {
        var (title, playerId) = (new BareClient(server), sora.PlayerId);
        Reply Issue(string? verificationCode) => verificationCode is null
            ? title.Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { playerId, leadPass = "pass" })
            : title.Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { playerId, leadPass = "pass", verificationCode });

        Assert.All([null, "", "guessed"], code => Assert.NotEqual("000", Issue(code).Code));
        var leadCode = (string)Issue(sora.AccountCode).Answer["record"]!["leadCode"]!;

        Assert.Equal("097", title.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE, new { playerId, verificationCode = "guessed" }).Code);
        Assert.Equal("000", Verify(leadCode, "pass").Code);
    }

    [Fact]
    public void AHandoverMovesTheAccountAndShutsTheOldDeviceOut()
    {
        var code = IssueLeadCode("ひみつのことば");
        var shown = sora.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Answer["record"]!;
        Assert.Equal((code, "ひみつのことば"), ((string)shown["leadCode"]!, (string)shown["leadPass"]!));

        Assert.Matches("^....-....-....$", code);
        var typedWide = string.Concat(code.ToLowerInvariant().Select(letter => (char)(letter - '!' + '！')));
        Assert.Equal("000", Verify(typedWide, "ひみつのことば", queryFlag: true).Code);
        var looked = Verify(code.Replace("-", ""), "ひみつのことば", queryFlag: true).Answer["verifyInfo"]!;
        Assert.Equal(("ソラ", ""), ((string)looked["name"]!, (string)looked["verificationCode"]!));
        var newCode = (string)Verify(code, "ひみつのことば").Answer["verifyInfo"]!["verificationCode"]!;

        Assert.Equal("902", sora.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Code);
        var takeBack = new { playerId = sora.PlayerId, leadPass = "mine", verificationCode = sora.AccountCode };
        Assert.Equal("099", new BareClient(server).Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, takeBack).Code);
        Assert.Equal(7, (int)Assert.Single(sora.Pushes)["type"]!);
        Assert.Equal("099", sora.LogIn(sora.PlayerId, sora.AccountCode).Code);
        Assert.Equal("097", new BareClient(server).LogIn(sora.PlayerId, "another store's code").Code);
        Assert.Equal("097", new BareClient(server).LogIn(sora.PlayerId + 1, sora.AccountCode).Code);
        Assert.Equal("085", Verify(code, "ひみつのことば", device: "third").Code);
        Assert.Equal("000", new BareClient(server).LogIn(sora.PlayerId, newCode).Code);
    }

    [Fact]
    public void AHandoverWhoseReplyWasLostCanBeRepeatedUntilTheNewDeviceHasLoggedIn()
    {
        var code = IssueLeadCode("pass");
        Verify(code, "pass");
        server.Restart();

        Assert.Equal("082", Verify(code, "guess").Code);
        var newCode = (string)Verify(code, "pass").Answer["verifyInfo"]!["verificationCode"]!;
        Assert.Equal("000", new BareClient(server).LogIn(sora.PlayerId, newCode).Code);
        Assert.Equal("085", Verify(code, "pass").Code);
    }

    [Fact]
    public void AHandoverOutlastsTheLossOfTheStore()
    {
        var code = IssueLeadCode("pass");
        server.KeepCopy();
        var newCode = (string)Verify(code, "pass").Answer["verifyInfo"]!["verificationCode"]!;
        server.Damage(StoreHarm.Lost);
        server.Start();

        Assert.Equal("000", new BareClient(server).LogIn(sora.PlayerId, newCode).Code);
    }

    [Fact]
    public void AHandoverIsRefusedForAWrongCodePasswordProfileOrTime()
    {
        var code = IssueLeadCode("pass");
        Assert.Equal("081", Verify("NOSUCHCODE", "pass").Code);
        Assert.Equal("082", Verify(code, "Pass").Code);
        Assert.Equal("083", Verify(code, "pass", asker: sora).Code);
        Assert.Equal("083", Verify(code, "pass", verificationCode: sora.AccountCode).Code);
        server.Now = server.Now.AddDays(7);
        Assert.Equal("084", Verify(code, "pass").Code);
        Assert.Null(sora.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Answer["record"]);
    }

    [Fact]
    public void EachProfileOfAnAccountIssuesCodesOfItsOwnUntilTheAccountMoves()
    {
        var code = IssueLeadCode("pass");
        using var second = ComeInBySns();
        var others = IssueLeadCode("word", second);
        Assert.Equal("083", Verify(others, "word", asker: second).Code);
        sora.LogIn(sora.PlayerId, sora.AccountCode);
        Assert.Equal(code, (string)sora.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Answer["record"]!["leadCode"]!);

        Assert.Equal("000", Verify(others, "word", asker: sora).Code);
        Assert.Equal(["085", "085"], new[] { Verify(code, "pass").Code, Verify(others, "word", device: "third").Code });
        Assert.Equal("099", new BareClient(server).LogIn(second.PlayerId, second.AccountCode).Code);
    }

    [Fact]
    public void WrongGuessesWaitLongerAndLongerOnWhateverConnectionUntilANewCodeIsIssued()
    {
        var code = IssueLeadCode("pass");
        Assert.Equal(["082", "082", "082", "082", "082", "949"], Enumerable.Range(0, 6).Select(_ => Verify(code, "guess").Code));
        Assert.Equal("949", Verify(code, "pass").Code);

        Assert.Equal(["082", "949", "082", "949"], new[] { 30, 59, 1, 119 }.Select(seconds =>
        {
            server.Now += TimeSpan.FromSeconds(seconds);
            return Verify(code, "guess").Code;
        }));

        var newCode = IssueLeadCode("pass");
        Assert.All(Enumerable.Range(0, 7), _ => Assert.Equal("000", Verify(newCode, "pass", queryFlag: true).Code));
    }

    [Fact]
    public void AnSNSAccountLeadsToOnePlayerUntilItIsUnbound()
    {
        var link = new { snsType = 2, snsId = "sora-on-sns" };
        var login = new { verificationCode = "sora-on-sns", snsType = 2 };
        var other = new BareClient(server);
        Assert.Equal("098", other.Ask(ApiPaths.PLAYER_LOGIN, login).Code);
        Assert.Equal(2, (int)sora.Ask(ApiPaths.SNS_BAND, link).Player["snsType"]!);

        var confirmed = new { snsType = 2, snsId = "sora-on-sns", confirmedId = sora.PlayerId };
        var found = other.Ask(ApiPaths.SNS_CHECK, confirmed).Answer["playerMsg"]!;
        var loggedIn = other.Ask(ApiPaths.PLAYER_LOGIN, login).Player;
        Assert.Null(other.Ask(ApiPaths.SNS_CHECK, link).Answer["playerMsg"]!["verificationCode"]);
        string[] codes = [(string)found["verificationCode"]!, (string)loggedIn["verificationCode"]!, sora.AccountCode];
        Assert.All(codes, code => Assert.Equal("000", other.LogIn(sora.PlayerId, code).Code));
        sora.LogIn(sora.PlayerId, sora.AccountCode);

        other.Join("カイ");
        Assert.Equal("024", other.Ask(ApiPaths.SNS_BAND, link).Code);
        sora.Ask(ApiPaths.SNS_BAND, new { snsType = 0, snsId = "" });
        Assert.Null(new BareClient(server).Ask(ApiPaths.SNS_CHECK, confirmed).Answer["playerMsg"]);
        other.Ask(ApiPaths.SNS_BAND, link);
        Assert.Null(new BareClient(server).Ask(ApiPaths.SNS_CHECK, confirmed).Answer["playerMsg"]);
    }

    [Fact]
    public void GuessingAnSNSAccountIsSlowedDownWhicheverRequestAsks()
    {
        sora.Ask(ApiPaths.SNS_BAND, new { snsType = 2, snsId = "word 4822" });
        var guesser = new BareClient(server);
        string[] codes =
        [
            LookUp(0), LogIn(1), LookUp(1), LogIn(4822), Link(2), LogIn(3), LookUp(4), LogIn(5), Link(6), LogIn(4822),
        ];
        Assert.Equal(["000", "098", "000", "000", "000", "098", "949", "949", "949", "949"], codes);

        server.Now += TimeSpan.FromSeconds(30);
        Assert.Equal(["000", "098", "949"], new[] { LogIn(4822), LogIn(5), LogIn(6) });
        server.Now += TimeSpan.FromDays(2);
        Assert.Equal(["098", "098"], new[] { LogIn(6), LogIn(7) });

        string LookUp(int word) => guesser.Ask(ApiPaths.SNS_CHECK, new { snsType = 2, snsId = $"word {word}" }).Code;
        string LogIn(int word) =>
            new BareClient(server).Ask(ApiPaths.PLAYER_LOGIN, new { verificationCode = $"word {word}", snsType = 2 }).Code;
        string Link(int word)
        {
            using var other = new BareClient(server);
            other.Join($"Link {word}");
            return other.Ask(ApiPaths.SNS_BAND, new { snsType = 2, snsId = $"word {word}" }).Code;
        }
    }

    [Fact]
    public void NoCredentialIsStoredInTheClear()
    {
        sora.Ask(ApiPaths.SNS_BAND, new { snsType = 1, snsId = "sora-on-sns" });
        var moved = Verify(IssueLeadCode("open-sesame"), "open-sesame").Answer["verifyInfo"]!;
        server.Kill();

        var files = Directory.GetFiles(server.Settings.DataFolder);
        var stored = string.Concat(files.Select(file => File.ReadAllText(file, Encoding.Latin1)));
        Assert.Contains("new device", stored);
        string[] secrets = [sora.AccountCode, (string)moved["verificationCode"]!, "open-sesame", "sora-on-sns"];
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, stored));
    }

    private string IssueLeadCode(string leadPass, BareClient? profile = null) =>
        (string)(profile ?? sora).Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { leadPass }).Answer["record"]!["leadCode"]!;

    private Reply Verify(
        string leadCode, string leadPass, bool queryFlag = false, string device = "new device", string verificationCode = "",
        BareClient? asker = null)
    {
        var form = new { deviceToken = device, leadCode, leadPass, queryFlag };
        return asker?.Ask(ApiPaths.DEVICE_CHANGE_VERIFY, form) ?? new BareClient(server).Ask(
            ApiPaths.DEVICE_CHANGE_VERIFY, new { form.deviceToken, leadCode, leadPass, queryFlag, verificationCode });
    }

    private BareClient ComeInBySns()
    {
        var second = new BareClient(server);
        sora.Demand(ApiPaths.SNS_BAND, new { snsType = 2, snsId = "sora-on-sns" });
        var confirmed = new { snsType = 2, snsId = "sora-on-sns", confirmedId = sora.PlayerId };
        var found = second.Demand(ApiPaths.SNS_CHECK, confirmed).Answer["playerMsg"]!;
        second.LogIn(sora.PlayerId, (string)found["verificationCode"]!);
        return second;
    }
}
