namespace Yorunami.Client;

// A draw from the question to the end of its first summon. However it ends, the next can begin.
public sealed partial class GachaManager
{
    private Routine? draw;

    /// <summary>From the question to the end of the first summon.</summary>
    public bool IsDrawing => draw is { IsDone: false };

    /// <summary>Until its results are closed.</summary>
    public bool IsSummoning => IsDrawing || gachaResultUI != null;

    public void SendGachaRequest() => Begin(multipleFlg: false);

    public void SendGachaMultipleRequest() => Begin(multipleFlg: true);

    private void Begin(bool multipleFlg)
    {
        if (IsDrawing) Log.Warning("<color=#00FF00>ガチャ実行不可</color>");
        else if (gachaData is { } gacha) draw = SceneConstant.routineHost.StartRoutine(Draw(gacha, multipleFlg));
        else TellClosed();
    }

    private IEnumerable<Wait> Draw(MGacha gacha, bool multipleFlg)
    {
        lastGachaData = gacha;
        Log.Warning($"実行Gacha ID:{gacha.id}");
        var cost = IsTreat(gacha) ? default : new Cost(gacha.price, _costType.Held, _costType == GachaCurrencyType.coin);
        if (!IsCanGacha(multipleFlg))
        {
            Purpose.Pursue(() => CheckIsOpen(gacha), () =>
            {
                if (ValidateManager.GachaCheck(multipleFlg, cost)) Shortage(gacha).Show();
            });
            yield return Wait.Until(() => MessageBoxManage.IsIdle);
            yield break;
        }

        var isConfirmed = false;
        yield return Wait.For(Confirmation(gacha, multipleFlg, () => isConfirmed = true).Show());
        if (!isConfirmed || !ValidateManager.GachaCheck(multipleFlg, cost)) yield break;

        DrawApi request = multipleFlg ? Ask<MultipleGachaApi>(gacha) : Ask<GachaApi>(gacha);
        PrepareSummon();
        yield return Wait.For(request);

        if (request.Code is { } refusal and not ApiInfoCode.SUCCESS)
        {
            BreakOff();
            RequestBoxes.ShowCode(refusal);
        }
        else if (request.Units.Count > 0)
        {
            (userUnitDataList, showGachaMultipleCnt) = (request.Units, 0);
            ShowGachaMultipleResuleUIEventOneByOne();
            yield return Wait.Until(() => gachaEffect == null || gachaResultUI == null);
        }
        else
        {
            // No reply has come, or a broken one, and a box says so.
            yield return Wait.Until(() => MessageBoxManage.IsIdle);
            BreakOff();
        }
    }

    private static T Ask<T>(MGacha gacha) where T : DrawApi, new() =>
        SceneConstant.UIContainer.Ask<T>(request => request.Request(gacha));

    // The results screen refuses to close while a draw is pending.
    private void BreakOff()
    {
        draw?.Stop();
        DestroyGachaEffect();
        if (gachaResultUI != null) gachaResultUI.Close();
        else Screen?.Show();
    }
}
