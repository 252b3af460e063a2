namespace Yorunami.Client;

/// <summary>Looks for any partner; "pvp_battle_find_friend" brings one.</summary>
public sealed class PVPFindFriend : ServiceAPI
{
    public void Request(int playerId, int level, string pbm, EColourBattleType colourBattleType) => Launch(
        ApiPaths.PVP_FIND_FRIEND, ("playerId", playerId), ("level", level), ("colour", (int)colourBattleType), ("pbm", pbm));
}
