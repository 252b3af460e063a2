namespace Yorunami.Client;

/// <summary>Stands on the still stage while somebody else's game loads: says what is waited for, and offers the way out.</summary>
public sealed class AwaitingOthers : Component
{
    /// <summary>Whoever loads only a moment longer is not worth a word.</summary>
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
