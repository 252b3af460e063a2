namespace Yorunami.Client;

/// <summary>Looks for an opponent in one against one; "pvp_battle_find" brings the match.</summary>
public sealed class PvPFindRival : ServiceAPI
{
    public void Request(int hard, string pbm)
    {
        needLoadingView = false;
        Launch(ApiPaths.PVP_FIND_RIVAL, Me, ("hard", hard), ("pbm", pbm));
    }
}
