namespace Yorunami.Client;

/// <summary>Shows how far the player has come in their arena class, and the reward of that class.</summary>
public sealed class BattleModeArenaExpBar : Component
{
    [Wired] public Image expBar = null!;
    [Wired] public Text expTxt = null!, crystalTxt = null!;
    [Wired] public GameImage rewardIcon = null!;

    public ArenaPlayerData? data { get; private set; }

    public void SetData(ArenaPlayerData value)
    {
        data = value;
        SetExp(value.classExp, value.maxExp);
        var reward = MasterDataManage.GetMasterData<MArenaReward>(value.arenaClass);
        rewardIcon.Owner.SetActive(reward is not null);
        crystalTxt.Value = "";
        if (reward is null) return;
        SetCrystalNum(reward.amount);
        UIIconFactory.GetOtherIcon(reward.mResourceTypeId, rewardIcon);
    }

    public void SetExp(float now, float max)
    {
        expBar.Fill = now / max;
        expTxt.Value = $"{MathF.Ceiling(now)} / {MathF.Ceiling(max)}EXP";
    }

    public void SetCrystalNum(int amount) => crystalTxt.Value = GameUtilTool.Times(amount);

    /// <summary>The bar has no place for a level.</summary>
    public void SetLevel(int level) { }
}
