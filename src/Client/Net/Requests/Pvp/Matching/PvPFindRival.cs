namespace Yorunami.Client;

/// <summary>
/// Has the server look for an opponent for a match of one against one. The event <see cref="EngineEventType.PVP_BATTLE_FIND"/>
/// brings the match.
/// </summary>
public sealed class PvPFindRival : ServiceAPI
{
    /// <param name="hard">The difficulty that the player has chosen, from 1. It counts if the server plays the opponent.</param>
    /// <param name="pbm">This player's team as JSON text.</param>
    public void Request(int hard, string pbm)
    {
        needLoadingView = false;
        Launch(ApiPaths.PVP_FIND_RIVAL, Me, ("hard", hard), ("pbm", pbm));
    }
}
