namespace Yorunami.Client;

/// <summary>The end of a quest: reports it to the server, and shows the banner and then what the server has decided.</summary>
public sealed class BattleResultPanelScript : EndingView
{
    public const string TemplatePath = "Game/Battle/UIPrefab/BattleResultWin";

    /// <summary>Taps that were meant for the battle must not skip the banner.</summary>
    private const float LeastBannerSeconds = 0.6f;

    /// <summary>The length of the fanfare, after which the result's own music begins.</summary>
    private const float FanfareSeconds = 8.2f;

    public bool isWin = true;

    [Wired] public ResultSheet sheet = null!;

    private BattleResultAPI? report;
    private BattleResultData? brdata;
    private bool canNext;

    public static void OpenFor(bool isWin) =>
        InstantiateController.Open<BattleResultPanelScript>(TemplatePath, view => view.isWin = isWin);

    public override void Open()
    {
        base.Open();
        banner.Show(isWin, isWin ? Summary() : "");
        Delay(() => canNext = true, LeastBannerSeconds);
        if (isWin) Delay(() => BattleSounds.Play(BattleSounds.ResultMusic), FanfareSeconds);

        // The server knows nothing of the tutorial's first battle.
        if (!BattleData.GetInstance().isTutorial) Report();
    }

    /// <summary>The tap on the banner. A report that was refused has nothing to show, and leads home.</summary>
    public void ONclick()
    {
        if (!canNext || (brdata is null && report != null)) return;
        if (brdata is null)
        {
            goMyPage();
            return;
        }

        banner.Owner.SetActive(false);
        sheet.Show(brdata, isWin);

        // The sheet hides the stage, which then needn't be drawn.
        CameraManage.GetInstance().GetBattleCamera()?.Enabled = false;
    }

    public void reStartClick() => QuestStart.Begin(sheet.Quest!, Owner);

    public void goNextStageClick() => QuestStart.Begin(sheet.NextQuest!, Owner);

    protected override void OnBackKey()
    {
        if (sheet.Owner.ActiveSelf) goMyPage();
        else ONclick();
    }

    private static string Summary()
    {
        var turns = LanguageManager.Get("endingTurns", BattleManage.GetInstance()?.battleShow?.ActionCount ?? 0);
        var isUnharmed = BattleData.GetInstance().deadMembers.Count == 0;
        return isUnharmed ? $"{turns}　　<color=#FFE36B>{LanguageManager.Get("endingUnharmed")}</color>" : turns;
    }

    private static void AnnounceEnd() => EngineEventManager.Post(EngineEventType.OnBattleEnd);

    private void Report()
    {
        Listen(EngineEventType.BATTLE_RESULT_RESPONS, e => brdata = e.eventParams as BattleResultData);
        report = Owner.Add<BattleResultAPI>();
        if (isWin) report.BattleResultWinRequest(AnnounceEnd);
        else report.BattleResultLostRequest(AnnounceEnd);
    }
}
