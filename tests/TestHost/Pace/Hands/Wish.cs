using System.Text.Json;
using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Something that a player wants to do in the game, with the request that the client would send for it.</summary>
internal abstract record Wish(string Path, object? Parameters = null)
{
    private static string Ids(IEnumerable<OwnedUnit> units) => string.Join(',', units.Select(unit => unit.Id));

    private static string Ids(List<Mail> mails, MailKind kind) =>
        string.Join(',', mails.Where(mail => mail.Kind == kind).Select(mail => mail.Id));

    /// <summary>The tutorial's free draw.</summary>
    public sealed record TakeTheTreat(int GachaId) : Wish(ApiPaths.GACHA_REQUEST_FOR_TUTORIAL, new { gachaId = GachaId });

    public sealed record EndTheTutorial()
        : Wish(ApiPaths.SET_TUTOTIAL_STEP_VALUE, new { tutorialStep = TutorialSteps.Finished });

    /// <summary>A new quest team.</summary>
    /// <param name="Members">The team's units, of whom the first one leads.</param>
    public sealed record LineUp(List<OwnedUnit> Members) : Wish(ApiPaths.UNITY_TEAM_UPDATE, new
    {
        teams = JsonSerializer.Serialize(new[] { new SentTeam(TeamKind.Quest, 0, Ids(Members), IsDefault: 1, Members[0].Id) }),
    });

    public sealed record Wear(int UnitId, int DiscId, int Slot)
        : Wish(ApiPaths.DISK_INSTALL, new { discId = DiscId, unitId = UnitId, slot = Slot });

    public sealed record Feed(int UnitId, List<OwnedUnit> Meal)
        : Wish(ApiPaths.UNIT_COMPOSE_REQUEST, new { baseUnitId = UnitId, materialUnits = Ids(Meal) });

    public sealed record Evolve(int UnitId) : Wish(ApiPaths.UNIT_EVOLUTION_REQUEST, new { evolutionUnitId = UnitId });

    public sealed record Awaken(int UnitId, int MaterialId)
        : Wish(ApiPaths.UNIT_AWAKE_REQUEST, new { awakeUnitId = UnitId, materialUnitId = MaterialId });

    public sealed record Sell(int UnitId) : Wish(ApiPaths.UNIT_SELL_REQUEST, new { unitId = UnitId });

    public sealed record Draw(int GachaId) : Wish(ApiPaths.GACHA_REQUEST, new { gachaId = GachaId });

    public sealed record Buy(int RowId) : Wish(ApiPaths.SHOP_BUYING, new { shopId = RowId });

    public sealed record BuyOnSale(int OfferId) : Wish(ApiPaths.DISCOUNT_SHOP_BUY, new { discountId = OfferId });

    /// <summary>A visit to the night stall. The server gives the treat of the hour, whatever treat is asked for.</summary>
    public sealed record VisitTheStall(int TreatId) : Wish(ApiPaths.PLAYER_RECEIVE_GAYBAR, new { gaybarId = TreatId });

    public sealed record TakeMail(List<Mail> Mails) : Wish(
        ApiPaths.BOX_MAIL_ITEM_ALL, new { playerMsgIds = Ids(Mails, MailKind.Player), sysMsgIds = Ids(Mails, MailKind.System) });

    /// <summary>
    /// The use of a boost from the mail box. The game never takes boosts out together with other things, and asks first.
    /// </summary>
    public sealed record UseBoost(Mail Mail)
        : Wish(ApiPaths.BOX_MAIL_ITEM, new { msgId = Mail.Id, msgType = (int)Mail.Kind });

    public sealed record TakePresents() : Wish(ApiPaths.BOX_PRESENT_ITEM_ALL);

    public sealed record ClaimStep(int MissionId) : Wish(ApiPaths.MISSION_RECEIVE_AWARD, new { mId = MissionId });

    public sealed record ClaimDaily(int MissionId) : Wish(ApiPaths.MISSION_RECEIVE_DAILY_AWARD, new { mId = MissionId });

    /// <summary>The report that a chat line was sent. The line itself would go over the chat's own connection.</summary>
    public sealed record Say(string Line) : Wish(ApiPaths.CHAT_SEND_TO_MAIN_SEVER);

    public sealed record AskForFriendship(Townsperson Other) : Wish(ApiPaths.FRIEND_APPLY, new { respondentId = Other.Id });

    public sealed record AcceptFriend(int PlayerId) : Wish(ApiPaths.FRIEND_AGREE_APPLY, new { applicantId = PlayerId });

    public sealed record LikeAllFriends() : Wish(ApiPaths.FRIEND_PRAISE_ALL);

    public sealed record Join(Guild Guild) : Wish(ApiPaths.GUILD_APPLY_GUILD, new { societyId = Guild.Id });

    public sealed record CallForHelp(int BossId) : Wish(ApiPaths.RaidEventHelp, new { foundRecordId = BossId });

    public sealed record CollectForBosses(List<Boss> Bosses)
        : Wish(ApiPaths.RaidEventGetAward, new { ids = $"[{string.Join(',', Bosses.Select(boss => boss.Id))}]" });

    public sealed record ClaimRaidPoints(int RewardId) : Wish(ApiPaths.RaidPersonalPtReward, new { csvIds = $"[{RewardId}]" });
}
