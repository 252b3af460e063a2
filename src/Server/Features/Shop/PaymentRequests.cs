namespace Yorunami.Server;

/// <summary>
/// Accepts orders that are paid with real money, if the player's age allows them, and gives what was bought. An order that the
/// client sends again, even much later, brings nothing more.
/// </summary>
internal sealed class PaymentRequests(
    ShopTables tables, Till till, Economy economy, Database database, GameClock clock, ServerSettings settings) : Feature
{
    private const string PurchaseRefused = ApiInfoCode.CODE_991;
    private const string AllowanceExceeded = ApiInfoCode.CODE_992;
    private const string CreditedBefore = ApiInfoCode.CODE_993;

    public override IEnumerable<Migration> Migrations =>
    [
        new("orders-1", """
            CREATE TABLE orders (
                id TEXT PRIMARY KEY, player INTEGER NOT NULL, product TEXT NOT NULL,
                price INTEGER NOT NULL, time INTEGER NOT NULL)
            """),
        new("orders-2", "ALTER TABLE orders ADD COLUMN is_open INTEGER NOT NULL DEFAULT 0"),
    ];

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.AGE_CHECK, SetBirthday);
        routes.Add(ApiPaths.ORDER_AHEAD, call => Accept(call, Signed(call)));
        routes.Add(ApiPaths.SEND_ANDROID_PRODUCT_INFO, call => Credit(call, Signed(call)));
        routes.Add(ApiPaths.SEND_IOS_PRODUCT_INFO, call => Credit(call, StoreReceipt.Read(call.Text("receipt"))));
    }

    // The allowance is sent anew each day, because any day may be the player's birthday.
    public override void AddSections(Sections sections) =>
        sections.Add("playmentDegree", player => AllowanceOf(player))
            .WhenChanged<Spending>().WhenChanged<MonthsSpending>().Each(Period.Day);

    private static void SetBirthday(Call call)
    {
        var spending = call.Player.State<Spending>();
        var birth = BirthDate.Read(call.Text("birthday"));
        var isPlausible = birth is { } date && BirthDate.IsPlausible(date, GameCalendar.Local(call.Now).DateTime);
        Refusal.Unless(isPlausible && spending.Birthday is null, ApiInfoCode.BadRequest);
        spending.Birthday = birth;
    }

    private static StoreReceipt Signed(Call call) => new(call.Text("signedData"), call.Text("signature"));

    private int AllowanceOf(Player player) => player.State<Spending>().AllowanceAt(clock.Now, player.State<MonthsSpending>());

    // Gives what was bought, even if the sale is over by now or the player's box is full.
    private void Credit(Call call, StoreReceipt? receipt)
    {
        var (order, row) = Accept(call, receipt);
        var isFirstTime = database.Execute("UPDATE orders SET is_open = 0 WHERE id = $1 AND is_open = 1", order.OrderId) > 0;
        Refusal.Unless(isFirstTime, CreditedBefore);
        economy.Give(call.Player, row.Goods);

        // What was paid with real money must survive even the loss of the database's file.
        database.MustBeCopied = true;
    }

    // Checks an order. If the order is new, it is stored and counts as a purchase.
    private (StoreReceipt.Order Order, ShopRow Row) Accept(Call call, StoreReceipt? receipt)
    {
        var order = receipt?.Verify(settings.Service.Common.StoreKey);
        var row = tables.Shop.Values.FirstOrDefault(each => each.StoreId != "" && each.StoreId == order?.ProductId);
        Refusal.Unless(order is not null && row is not null && order.IsOf(call.PlayerId, call.Player.Name), PurchaseRefused);
        if (database.Exists("SELECT 1 FROM orders WHERE id = $1", order.OrderId)) return (order, row);

        var left = AllowanceOf(call.Player);
        var isAllowed = left == BirthDate.NoLimit || left >= row.StorePrice;

        // Older versions of the game promised the goods to the player without asking the server. So their orders may exceed the
        // allowance, but not the limit of the goods.
        Refusal.Unless(isAllowed || !order.NeedsAcceptance, AllowanceExceeded);
        till.CountWithinLimit(call.Player.State<Purchases>().Shop, row);

        // The order is open until its goods have been given.
        database.Execute(
            "INSERT INTO orders (id, player, product, price, time, is_open) VALUES ($1, $2, $3, $4, $5, TRUE)",
            order.OrderId, call.PlayerId, row.StoreId, row.StorePrice, call.Now);
        var month = call.Player.State<MonthsSpending>();
        month.Yen = int.CreateSaturating((long)month.Yen + row.StorePrice);
        database.MustBeCopied = true;
        return (order, row);
    }
}
