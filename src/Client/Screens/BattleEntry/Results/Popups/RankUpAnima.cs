namespace Yorunami.Client;

/// <summary>Announces the player's new rank. Its sound is the opener's.</summary>
public sealed class RankUpAnima : Celebration
{
    [Wired] public Text rankText = null!, coinText = null!;
    [Wired] public Counter staminaCap = null!;
    [Wired] public SceneObject crystals = null!;

    /// <param name="getCoin">The crystals that came with it; negative when that isn't known.</param>
    /// <returns>Its end.</returns>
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
