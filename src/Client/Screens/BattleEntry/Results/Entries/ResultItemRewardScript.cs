namespace Yorunami.Client;

/// <summary>A row that shows what was in one treasure box. A unit or a disc can be sold here at once.</summary>
public sealed class ResultItemRewardScript : RewardRow
{
    private const int MostStarsSoldUnasked = 3, NoUnit = -1;
    private const float StampSeconds = 0.45f, CloseSeconds = 0.2f;

    [Wired] public Text dropRemark = null!, numTxt = null!;
    [Wired] public Counter dropSell = null!;
    [Wired] public SceneObject sellParty = null!, soldStamp = null!;
    [Wired] public Image boxRarity = null!;
    [Wired] public AlphaGroup group = null!;

    [Wired] public List<Sprite> boxes = [];

    private RewardFacts? facts;
    private ServiceAPI? sale;

    public TreasureBoxData Box { get; private set; } = null!;

    public Signal<ResultItemRewardScript> Sold { get; } = new();

    private bool IsUnit => Box.mResourceTypeId == MResourceType.Unit;

    // A box has only one unit or disc, so no number is shown.
    public void setUnitData(TreasureBoxData box)
    {
        SetProperty(box, count: 0);

        // Units and discs with many stars are announced in the chat.
        ChatManager.AnnounceUnit(box.mId, facts?.Stars ?? 0);
    }

    public void setDiscData(TreasureBoxData box)
    {
        SetProperty(box, count: 0);
        if (facts?.Stars >= ChatManager.DISC_SHOW_RARITY)
            ChatManager.sendSystemMessage(NoUnit, discId: box.mId, content: "");
    }

    public void setItemData(TreasureBoxData box) => SetProperty(box, count: box.amount > 1 ? box.amount : 0);

    // Money and experience always show their amount, even if it is 1.
    public void SetOtherItemData(TreasureBoxData box) => SetProperty(box, count: box.amount);

    public void SetNum(int count) => numTxt.Value = count >= 1 ? GameUtilTool.Times(count) : "";

    public void OnSellBtnClickHandle()
    {
        if (facts is not { SellPrice: { } price } || sale is { IsDone: false }) return;
        UiSound.Tap();
        if (facts.Stars > MostStarsSoldUnasked) Question(price).Show();
        else Sell();
    }

    public void Leave()
    {
        UiSound.Play("_10_Trade");
        sellParty.SetActive(false);
        soldStamp.SetActive(true);
        group.TweenAlpha(0, CloseSeconds / 2).Delayed(StampSeconds);
        Transform.TweenSize(Transform.Size with { Y = 0 }, CloseSeconds).Delayed(StampSeconds).OnComplete(Owner.Destroy);
    }

    private void SetProperty(TreasureBoxData box, int count)
    {
        Box = box;
        facts = Show(box.mResourceTypeId, box.mId);
        dropRemark.Value = facts?.Description ?? "";
        SetBoxRarity(box);
        SetNum(count);
        dropSell.Show(facts?.SellPrice ?? 0);

        // The treasures of the tutorial's first battle have the id 0. The server doesn't know them, so they can't be sold.
        sellParty.SetActive(facts?.SellPrice is not null && box.dbId != 0);
    }

    private void SetBoxRarity(TreasureBoxData box) => boxRarity.Sprite = box.OfItsRarity(boxes);

    private MessageBoxData Question(int price)
    {
        var question = Offers.Question("shifouchushougaimoling", Sell);
        if (IsUnit)
        {
            // The question's text has no price in it, so the box shows the price beside an icon.
            question.style = MessageBoxStyle.Special;
            question.specialIcon = Money.Gold.Icon;
            question.specialStr = $" <color=#FFFF00FF>{price}</color>";
        }
        else
        {
            // The text above speaks of a unit. The one for discs has the price in it.
            question.title = LanguageManager.Get("queren");
            question.msg = LanguageManager.Get("resultSellDisc", price);
        }

        question.isDanger = true;
        question.changes = [Change.Gaining(Money.Gold, price)];
        return question;
    }

    private void Sell()
    {
        sale = IsUnit
            ? this.Ask<UnitSellApi>(request => request.Request(Box.dbId))
            : this.Ask<BattleResultDiscSaleApi>(request => request.Request(Box.dbId));
        sale.Then(() => Sold.Invoke(this));
    }
}
