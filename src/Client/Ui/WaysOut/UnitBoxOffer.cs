namespace Yorunami.Client;

/// <summary>The question whether the player wants to buy more room for units, which costs crystals.</summary>
internal sealed class UnitBoxOffer(Action? whenRoomIsBought = null)
{
    private const int ShopId = 310027;

    private static int Price => Offers.PriceOf(ShopId);

    // The shop sells tickets, and each adds some places. At least 1, since WarningBefore divides by this, and the table may be
    // faulty.
    private static int PlacesAdded => Math.Max(Offers.ProductOf(ShopId).amount * Growth.UnitPlacesPerTicket, 1);

    /// <summary>
    /// A warning for a player who wants to buy units, and has to buy room for them first. It says that the room can't grow
    /// enough, that the player couldn't pay for the units afterwards, or that several purchases of room are needed. Null if there
    /// is nothing to warn of.
    /// </summary>
    public static string? WarningBefore(int places, Cost cost)
    {
        var free = DataManage.Player.unitGridNum - DataManage.GetInstance().unitList.Count;
        var lacking = places - free;
        if (lacking <= 0) return null;

        // If the room can't grow any more, Accept says so, and sells nothing.
        if (ValidateManager.UnitGridIsMax()) return null;
        if (DataManage.Player.unitGridNum + lacking > DataManage.Parameters.maxUnitGridNum)
            return LanguageManager.Get("roomNeverEnough");

        var purchases = (lacking + PlacesAdded - 1) / PlacesAdded;
        var heldAfterwards = cost.IsInCrystals ? cost.Held - purchases * Price : cost.Held;
        var isFree = cost.Amount <= 0;
        if (!isFree && heldAfterwards < cost.Amount)
            return LanguageManager.Get("roomLeavesTooLittle", cost.Amount - heldAfterwards);

        return purchases > 1 ? LanguageManager.Get("roomTakesSeveral", purchases) : null;
    }

    /// <param name="reason">A text before the question that says why the room is needed, or null.</param>
    /// <param name="warning">A text after the question, as <see cref="WarningBefore"/> returns it, or null.</param>
    public void Show(string textKey, string? reason = null, string? warning = null)
    {
        var box = Offers.Priced(textKey, Price, Accept).For(MoreRoom()).AsPurchase();
        box.msg = string.Join('\n', new[] { reason, box.msg, warning }.OfType<string>());

        // Accept will sell nothing then, so the question shows no change of crystals or room.
        if (ValidateManager.UnitGridIsMax())
        {
            box.changes = [];
            box.style = MessageBoxStyle.Orinary;
        }

        box.Show();
    }

    private static Change MoreRoom()
    {
        int size = DataManage.Player.unitGridNum;
        int grown = Math.Max(size, Math.Min(size + PlacesAdded, DataManage.Parameters.maxUnitGridNum));
        return new Change(Resources.Find<Sprite>("icon/item-slot"), LanguageManager.Get("changeUnitRoom"), size, grown);
    }

    private void Accept()
    {
        int oldUnitGridNum = DataManage.Player.unitGridNum;
        if (ValidateManager.UnitGridIsMax())
            Offers.Notice(LanguageManager.Get("unitgezikuozhangdaodashangxian")).Show();
        else
            Offers.Spend(Price, () => Offers.Buy(ShopId).Then(() => TellGrown(oldUnitGridNum)));
    }

    private void TellGrown(int oldSize)
    {
        int newSize = DataManage.Player.unitGridNum;
        string text = LanguageManager.Get("unitshuliangkuozhanchenggong", oldSize, newSize);
        MessageBoxManage.ShowOneBtnPopup(text);

        // If another box is open, the new box has to wait, and gets no arrow.
        var boxes = MessageBoxManage.GetInstance();
        if (boxes.showData?.msg == text && boxes.Box is { } box) PlaceArrow(box, $"{oldSize}", $"{newSize}");
        whenRoomIsBought?.Invoke();
    }

    // Puts an arrow into the gap between the two numbers in the last line. If the numbers have different lengths, the gap isn't
    // in the middle.
    private static void PlaceArrow(MessageBox box, string left, string right)
    {
        var arrow = box.GetImg();
        var message = box.msgText;
        arrow.Owner.SetActive(true);
        UIIconFactory.GetIconOfPath("UnitUI", "icon_unit_arrow", arrow);
        float x = (Width(left) - Width(right)) / 2;
        arrow.Transform.AnchoredPosition = arrow.Transform.AnchoredPosition with { X = x };

        float Width(string digits) => digits.Sum(digit => message.Style.AdvanceOf(digit));
    }
}
