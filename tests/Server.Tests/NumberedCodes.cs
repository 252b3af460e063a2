/*
 * Gives readable names to numbered result codes, so that tests can compare them with the code of a
 * reply. Each name is a constant set from ApiInfoCode, not a copied number, so it follows that
 * class when the tests are compiled again. Being constants, the names can also stand in attributes
 * such as InlineData.
 */
namespace Yorunami.Server.Tests;

/// <summary>Names for the result codes that <see cref="ApiInfoCode"/> only numbers.</summary>
internal static class NumberedCodes
{
    /// <summary>
    /// A name here must fit what the server means by the code, because the compiler can't check
    /// that.
    /// </summary>
    public const string NameTaken = ApiInfoCode.CODE_004;
    public const string SnsAccountTaken = ApiInfoCode.CODE_024;
    public const string NoSuchHandover = ApiInfoCode.CODE_081;
    public const string WrongPassword = ApiInfoCode.CODE_082;
    public const string OwnHandover = ApiInfoCode.CODE_083;
    public const string NoSnsAccount = ApiInfoCode.CODE_098;
    public const string AccountMoved = ApiInfoCode.CODE_099;
    public const string GuildNameTaken = ApiInfoCode.CODE_401;
    public const string AlreadyInGuild = ApiInfoCode.CODE_404;
    public const string GuildFull = ApiInfoCode.CODE_405;
    public const string NotInGuild = ApiInfoCode.CODE_408;
    public const string LeftGuildTooRecently = ApiInfoCode.CODE_409;
    public const string GuildDisbanding = ApiInfoCode.CODE_410;
    public const string IsGuildMaster = ApiInfoCode.CODE_412;
    public const string OtherIsBusy = ApiInfoCode.CODE_551;
    public const string LimitReached = ApiInfoCode.CODE_954;
    public const string PurchaseRefused = ApiInfoCode.CODE_991;
    public const string BeyondAllowance = ApiInfoCode.CODE_992;
    public const string AlreadyCredited = ApiInfoCode.CODE_993;
}
