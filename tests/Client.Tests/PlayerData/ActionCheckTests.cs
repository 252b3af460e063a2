/*
 * Checks the questions that the client asks before it draws, buys, receives or fights, and the
 * message boxes that a refusal opens. Each test logs a player in, sets energy or fills a list to
 * one side of a limit, calls a check of `ValidateManager`, and compares the answer with what has
 * gathered in `Boxes`. The limits come from the login's parameters and from the shop rows that the
 * constructor adds to the base's tables.
 */
namespace Yorunami.Client.Tests;

public sealed class ActionCheckTests : PlayerTest
{
    public ActionCheckTests()
    {
        Load<MShop>(16, "0=310027 9=1 11= 12=", "0=310016 9=1 11= 12=");
        Load<MShopProduct>(13, "0=1 5=20");
    }

    /// <summary>
    /// The box holds 50 here. Ten draws need 40 units or fewer, since 41 + 10 is 51; a single gain
    /// needs 49 or fewer; a fight only needs a box that isn't overfull, so 50 still passes and 51
    /// doesn't.
    /// </summary>
    [Theory]
    [InlineData(40, true, true, true)]
    [InlineData(41, false, true, true)]
    [InlineData(50, false, false, true)]
    [InlineData(51, false, false, false)]
    public void EachActionNeedsItsOwnRoomInTheUnitBox(int units, bool drawTen, bool gainOne, bool fight)
    {
        LogIn();
        Store.unitList = [.. Enumerable.Range(1, units).Select(id => Unit(id, FireUnit))];

        bool[] answers =
        [
            ValidateManager.GachaCheck(true), ValidateManager.GachaCheck(false), ValidateManager.ShopBuyUnitCheck(),
            ValidateManager.PresentGetUnitCheck(), ValidateManager.StartBattleUnitCheck(),
        ];

        Assert.Equal([drawTen, gainOne, gainOne, gainOne, fight], answers);
        Assert.Equal(answers.Count(go => !go), Boxes.Count);
    }

    /// <summary>
    /// The letters answer the boxes in turn. At 50 of 60 places a "no" ends it at once. At 60 the
    /// box can't grow, and with 19 crystals the price of 20 isn't met, so a "yes" leads to a second
    /// box in both cases.
    /// </summary>
    [Theory]
    [InlineData(50, 99, "n")]
    [InlineData(60, 99, "yy")]
    [InlineData(50, 19, "yn")]
    public void TheExpansionOfferNeedsABoxThatCanGrowAndItsPrice(int boxSize, int crystals, string answers)
    {
        LogIn(new { unitGridNum = boxSize, totalCoin = crystals });
        Store.unitList = [.. Enumerable.Range(1, boxSize).Select(id => Unit(id, FireUnit))];
        ValidateManager.GachaCheck(false);
        Assert.Equal($"{crystals}", Boxes[0].specialStr);

        // The newest box gets the answer, because a callback may itself have opened another. Equal
        // counts at the end show that the last answer opened none.
        foreach (char answer in answers)
            (answer == 'y' ? Boxes[^1].enterCallBack : Boxes[^1].cancelCallBack)?.Invoke();

        Assert.Equal(answers.Length, Boxes.Count);
    }

    /// <summary>
    /// Here true means full, the reverse of the checks above, where true lets the action go on. The
    /// limit is `discGridBaseNum`, 2: one disc gives false and no box, two give true and a box
    /// whose type depends on the argument.
    /// </summary>
    [Fact]
    public void AFullDiscBoxAnswersTrue()
    {
        LogIn();
        Store.discList = [new()];
        Assert.False(ValidateManager.DiscIsFullCheck(2));

        Store.discList.Add(new());
        Assert.Equal((true, true), (ValidateManager.DiscIsFullCheck(2), ValidateManager.DiscIsFullCheck(-1)));
        Assert.Equal([MessageBoxType.Ordinary, MessageBoxType.SingleButton], Boxes.Select(box => box.type));
    }

    [Theory]
    [InlineData(9, null)]
    [InlineData(10, "huifuapqueren")]
    [InlineData(51, "xingdonglichaochushangxian")]
    public void ARefillIsOfferedOnlyWhenItWouldHelp(int cost, string? box)
    {
        LogIn(new { missionEn = 9 });

        // Tuple parts are evaluated from left to right, so the check runs before its box is read.
        // With 9 energy and a cap of 50, a cost of 10 can be met by a refill, while 51 can't be
        // met even by a full bar and gets the other message.
        Assert.Equal((box is null, box), (ValidateManager.CheckQuestAp(cost), Boxes.SingleOrDefault()?.msg));
    }
}
