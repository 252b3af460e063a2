namespace Yorunami.Client;

/// <summary>What the player owns. Asking for the countdown in every frame is also what lets stamina recover.</summary>
public sealed class UserCurrencyList : Component
{
    private const int LargestShown = 999_999_999;

    [Wired] public Counter EnergyText = null!, GoldText = null!, CrystalText = null!;
    [Wired] public SceneObject ApTimeObj = null!;
    [Wired] public Text ApTimeText = null!;

    private string shownTime = "";

    protected override void OnEnabled() => RefreshData();

    protected override void OnFrame() => RefreshData();

    private void RefreshData()
    {
        if (DataManage.GetInstance().playerData is not { } player) return;
        ShowApTime();
        EnergyText.Show(player.missionEn, player.StaminaCap);
        GoldText.Show(Math.Min(player.gold, LargestShown));
        CrystalText.Show(Math.Min(player.coin, LargestShown));
    }

    private void ShowApTime()
    {
        var recovery = GameTimeManager.GetInstance();
        recovery.RefreshTimerState();
        ApTimeObj.SetActive(recovery.IsApTiming);
        var time = recovery.IsApTiming ? recovery.GetApRecoveryTimer() : shownTime;
        if (time == shownTime) return;
        shownTime = time;
        ApTimeText.Value = $"{LanguageManager.Get("shengyu")} {time}";
    }
}
