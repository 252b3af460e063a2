namespace Yorunami.Server;

/// <summary>Single draws, series, and the tutorial's draw, which may be either.</summary>
internal sealed class GachaRequests(GachaTables tables, Lottery lottery, Economy economy, Merits merits, Greetings greetings)
    : Feature
{
    private const int StartDraws = 3;

    public static bool IsOpen(Gacha gacha, Player player, long now) =>
        gacha.IsRunning(now) && (!gacha.IsForStarters || HasStartDraws(player, now));

    public static bool HasStartDraws(Player player, long now) => StartDrawsLeft(player) > 0
        && TimeSpan.FromMilliseconds(now - player.Created).TotalHours < SystemParameters.BeginnerGachaHours;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GACHA_REQUEST, call => Draw(call, Named(call, isSeries: false), isTreat: false));
        routes.Add(ApiPaths.GACHA_REQUEST_Multiple, call => Draw(call, Named(call, isSeries: true), isTreat: false));
        routes.Add(ApiPaths.GACHA_REQUEST_FOR_TUTORIAL, DrawGuided);
    }

    // A game that goes on gets the draw's own answer.
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (!call.Has("isResumed") && Greetings.DueSince(call.Player, Greeting.LastDraw) is not null)
            call.Answer["lastDraw"] = new JsonArray([.. call.Player.State<GachaRecord>().LastDrawn.Select(id => (JsonNode)id)]);
    }

    public override void Describe(Player player, JsonObject playerMsg)
    {
        playerMsg["beginnerGachaCount"] = StartDrawsLeft(player);
        playerMsg["hasTreat"] = player.Find<GachaRecord>()?.HadTreat == true ? 0 : 1;
    }

    private static int StartDrawsLeft(Player player) => StartDraws - (player.Find<GachaRecord>()?.StartDrawsMade ?? 0);

    // The guide leads to one draw for crystals; who names a dearer gacha pays for it.
    private static bool TakeTreat(Player player, Gacha gacha)
    {
        var record = player.State<GachaRecord>();
        var isDue = gacha.IsOneForCrystals && !record.HadTreat;
        record.HadTreat |= isDue;
        return isDue;
    }

    private Gacha Named(Call call, bool? isSeries)
    {
        var gacha = tables.Gachas.GetValueOrDefault(call.Int("gachaId"));
        Refusal.Unless(gacha is not null && gacha.IsSeries == (isSeries ?? gacha.IsSeries), ApiInfoCode.BadRequest);
        Refusal.Unless(IsOpen(gacha!, call.Player, call.Now), ApiInfoCode.NotOpen);
        return gacha!;
    }

    private void DrawGuided(Call call)
    {
        var gacha = Named(call, isSeries: null);
        Draw(call, gacha, TakeTreat(call.Player, gacha));
    }

    private void Draw(Call call, Gacha gacha, bool isTreat)
    {
        var (player, prizes) = (call.Player, lottery.Draw(gacha).ConvertAll(Gift.Unit));
        UnitBox.RequireRoom(player, prizes);
        if (!isTreat)
        {
            economy.Pay(player, gacha.Price);
            player.State<GachaRecord>().StartDrawsMade += gacha.IsForStarters ? 1 : 0;
        }

        var units = prizes.ConvertAll(prize => player.Unit(economy.Give(player, prize)));
        call.Answer["gachaUnit"] = gacha.IsSeries ? units.ToJsonArray(unit => unit.ToJson()) : units[0].ToJson();
        player.State<GachaRecord>().LastDrawn = units.ConvertAll(unit => unit.MasterId);
        greetings.Announce(player, Greeting.LastDraw);
        merits.Record(player, Merit.UnitDrawn, units.Count);
        if (gacha.Price.Kind == GiftKind.GachaPoints) merits.Record(player, Merit.PointGachaDrawn);
    }
}
