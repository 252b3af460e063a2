namespace Yorunami.Client;

// A draw from the question to the end of its first summon. However it ends, the next can begin.
public sealed partial class GachaManager
{
    private Routine? draw;

    /// <summary>No draw is pending.</summary>
    public bool isRequestGacha => draw is not { IsDone: false };

    public void SendGachaRequest() => Begin(multipleFlg: false);

    public void SendGachaMultipleRequest() => Begin(multipleFlg: true);

    private void Begin(bool multipleFlg)
    {
        if (!isRequestGacha) Log.Warning("<color=#00FF00>ガチャ実行不可</color>");
        else if (gachaData is { } gacha) draw = SceneConstant.routineHost.StartRoutine(Draw(gacha, multipleFlg));
        else TellClosed();
    }

    private IEnumerable<Wait> Draw(MGacha gacha, bool multipleFlg)
    {
        lastGachaData = gacha;
        Log.Warning($"実行Gacha ID:{gacha.id}");
        if (!IsCanGacha(multipleFlg))
        {
            if (ValidateManager.GachaCheck(multipleFlg)) Shortage(gacha).Show();
            yield return Wait.Until(() => MessageBoxManage.IsIdle);
            yield break;
        }

        var isConfirmed = false;
        yield return Wait.For(Confirmation(gacha, multipleFlg, () => isConfirmed = true).Show());
        if (!isConfirmed || !ValidateManager.GachaCheck(multipleFlg)) yield break;

        var request = multipleFlg ? EnterGachaMultipleEvent() : EnterGachaEvent();
        PrepareSummon();
        yield return Wait.For(request);

        // What it has drawn is being shown by now, and a refusal has broken the draw off. Neither comes with a broken reply.
        if (userUnitDataList.Count == 0)
        {
            yield return Wait.Until(() => MessageBoxManage.IsIdle);
            BreakOff();
        }
        yield return Wait.Until(() => gachaEffect == null || gachaResultUI == null);
    }

    private static DrawApi EnterGachaEvent() => SceneConstant.UIContainer.Ask<GachaApi>(request => request.Request());

    private static DrawApi EnterGachaMultipleEvent() =>
        SceneConstant.UIContainer.Ask<MultipleGachaApi>(request => request.Request());

    // The results screen refuses to close while a draw is pending.
    private void BreakOff()
    {
        draw?.Stop();
        DestroyGachaEffect();
        if (gachaResultUI != null) gachaResultUI.Close();
        else Screen?.Show();
    }
}
