namespace Yorunami.Client;

/// <summary>Offers more room for units in exchange for crystals.</summary>
/// <param name="whenGrown">Runs when the room has been bought.</param>
internal sealed class UnitBoxOffer(Action? whenGrown = null)
{
    private const int ShopId = 310027;

    private static int Price => Offers.PriceOf(ShopId);

    private static int PlacesAdded => Math.Max(Offers.ProductOf(ShopId).amount * Growth.UnitPlacesPerTicket, 1);

    /// <summary>What whoever buys room only for this should know; none when one purchase is all that it takes.</summary>
    /// <param name="places">How many it needs.</param>
    public static string? WarningBefore(int places, Cost cost)
    {
        var lacking = places - (DataManage.Player.unitGridNum - DataManage.GetInstance().unitList.Count);
        if (lacking <= 0 || ValidateManager.UnitGridIsMax()) return null;
        if (DataManage.Player.unitGridNum + lacking > DataManage.Parameters.maxUnitGridNum)
            return LanguageManager.Get("roomNeverEnough");
        var purchases = (lacking + PlacesAdded - 1) / PlacesAdded;
        var unpaid = cost.Amount - cost.Held + (cost.IsInCrystals ? purchases * Price : 0);
        return unpaid > 0 && cost.Amount > 0 ? LanguageManager.Get("roomLeavesTooLittle", unpaid)
            : purchases > 1 ? LanguageManager.Get("roomTakesSeveral", purchases)
            : null;
    }

    /// <param name="reason">Goes before the text, where that names none.</param>
    /// <param name="warning">Goes after it.</param>
    public void Show(string textKey, string? reason = null, string? warning = null)
    {
        var box = Offers.Priced(textKey, Price, Accept).For(MoreRoom()).AsPurchase();
        box.msg = string.Join('\n', new[] { reason, box.msg, warning }.OfType<string>());

        // At its largest the box neither grows nor costs anything: the answer says so.
        if (ValidateManager.UnitGridIsMax()) (box.changes, box.style) = ([], MessageBoxStyle.Orinary);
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
            Offers.Spend(Price, () => Offers.Buy(ShopId).Then(() => Confirm(oldUnitGridNum)));
    }

    private void Confirm(int oldSize)
    {
        int newSize = DataManage.Player.unitGridNum;
        string text = LanguageManager.Get("unitshuliangkuozhanchenggong", oldSize, newSize);
        MessageBoxManage.ShowOneBtnPopup(text, null, "OK");
        var boxes = MessageBoxManage.GetInstance();
        if (boxes.showData?.msg == text && boxes.Box is { } box) PlaceArrow(box, $"{oldSize}", $"{newSize}");
        whenGrown?.Invoke();
    }

    // The text's last line is the two sizes with a gap between them, which is off centre when one has more digits.
    private static void PlaceArrow(MessageBox box, string left, string right)
    {
        var (arrow, message) = (box.GetImg(), box.msgText);
        arrow.Owner.SetActive(true);
        UIIconFactory.GetIconOfPath("UnitUI", "icon_unit_arrow", arrow);
        float x = (Width(left) - Width(right)) / 2;
        arrow.Transform.AnchoredPosition = arrow.Transform.AnchoredPosition with { X = x };

        float Width(string digits) => digits.Sum(digit => message.Style.AdvanceOf(digit));
    }
}
