namespace Yorunami.Client;

/// <summary>Tells the player that a match waits for others whose games are still loading, and offers to leave it.</summary>
public sealed class AwaitingOthers : Component
{
    // Most players have to wait no longer than this, and needn't see the notice.
    private const double SecondsBeforeNotice = 2;

    [Wired] public SceneObject plate = null!;

    private static bool IsDue => BattleManage.GetInstance() is PVPBattleManage { AwaitedOthersSince: { } since }
        && Clock.RealTime - since >= SecondsBeforeNotice;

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
