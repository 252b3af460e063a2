/*
 * Turns a player into the JSON object that UpdateBlock sends when Changed.Player is set. It mixes
 * the player's own values with constants, such as a level rate of 1, and changes nothing in the
 * player.
 */
namespace Yorunami.Server;

/// <summary>A player as "playerMsg". Always complete: the client resets several values whose key is absent.</summary>
internal static class PlayerRecord
{
    /// <summary>
    /// Each call builds a new object. UpdateBlock relies on that, since it may add the login code
    /// to the result, and a JSON node can have only one parent. Energy points go out as stored, so
    /// each needs the recovery time beside it. An account without Sns gives an snsType of -1.
    /// </summary>
    public static JsonObject Write(Player player) => new()
    {
        ["playerId"] = player.Id,
        ["platform"] = player.Account.Platform,
        ["name"] = player.Name,
        ["type"] = 1,
        ["gender"] = player.Gender,
        ["snsType"] = player.Account.Sns?.Type ?? -1,
        ["snsIconUrl"] = player.IconUrl,
        ["invitationCode"] = $"{player.Id}",
        ["societyId"] = 0,
        ["status"] = player.Status,
        ["created"] = player.Created,
        ["lastLogin"] = player.LastLogin,
        ["dailyLoginCount"] = player.LoginDays,
        ["rank"] = player.Rank,
        ["experience"] = player.Experience,
        ["gold"] = player.Gold,
        ["totalCoin"] = player.Crystals,
        ["freeCoin"] = player.FreeCrystals,
        ["gachaPt"] = player.GachaPoints,
        ["missionEn"] = player.Stamina.Points,
        ["missionEnLastRecoveryTime"] = player.Stamina.LastRecovery,
        ["arenaEn"] = player.ArenaEnergy.Points,
        ["arenaEnLastRecoveryTime"] = player.ArenaEnergy.LastRecovery,
        ["raidBossEn"] = player.RaidEnergy.Points,
        ["raidBossEnLastRecoveryTime"] = player.RaidEnergy.LastRecovery,
        ["expIncreaseRate"] = 1,
        ["goldIncreaseRate"] = 1,
        ["gaybarReceiveTime"] = 0,
        ["mainUnitId"] = player.MainUnitId,
        ["unitGridNum"] = player.UnitBoxSize,
        ["tutorialStep"] = player.Tutorial.Step,
        ["guideTutorialStep"] = player.Tutorial.GuideStep,
        ["tutorialInfo"] = player.Tutorial.SeenPages,
        ["tutorialEndTime"] = player.Tutorial.EndTime,
    };
}
