/*
 * Sends account requests to a test server as bare clients and checks the reply codes, the JSON
 * answers and, for credentials, the stored files. The constructor registers ソラ, the player whom
 * the tests hand over, link or lock out, and further clients play other devices, other players or
 * somebody at the title screen. IssueLeadCode and Verify are the two halves of a handover, and
 * ComeInBySns opens a second profile of the same account. A login pushes out the account's
 * previous session, so a test that goes on with the older client has to log it in again.
 */
using System.Text;
using static Yorunami.Protocol.ApiInfoCode;
using static Yorunami.Server.Tests.NumberedCodes;

namespace Yorunami.Server.Tests;

/// <summary>Registering, logging in, handing an account over to another device, and linking it to a social network.</summary>
public sealed class AccountTests : IDisposable
{
    private const int LoggedInElsewhere = 7;

    /// <summary>
    /// xUnit builds the class anew for each test case, so names, codes and counted guesses don't
    /// carry over from one case to the next.
    /// </summary>
    private readonly TestServer server = new();
    private readonly BareClient sora;

    public AccountTests()
    {
        sora = new BareClient(server);
        sora.Join("ソラ");
    }

    public void Dispose()
    {
        // The server is disposed of first, so that errors logged while it shuts down are checked
        // too. A test that provokes errors has to clear the log itself.
        server.Dispose();
        Assert.Empty(server.Log.Errors);
    }

    /// <summary>
    /// Ten characters pass and eleven don't. Spaces around a name are ignored when it is compared,
    /// so " ソラ " is taken, and a name of invisible characters is as unusable as an empty one. The
    /// characters ^ and | and the line break are refused.
    /// </summary>
    [Theory]
    [InlineData("カイ", SUCCESS)]
    [InlineData("じゅうもじのなまえだ", SUCCESS)]
    [InlineData("'); --", SUCCESS)]
    [InlineData("ソラ", NameTaken)]
    [InlineData(" ソラ ", NameTaken)]
    [InlineData("", UnusableText)]
    [InlineData("\u200B\u200B", UnusableText)]
    [InlineData("\u3164", UnusableText)]
    [InlineData("じゅういちもじのなまえ", UnusableText)]
    [InlineData("a^b", UnusableText)]
    [InlineData("a|b", UnusableText)]
    [InlineData("a\nb", UnusableText)]
    public void CheckAndRegistrationJudgeANameAlike(string name, string code)
    {
        var client = new BareClient(server);
        // The check comes first and on the same connection, so it must not make the name count as
        // taken for the registration that follows.
        Assert.Equal(code, client.Ask(ApiPaths.PLAYER_CHECK_USER_NAME, new { name }).Code);
        Assert.Equal(code, client.Ask(ApiPaths.PLAYER_REGISTER, new { name, platform = 2, deviceToken = "d", gender = 2 }).Code);
    }

    [Fact]
    public void ALoginTellsThePreviousOneAndCountsDaysFromFourInTheMorning()
    {
        var joined = server.Now.ToUnixTimeMilliseconds();
        // One second before four in the morning, Japanese time. This login still belongs to the
        // day of joining and counts 1; the next one, at 04:00:00, counts 2.
        server.Now = DateTimeOffset.Parse("2026-04-02T03:59:59+09:00");
        var night = sora.LogIn(sora.PlayerId, sora.AccountCode);
        server.Now = server.Now.AddSeconds(1);
        var morning = sora.LogIn(sora.PlayerId, sora.AccountCode);

        // The answer names the time of the login before this one, which here is the moment of
        // joining.
        Assert.Equal(joined, (long)night.Answer["historyLoginTime"]!);
        Assert.Equal((1, 2), ((int)night.Player["dailyLoginCount"]!, (int)morning.Player["dailyLoginCount"]!));
        Assert.Equal(server.Now.ToUnixTimeMilliseconds(), (long)morning.Player["lastLogin"]!);
        Assert.Equal((999, joined), ((int)morning.Player["tutorialStep"]!, (long)morning.Player["tutorialEndTime"]!));
    }

    [Fact]
    public void ARegistrationThatNeverReachedItsLoginGivesItsNameBackWithItsConnection()
    {
        // Only registers and doesn't log in, so the name is held but the account isn't finished.
        // The restart cuts the connection that held it.
        new BareClient(server).Ask(ApiPaths.PLAYER_REGISTER, new { name = "カイ", platform = 2, deviceToken = "d", gender = 2 });
        Assert.Equal(NameTaken, sora.Ask(ApiPaths.PLAYER_CHECK_USER_NAME, new { name = "カイ" }).Code);
        server.Restart();

        var client = new BareClient(server);
        // The restart may free only the unfinished name; ソラ has logged in and keeps hers.
        Assert.Equal(NameTaken, client.Ask(ApiPaths.PLAYER_CHECK_USER_NAME, new { name = "ソラ" }).Code);
        Assert.Equal(SUCCESS, client.Join("カイ").Code);
    }

    [Fact]
    public void ARegistrationThatFoundTheDiskFullSucceedsOnceThereIsRoom()
    {
        server.LeaveRoom(1);
        var client = new BareClient(server);
        var names = Enumerable.Range(0, 100).Select(number => $"カイ{number}");
        // The names are made one by one, and First stops at the first that is refused for want of
        // room. If all 100 were stored, it would throw and fail the test.
        var refused = names.First(name => Register(name) == DiskFull);

        server.LeaveRoom();
        // The same client asks for the same name again, so the failed attempt must not have left
        // the name taken.
        Assert.Equal(SUCCESS, Register(refused));
        // The full disk was provoked on purpose, and Dispose would fail the test over the errors
        // it has logged.
        server.Log.Errors.Clear();

        string Register(string name) =>
            client.Ask(ApiPaths.PLAYER_REGISTER, new { name, platform = 2, deviceToken = "d", gender = 2 }).Code;
    }

    [Fact]
    public void BeforeALoginOnlyTheAccountCodeGetsAHandoverCode()
    {
        var title = new BareClient(server);
        var playerId = sora.PlayerId;
        // A missing, an empty and a wrong account code are all refused. Knowing the player's
        // number alone isn't enough to start a handover.
        Assert.All([null, "", "guessed"], code => Assert.NotEqual(SUCCESS, Issue(code).Code));
        var leadCode = (string)Issue(sora.AccountCode).Answer["record"]!["leadCode"]!;

        var guess = new { playerId, verificationCode = "guessed" };
        Assert.Equal(UnknownAccount, title.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE, guess).Code);
        Assert.Equal(SUCCESS, Verify(leadCode, "pass").Code);

        // For null the field is left out of the request altogether, which is a different case from
        // sending an empty one.
        Reply Issue(string? verificationCode) => verificationCode is null
            ? title.Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { playerId, leadPass = "pass" })
            : title.Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { playerId, leadPass = "pass", verificationCode });
    }

    [Fact]
    public void AHandoverMovesTheAccountAndShutsTheOldDeviceOut()
    {
        var code = IssueLeadCode("ひみつのことば");
        var shown = sora.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Answer["record"]!;
        Assert.Equal((code, "ひみつのことば"), ((string)shown["leadCode"]!, (string)shown["leadPass"]!));

        // The code may be typed in small letters, as wide as Japanese ones, and without its dashes.
        Assert.Matches("^....-....-....$", code);
        // Adding the distance between '!' and '！' turns each ASCII character into its full-width
        // twin: 'a' becomes 'ａ', and the dash becomes '－'.
        var typedWide = string.Concat(code.ToLowerInvariant().Select(letter => (char)(letter - '!' + '！')));
        Assert.Equal(SUCCESS, Verify(typedWide, "ひみつのことば", queryFlag: true).Code);
        // With queryFlag the answer shows whose account it is but leaves the account code empty,
        // and the handover code stays usable for the real takeover below.
        var looked = Verify(code.Replace("-", ""), "ひみつのことば", queryFlag: true).Answer["verifyInfo"]!;
        Assert.Equal(("ソラ", ""), ((string)looked["name"]!, (string)looked["verificationCode"]!));
        var newCode = (string)Verify(code, "ひみつのことば").Answer["verifyInfo"]!["verificationCode"]!;

        // From here on the old device is out: its open connection may do nothing more, and its
        // account code neither issues a handover to take the account back nor logs in.
        Assert.Equal(NotAllowed, sora.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Code);
        var takeBack = new { playerId = sora.PlayerId, leadPass = "mine", verificationCode = sora.AccountCode };
        Assert.Equal(AccountMoved, new BareClient(server).Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, takeBack).Code);
        Assert.Equal(LoggedInElsewhere, (int)Assert.Single(sora.Pushes)["type"]!);
        Assert.Equal(AccountMoved, sora.LogIn(sora.PlayerId, sora.AccountCode).Code);
        // A code that never belonged to the account, or the right code under another player's
        // number, gets UnknownAccount. AccountMoved is kept for the code that was once valid.
        Assert.Equal(UnknownAccount, new BareClient(server).LogIn(sora.PlayerId, "another store's code").Code);
        Assert.Equal(UnknownAccount, new BareClient(server).LogIn(sora.PlayerId + 1, sora.AccountCode).Code);
        // Another device is refused even before the new one has logged in. The device that took
        // the account over may still repeat its request, as the next test shows.
        Assert.Equal(TakeOverCodeVoid, Verify(code, "ひみつのことば", device: "third").Code);
        Assert.Equal(SUCCESS, new BareClient(server).LogIn(sora.PlayerId, newCode).Code);
    }

    [Fact]
    public void AHandoverWhoseReplyWasLostCanBeRepeatedUntilTheNewDeviceHasLoggedIn()
    {
        var code = IssueLeadCode("pass");
        // The answer is dropped, as if it had been lost on the way. Verify sends the same device
        // token each time, so the repetition comes from the same device on a new connection.
        Verify(code, "pass");
        server.Restart();

        Assert.Equal(WrongPassword, Verify(code, "guess").Code);
        var newCode = (string)Verify(code, "pass").Answer["verifyInfo"]!["verificationCode"]!;
        Assert.Equal(SUCCESS, new BareClient(server).LogIn(sora.PlayerId, newCode).Code);
        // The login has proved that the new account code arrived, so the handover code is now
        // spent for this device as well.
        Assert.Equal(TakeOverCodeVoid, Verify(code, "pass").Code);
    }

    [Fact]
    public void AHandoverOutlastsTheLossOfTheStore()
    {
        var code = IssueLeadCode("pass");
        // The copy is made after the code was issued but before it is used, so the copy alone
        // knows nothing of newCode. The login below passes only if the takeover outlives the store
        // by another way.
        server.KeepCopy();
        var newCode = (string)Verify(code, "pass").Answer["verifyInfo"]!["verificationCode"]!;
        server.Damage(StoreHarm.Lost);
        server.Start();

        Assert.Equal(SUCCESS, new BareClient(server).LogIn(sora.PlayerId, newCode).Code);
    }

    [Fact]
    public void AHandoverIsRefusedForAWrongCodePasswordProfileOrTime()
    {
        var code = IssueLeadCode("pass");
        Assert.Equal(NoSuchHandover, Verify("NOSUCHCODE", "pass").Code);
        Assert.Equal(WrongPassword, Verify(code, "Pass").Code);
        // A profile can't take over its own account, whether it is known by its login or, without
        // one, by the account code it sends.
        Assert.Equal(OwnHandover, Verify(code, "pass", asker: sora).Code);
        Assert.Equal(OwnHandover, Verify(code, "pass", verificationCode: sora.AccountCode).Code);
        // Exactly seven days are already too long, and the owner is no longer shown the code
        // either.
        server.Now = server.Now.AddDays(7);
        Assert.Equal(TakeOverCodeExpired, Verify(code, "pass").Code);
        Assert.Null(sora.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Answer["record"]);
    }

    [Fact]
    public void EachProfileOfAnAccountIssuesCodesOfItsOwnUntilTheAccountMoves()
    {
        var code = IssueLeadCode("pass");
        using var second = ComeInBySns();
        var others = IssueLeadCode("word", second);
        Assert.Equal(OwnHandover, Verify(others, "word", asker: second).Code);
        // The second profile's login has pushed this one out. After coming back, it must see its
        // own code and not the one issued later by the other profile.
        sora.LogIn(sora.PlayerId, sora.AccountCode);
        Assert.Equal(code, (string)sora.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Answer["record"]!["leadCode"]!);

        Assert.Equal(SUCCESS, Verify(others, "word", asker: sora).Code);
        // One takeover voids the codes of both profiles, the used one and the unused one, and
        // shuts the second profile out too.
        Assert.Equal(TakeOverCodeVoid, Verify(code, "pass").Code);
        Assert.Equal(TakeOverCodeVoid, Verify(others, "word", device: "third").Code);
        Assert.Equal(AccountMoved, new BareClient(server).LogIn(second.PlayerId, second.AccountCode).Code);
    }

    [Fact]
    public void WrongGuessesWaitLongerAndLongerOnWhateverConnectionUntilANewCodeIsIssued()
    {
        var code = IssueLeadCode("pass");
        // Five wrong guesses are judged; after them even the right password has to wait. Verify
        // opens a new connection for each call, so the count can't hang on the connection.
        for (var guess = 0; guess < 5; guess++) Assert.Equal(WrongPassword, Verify(code, "guess").Code);
        Assert.Equal(TooManyGuesses, Verify(code, "guess").Code);
        Assert.Equal(TooManyGuesses, Verify(code, "pass").Code);

        // The wait is 30 seconds at first, then 60, then 120, with one guess judged after each.
        // The refusal at 59 seconds doesn't start the wait anew, since one second more is enough.
        Assert.Equal(WrongPassword, GuessAfter(seconds: 30));
        Assert.Equal(TooManyGuesses, GuessAfter(seconds: 59));
        Assert.Equal(WrongPassword, GuessAfter(seconds: 1));
        Assert.Equal(TooManyGuesses, GuessAfter(seconds: 119));

        var newCode = IssueLeadCode("pass");
        // Seven looks with the right password are more than the five guesses allowed, so right
        // answers don't count, and the new code starts without the old one's wait.
        Assert.All(Enumerable.Range(0, 7), _ => Assert.Equal(SUCCESS, Verify(newCode, "pass", queryFlag: true).Code));

        string GuessAfter(int seconds)
        {
            server.Now += TimeSpan.FromSeconds(seconds);
            return Verify(code, "guess").Code;
        }
    }

    [Fact]
    public void AnSNSAccountLeadsToOnePlayerUntilItIsUnbound()
    {
        var link = new { snsType = 2, snsId = "sora-on-sns" };
        var login = new { verificationCode = "sora-on-sns", snsType = 2 };
        var other = new BareClient(server);
        Assert.Equal(NoSnsAccount, other.Ask(ApiPaths.PLAYER_LOGIN, login).Code);
        Assert.Equal(2, (int)sora.Ask(ApiPaths.SNS_BAND, link).Player["snsType"]!);

        var confirmed = new { snsType = 2, snsId = "sora-on-sns", confirmedId = sora.PlayerId };
        var found = other.Ask(ApiPaths.SNS_CHECK, confirmed).Answer["playerMsg"]!;
        var loggedIn = other.Ask(ApiPaths.PLAYER_LOGIN, login).Player;
        // Without confirmedId the check tells that the account exists but withholds its account
        // code.
        Assert.Null(other.Ask(ApiPaths.SNS_CHECK, link).Answer["playerMsg"]!["verificationCode"]);
        string[] codes = [(string)found["verificationCode"]!, (string)loggedIn["verificationCode"]!, sora.AccountCode];
        // The codes from the check, from the login and from the registration are all valid
        // together; getting a new one doesn't void the others.
        Assert.All(codes, code => Assert.Equal(SUCCESS, other.LogIn(sora.PlayerId, code).Code));
        // The logins just above have pushed this client out, and it needs its session back to
        // unbind the link.
        sora.LogIn(sora.PlayerId, sora.AccountCode);

        other.Join("カイ");
        Assert.Equal(SnsAccountTaken, other.Ask(ApiPaths.SNS_BAND, link).Code);
        sora.Ask(ApiPaths.SNS_BAND, new { snsType = 0, snsId = "" });
        Assert.Null(new BareClient(server).Ask(ApiPaths.SNS_CHECK, confirmed).Answer["playerMsg"]);
        other.Ask(ApiPaths.SNS_BAND, link);
        // The link now leads to カイ, so asking for it with ソラ's number must find nobody.
        Assert.Null(new BareClient(server).Ask(ApiPaths.SNS_CHECK, confirmed).Answer["playerMsg"]);
    }

    [Fact]
    public void GuessingAnSNSAccountIsSlowedDownWhicheverRequestAsks()
    {
        const int right = 4822;
        sora.Ask(ApiPaths.SNS_BAND, new { snsType = 2, snsId = $"word {right}" });
        var guesser = new BareClient(server);
        // An unknown word is SUCCESS for a look and NoSnsAccount for a login. Together with the
        // next line, five requests name words that nobody had bound: 0, 1, 1 again, 2 and 3. After
        // them the right word is refused too.
        Assert.Equal([SUCCESS, NoSnsAccount, SUCCESS], new[] { LookUp(0), LogIn(1), LookUp(1) });
        Assert.Equal([SUCCESS, SUCCESS, NoSnsAccount], new[] { LogIn(right), Link(2), LogIn(3) });
        Assert.All(new[] { LookUp(4), LogIn(5), Link(6), LogIn(right) }, code => Assert.Equal(TooManyGuesses, code));

        server.Now += TimeSpan.FromSeconds(30);
        // After the wait, the right word neither uses up the one guess nor wipes out the count:
        // word 5 is still judged, and word 6 has to wait.
        Assert.Equal([SUCCESS, NoSnsAccount, TooManyGuesses], new[] { LogIn(right), LogIn(5), LogIn(6) });
        server.Now += TimeSpan.FromDays(2);
        // Two misses in a row are judged again, so the count has been forgotten after two days.
        Assert.Equal([NoSnsAccount, NoSnsAccount], new[] { LogIn(6), LogIn(7) });

        string LookUp(int word) => guesser.Ask(ApiPaths.SNS_CHECK, new { snsType = 2, snsId = $"word {word}" }).Code;

        string LogIn(int word) =>
            new BareClient(server).Ask(ApiPaths.PLAYER_LOGIN, new { verificationCode = $"word {word}", snsType = 2 }).Code;

        string Link(int word)
        {
            using var other = new BareClient(server);
            // Binding needs a player who is logged in, and names must differ, so each word gets a
            // player of its own.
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

        var files = Directory.GetFiles(server.Settings.StoreFolder);
        // Latin1 turns each byte into one character, so the binary files can be searched for ASCII
        // text without losing anything.
        var stored = string.Concat(files.Select(file => File.ReadAllText(file, Encoding.Latin1)));
        // The device token is stored readably. Finding it proves that the takeover is in these
        // files and that the search works; without it, the check below could pass on empty files.
        Assert.Contains("new device", stored);
        string[] secrets = [sora.AccountCode, (string)moved["verificationCode"]!, "open-sesame", "sora-on-sns"];
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, stored));
    }

    /// <summary>
    /// The profile has to be logged in, since no account code is sent. A refusal has no record and
    /// ends the test with an exception.
    /// </summary>
    private string IssueLeadCode(string leadPass, BareClient? profile = null) =>
        (string)(profile ?? sora).Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { leadPass }).Answer["record"]!["leadCode"]!;

    // Takes an account over with a handover code and its password.
    // queryFlag: Whether only to look at the account, and not to take it over yet.
    // verificationCode: The account code of the profile that asks without having logged in.
    // asker: Who asks. Without one, it is a client that hasn't logged in.
    private Reply Verify(
        string leadCode, string leadPass, bool queryFlag = false, string device = "new device", string verificationCode = "",
        BareClient? asker = null)
    {
        // A client that is logged in is known by its session, so verificationCode isn't sent and
        // has no effect together with asker.
        if (asker is not null)
            return asker.Ask(ApiPaths.DEVICE_CHANGE_VERIFY, new { deviceToken = device, leadCode, leadPass, queryFlag });

        var form = new { deviceToken = device, leadCode, leadPass, queryFlag, verificationCode };
        return new BareClient(server).Ask(ApiPaths.DEVICE_CHANGE_VERIFY, form);
    }

    // Logs in to the same account from another profile, through the social network.
    private BareClient ComeInBySns()
    {
        var second = new BareClient(server);
        // Binds the social network account to ソラ as a side effect, so she must be logged in at
        // this point. The login below then ends her session.
        sora.Demand(ApiPaths.SNS_BAND, new { snsType = 2, snsId = "sora-on-sns" });
        var confirmed = new { snsType = 2, snsId = "sora-on-sns", confirmedId = sora.PlayerId };
        var found = second.Demand(ApiPaths.SNS_CHECK, confirmed).Answer["playerMsg"]!;
        second.LogIn(sora.PlayerId, (string)found["verificationCode"]!);
        return second;
    }
}
