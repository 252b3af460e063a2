namespace Yorunami.Client;

/// <summary>The popup for the player's new rank. Whoever opens it plays the sound.</summary>
public sealed class RankUpAnima : Celebration
{
    [Wired] public Text rankText = null!, coinText = null!;
    [Wired] public Counter staminaCap = null!;
    [Wired] public SceneObject crystals = null!;

    /// <summary>Returns a completion that comes when the popup has gone, or null if it couldn't be opened.</summary>
    /// <param name="getCoin">
    /// How many crystals the player has won in the battle. It is negative if the rank wasn't reached in a battle.
    /// </param>
    public static Completion? Open(int rank, int getCoin = -1, SceneObject? parent = null)
    {
        var popup = ResoucesManage
            .LoadPrefab<RankUpAnima>(PrefabPaths.BATTLE_RESULT_RANK_UP_ANIMA_PATH, parent ?? SceneConstant.UIContainer);
        popup?.SetData(rank, getCoin);
        return popup?.Gone;
    }

    public void SetData(int rank, int getCoin)
    {
        rankText.Value = $"{rank}";
        coinText.Value = getCoin < 0 ? "" : $"{getCoin}";
        crystals.SetActive(getCoin > 0);
        staminaCap.Show(MasterDataManage.GetMasterData<MPlayerRank>(rank)?.missEn ?? 0);
    }
}
