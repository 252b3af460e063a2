namespace Yorunami.Client;

/// <summary>Tells the player that a match waits for others whose games are still loading, and offers to leave it.</summary>
public sealed class AwaitingOthers : Component
{
    // The notice comes only after so many seconds: most players have to wait no longer.
    private const double Courtesy = 2;

    [Wired] public SceneObject plate = null!;

    private static bool IsDue => BattleManage.GetInstance() is PVPBattleManage { AwaitedOthersSince: { } since }
        && Clock.RealTime - since >= Courtesy;

    public void AskToLeave()
    {
        if (!plate.ActiveSelf) return;
        new MessageBoxData
        {
            msg = LanguageManager.Get(PvpMatching.IsPairs ? "pvpLeavePairs" : "pvpLeaveQuestion"),
            enterLabel = LanguageManager.Get("pvpLeaveDeed"),
            cancelLabel = LanguageManager.Get("pvpWaitOn"),
            enterCallBack = PvpMatching.Leave,
            hasHeadline = true,
            isDanger = PvpMatching.IsPairs,
            isMoot = static () => !IsDue,
        }.Show();
    }

    protected override void OnFrame() => plate.SetActive(IsDue);
}
