namespace Yorunami.Protocol;

/// <summary>
/// The result codes of requests. The client shows the language text whose key is the code, unless the request handles that
/// code itself.
/// </summary>
public static class ApiInfoCode
{
    public const string SUCCESS = "000";
    public const string CODE_004 = "004"; // The name is taken.
    public const string CODE_024 = "024"; // The SNS account is bound to another player.
    public const string CODE_026 = "026"; // The SNS account could not be bound.
    public const string CODE_081 = "081"; // No such take-over code.
    public const string CODE_082 = "082"; // The take-over password is wrong.
    public const string CODE_083 = "083"; // This profile has issued the take-over code itself, and has the account already.
    public const string TakeOverCodeExpired = "084";
    public const string TakeOverCodeVoid = "085"; // The account has moved already.
    public const string CODE_088 = "088"; // Not used.
    public const string UnknownAccount = "097"; // This server has never had the account, or has it no longer.
    public const string CODE_098 = "098"; // No account for this SNS login.
    public const string CODE_099 = "099"; // This profile can't log in any more, because its account has moved to another profile.
    public const string CODE_401 = "401"; // The guild name is taken.
    public const string CODE_404 = "404"; // Already in a guild.
    public const string CODE_405 = "405"; // The guild is full.
    public const string CODE_408 = "408"; // No longer in the guild.
    public const string CODE_409 = "409"; // Left a guild too recently.
    public const string CODE_410 = "410"; // The guild is being disbanded.
    public const string CODE_412 = "412"; // The player has become the guild's master. A master can't leave the guild.
    public const string CODE_551 = "551"; // The other player is busy.
    public const string CODE_954 = "954"; // No more of this can be bought.
    public const string CODE_991 = "991"; // The purchase was refused.
    public const string CODE_992 = "992"; // The price is more than the player may still spend this month.
    public const string CODE_993 = "993"; // The purchase was credited before.

    public const string NoApplication = "407";
    public const string NotMaster = "411";
    public const string NoSuchGuild = "413";
    public const string AlreadyFriends = "201";
    public const string NoFriendApplication = "202";
    public const string AlreadyApplied = "203";
    public const string NothingToAccept = "204";
    public const string OwnFriendsFull = "205";
    public const string OthersFriendsFull = "206";
    public const string TooManyApplications = "207";
    public const string OthersApplicationsFull = "208";
    public const string CannotApply = "209";
    public const string NoFriend = "210";
    public const string LikedToday = "211";
    public const string FriendResting = "212";
    public const string NoSuchBoss = "430";
    public const string RaidOver = "432";
    public const string NoGuildToRaid = "433";
    public const string AlreadyTaken = "436";
    public const string NotYetEarned = "437";
    public const string BossFled = "439";
    public const string NotOffered = "900";
    public const string BadRequest = "901";
    public const string NotAllowed = "902";
    public const string ServerFailure = "903";
    public const string DiskFull = "904"; // The server has failed, but the player can make room on the disk.
    public const string UnusableText = "905";
    public const string TooLittleStamina = "910";
    public const string TooFewCrystals = "911";
    public const string QuestClosed = "912";
    public const string NoBattle = "913";
    public const string BoxFull = "914";
    public const string StaminaFull = "915";
    public const string DiscNotForSale = "916";
    public const string ResultMissing = "917"; // The last fight is decided, but its result has not been stored yet.
    public const string MatchUndecided = "918"; // The others still fight. The client has to report its result again.
    public const string MatchForfeited = "919";
    public const string TooLittleGold = "940";
    public const string TooFewMaterials = "941";
    public const string TooFew = "942"; // Too few points, postcards, medals, coins, tickets or penlights.
    public const string UnitProtected = "943";
    public const string CannotGrow = "944";
    public const string DiscDoesNotFit = "945";
    public const string NotNow = "946";
    public const string Gone = "947"; // The gift has been taken already, or it is too late to take it.
    public const string AlreadyFull = "948"; // The player has no room for more stamina, tickets or penlights.
    public const string TooManyGuesses = "949"; // After several wrong passwords or SNS ids, the player has to wait.
    public const string NewerLogin = "951";
    public const string LineupOver = "952"; // The time sale has changed its offers since the client saw them.
    public const string TooManyLines = "961";
    public const string ArenaClosed = "973"; // The week is being settled.

    /// <summary>Whether the server itself has failed. Then it has changed nothing, and the request may succeed later.</summary>
    public static bool IsServersFault(string? code) => code is ServerFailure or DiskFull;
}
