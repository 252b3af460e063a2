namespace Yorunami.Server;

/// <summary>Credits each of the store's receipts once, within the allowance that the player's age gives.</summary>
internal sealed class PaymentRequests(
    ShopTables tables, Till till, Economy economy, Database database, GameClock clock, ServerSettings settings) : Feature
{
    public override IEnumerable<Migration> Migrations =>
    [
        new("orders-1", """
            CREATE TABLE orders (
                id TEXT PRIMARY KEY, player INTEGER NOT NULL, product TEXT NOT NULL,
                price INTEGER NOT NULL, time INTEGER NOT NULL)
            """),
    ];

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.AGE_CHECK, SetBirthday);
        routes.Add(ApiPaths.SEND_ANDROID_PRODUCT_INFO,
            call => Credit(call, new StoreReceipt(call.Text("signedData"), call.Text("signature"))));
        routes.Add(ApiPaths.SEND_IOS_PRODUCT_INFO, call => Credit(call, StoreReceipt.Read(call.Text("receipt"))));
    }

    // Each day may be a birthday.
    public override void AddSections(Sections sections) =>
        sections.Add("playmentDegree", player => AllowanceOf(player)).When<Spending>().When<MonthsSpending>().Each(Period.Day);

    private static void SetBirthday(Call call)
    {
        var (spending, birth) = (call.Player.State<Spending>(), BirthDate.Read(call.Text("birthday")));
        var isPlausible = birth is { } date && BirthDate.IsPlausible(date, GameCalendar.Local(call.Now).DateTime);
        Refusal.Unless(isPlausible && spending.Birthday is null, ApiInfoCode.BadRequest);
        spending.Birthday = birth;
    }

    private int AllowanceOf(Player player) => player.State<Spending>().AllowanceAt(clock.Now, player.State<MonthsSpending>());

    // What has been paid for is given also after its sale has ended, and into a full box.
    private void Credit(Call call, StoreReceipt? receipt)
    {
        var order = receipt?.Verify(settings.Service.Common.StoreKey);
        var row = tables.Shop.Values.FirstOrDefault(each => each.StoreId != "" && each.StoreId == order?.ProductId);
        Refusal.Unless(order is not null && row is not null && order.IsOf(call.PlayerId, call.Player.Name), ApiInfoCode.CODE_991);
        Refusal.Unless(!database.Exists("SELECT 1 FROM orders WHERE id = $1", order.OrderId), ApiInfoCode.CODE_993);

        var (left, month) = (AllowanceOf(call.Player), call.Player.State<MonthsSpending>());
        Refusal.Unless(left == BirthDate.NoLimit || left >= row.StorePrice, ApiInfoCode.CODE_992);
        till.Count(call.Player.State<Purchases>().Shop, row, ApiInfoCode.CODE_992);
        database.Execute(
            "INSERT INTO orders VALUES ($1, $2, $3, $4, $5)",
            order.OrderId, call.PlayerId, row.StoreId, row.StorePrice, call.Now);
        month.Yen = int.CreateSaturating((long)month.Yen + row.StorePrice);
        economy.Give(call.Player, row.Goods);
        database.OwesCopy = true;
    }
}
