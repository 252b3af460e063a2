namespace Yorunami.Client;

public sealed partial class GachaManager
{
    private Routine? draw;

    /// <summary>A draw lasts from the question to the player until the summon of the first unit is over.</summary>
    public bool IsDrawing => draw is { IsDone: false };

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

        // The offer of room for more units needs the cost: it warns players who couldn't pay for the draw afterwards.
        var isInCrystals = _costType == GachaCurrencyType.coin;
        var isFree = IsFreeDraw(gacha);
        var cost = isFree ? default : new Cost(gacha.price, _costType.Held, isInCrystals);
        if (!IsCanGacha(multipleFlg))
        {
            // If the gacha closes while the player reads an offer, nothing is sold for it any more.
            Purpose.Pursue(() => CheckIsOpen(gacha), () => OfferWhatIsMissing(gacha, multipleFlg, cost));

            // While a box is open, no other draw may begin.
            yield return Wait.Until(() => MessageBoxManage.IsIdle);
            yield break;
        }

        // The results screen is loaded while the player reads the question, so that it doesn't hold up the summon.
        ResoucesManage.ReadAhead(PrefabPaths.GACHA_RESULE_UI_PATH);
        ticketNum = _costType.Held;
        var isConfirmed = false;
        yield return Wait.For(Confirmation(gacha, multipleFlg, () => isConfirmed = true).Show());
        if (!isConfirmed) yield break;

        // New units may have come while the question was open, and taken the room.
        if (!ValidateManager.GachaCheck(multipleFlg, cost)) yield break;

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
            userUnitDataList = request.Units;
            showGachaMultipleCnt = 0;
            ShowGachaMultipleResuleUIEventOneByOne();

            // Usually the player ends the summon by a tap, and GachaEffectFinish then stops this routine. But the summon or the
            // results screen can also be removed before a tap. Then the draw ends here.
            yield return Wait.Until(() => gachaEffect == null || gachaResultUI == null);
        }
        else
        {
            // No reply has come, or a broken one. A message box says so.
            yield return Wait.Until(() => MessageBoxManage.IsIdle);
            BreakOff();
        }
    }

    private static T Ask<T>(MGacha gacha) where T : DrawApi, new() =>
        SceneConstant.UIContainer.Ask<T>(request => request.Request(gacha));

    private void OfferWhatIsMissing(MGacha gacha, bool multipleFlg, Cost cost)
    {
        // If there is no room, GachaCheck itself offers to sell some.
        var hasRoom = ValidateManager.GachaCheck(multipleFlg, cost);
        if (hasRoom) Shortage(gacha).Show();
    }

    private void BreakOff()
    {
        // The results screen can't be closed while a draw is under way, so the draw is stopped first. The draw's own routine has
        // called this method, and still runs on until its next wait.
        draw?.Stop();
        DestroyGachaEffect();
        if (gachaResultUI != null) gachaResultUI.Close();
        else OpenUI?.Show(); // This plays the screen's music again, which the summon has stopped.
    }
}
